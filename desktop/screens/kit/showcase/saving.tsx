/*
 * Puts the save bar under a scrolling list of fee cards and lets the viewer force each of its
 * states. The chosen entry of STATES supplies the result, the saving flag and the status, while
 * isDirty is kept apart and follows edits, saving and discarding.
 */
import { Card, CardContent, CardTitle } from '@screens/kit/card';
import { Field } from '@screens/kit/field';
import { MoneyInput } from '@screens/kit/money-input';
import { Segmented } from '@screens/kit/segmented';
import { SaveBar } from '@screens/kit/settings-draft/save-bar';
import { useState } from 'react';

/**
 * as const keeps values such as ok: true and kind: 'idle' as literal types, which a union told
 * apart by these fields needs.
 */
const STATES = {
  dirty: { result: { ok: true, patch: {} }, saving: false, status: { kind: 'idle' } },
  saving: { result: { ok: true, patch: {} }, saving: true, status: { kind: 'idle' } },
  failed: {
    result: { ok: true, patch: {} },
    saving: false,
    status: { kind: 'failed', errorKey: 'common.networkError' },
  },
  invalid: {
    result: { ok: false, error: 'whatsapp.admin.zones.tiers.errOrder' },
    saving: false,
    status: { kind: 'idle' },
  },
} as const;

const FEES = ['Teslimat ücreti', 'Üstü ücretsiz', 'Minimum sepet', 'Cüzdan tavanı'];

// A tab of settings whose save bar sticks to the lower edge of what scrolls.
export function Saving() {
  // Changing this leaves isDirty as it was, so a bar that was saved stays not dirty in the newly
  // chosen state.
  const [state, setState] = useState<keyof typeof STATES>('dirty');
  // Any edit of a fee sets it, though the amount itself stays at 4_000.
  const [isDirty, setIsDirty] = useState(true);
  return (
    <>
      <Segmented
        label="Durum"
        options={[
          { value: 'dirty', label: 'Değişti' },
          { value: 'saving', label: 'Kaydediliyor' },
          { value: 'failed', label: 'Kaydedilemedi' },
          { value: 'invalid', label: 'Hatalı' },
        ]}
        value={state}
        onChange={setState}
      />
      <div className="flex h-72 flex-col gap-2 overflow-y-auto rounded-card bg-bg p-2 xl:gap-3 xl:p-4">
        {FEES.map((label) => (
          <Card key={label} className="shrink-0 py-3">
            <CardContent>
              <CardTitle>{label}</CardTitle>
              <Field label="Tutar">
                <MoneyInput valueKurus={4_000} onChangeKurus={() => setIsDirty(true)} />
              </Field>
            </CardContent>
          </Card>
        ))}
        <SaveBar
          label="Bölgeler"
          state={{
            ...STATES[state],
            dirty: isDirty,
            // Being async, it hands the bar a promise. It clears the flag whichever state is
            // chosen, even 'failed'.
            save: async () => setIsDirty(false),
            discard: () => setIsDirty(false),
          }}
        />
      </div>
    </>
  );
}
