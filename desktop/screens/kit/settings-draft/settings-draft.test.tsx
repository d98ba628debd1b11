/*
 * Plays a small settings tab against a fake cloud, to pin down how the draft, its fields and the
 * save bar behave together. `openTab` renders the tab and holds each PATCH open until the test
 * calls `answer`, so a test can type or change the stored settings while a save is under way. The
 * tests then read the field values, the text of the bar and the patches that were sent.
 */
import '@screens/i18n/start';
import type { DraftSpec } from '@core/settings-draft';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { publishRestaurantSettings, useRestaurantSettings } from '@screens/base/restaurant-settings';
import type { ServerResult } from '@shared/device/server-result';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { Field } from '../field';
import { InvalidFieldsContext, useInvalidFields } from '../form';
import { MoneyInput } from '../money-input';
import { TextInput } from '../text-input';
import { SaveBar } from './save-bar';
import { useSettingsDraft } from './use-settings-draft';

// Unmounts what a test has rendered, so that the next one finds each label only once.
afterEach(cleanup);

const user = { id: 'user-1', name: 'Deniz', role: 'OWNER', restaurantId: 'restaurant-1' } as const;
/**
 * The schema fills in what isn't given here, such as the fee, which the tests expect to see as
 * 0,00.
 */
const settings = restaurantSettingsDtoSchema.parse({ shopCity: 'İzmir' });

type Draft = { city: string; feeKurus: number };

const SPEC: DraftSpec<Draft> = {
  fromSettings: ({ shopCity, defaultDeliveryFeeKurus }) => ({
    city: shopCity ?? '',
    feeKurus: defaultDeliveryFeeKurus,
  }),
  // An empty city is the one rule that a draft can break here. Its result isn't ok, which disables
  // the save button.
  toPatch: ({ city, feeKurus }) =>
    city
      ? { ok: true, patch: { shopCity: city, defaultDeliveryFeeKurus: feeKurus } }
      : { ok: false, error: 'common.required' },
};

/**
 * The bar stands inside the same context as the fields, or it wouldn't learn of a text that can't
 * be read. The fields come only with the draft, which is null until the settings are known.
 */
function Tab({ onSaved }: { onSaved: () => void }) {
  const state = useSettingsDraft(useRestaurantSettings(), SPEC, onSaved);
  const { draft, update } = state;
  return (
    <InvalidFieldsContext value={useInvalidFields()}>
      {draft && (
        <>
          <Field label="İl">
            <TextInput value={draft.city} onChange={(city) => update((known) => ({ ...known, city }))} />
          </Field>
          <Field label="Ücret">
            <MoneyInput
              valueKurus={draft.feeKurus}
              onChangeKurus={(feeKurus) => update((known) => ({ ...known, feeKurus }))}
            />
          </Field>
        </>
      )}
      <SaveBar state={state} label="Bölgeler" />
    </InvalidFieldsContext>
  );
}

// A cloud whose PATCH answers when the test says so.
async function openTab() {
  let stored = settings;
  // Does nothing until a PATCH has come in, which puts its own answering function here. So
  // `answer` must follow a press on Kaydet.
  let next = (_answer?: ServerResult) => {};
  const sent: unknown[] = [];
  fakeBridge({
    'session:get': () => user,
    'api:request': cloud({
      'GET /restaurant/settings': () => ({ ok: true, status: 200, body: stored }),
      'PATCH /restaurant/settings': (patch) => {
        sent.push(patch);
        return new Promise((resolve) => {
          next = (answer) => {
            // Without an answer of its own the cloud accepts: it merges the patch into what is
            // stored and gives all of it back. A given answer leaves the stored settings as they
            // were.
            if (!answer) stored = { ...stored, ...(patch as object) };
            resolve(answer ?? { ok: true, status: 200, body: stored });
          };
        });
      },
    }),
  });
  const onSaved = vi.fn();
  render(<Tab onSaved={onSaved} />);
  // The first read is asynchronous; once this field is there, the draft has been seeded.
  await screen.findByLabelText('İl');
  return {
    sent,
    onSaved,
    answer: (answer?: ServerResult) => act(async () => next(answer)),
    // Changes only what the cloud stores. The tab isn't told, and can learn of it only from a
    // later answer.
    changeElsewhere: (change: Partial<typeof settings>) => {
      stored = { ...stored, ...change };
    },
  };
}

const field = (label: string) => screen.getByLabelText<HTMLInputElement>(label);
const type = (label: string, value: string) => fireEvent.change(field(label), { target: { value } });
/**
 * The awaited `act` lets the promises behind the click run on, so that the PATCH is waiting before
 * the next step of the test.
 */
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })));
/**
 * Reads the visible text in the fieldset, not the status line for screen readers that lies outside
 * it. Undefined means that the bar isn't there.
 */
const barSays = () => screen.queryByRole('group', { name: 'Bölgeler' })?.querySelector('p')?.textContent;

test('what is typed while a save runs stays, and is still to be saved', async () => {
  const { sent, onSaved, answer, changeElsewhere } = await openTab();
  expect(barSays()).toBeUndefined();

  type('İl', 'Aydın');
  changeElsewhere({ defaultDeliveryFeeKurus: 5_000 });
  await press('Kaydet');
  expect(barSays()).toBe('Kaydediliyor…');
  // The PATCH with Aydın is still open. Its answer makes Aydın the untouched state, from which
  // Aydın Efeler differs, so the bar stays.
  type('İl', 'Aydın Efeler');
  await answer();
  expect(onSaved).toHaveBeenCalledOnce();
  expect([field('İl').value, barSays()]).toEqual(['Aydın Efeler', 'Kaydedilmemiş değişiklikler var']);

  await press('Kaydet');
  await answer();
  // Neither patch names the fee, though the cloud holds 5,000 kuruş by now: sending the draft's
  // old fee would undo the change made elsewhere.
  expect(sent).toEqual([{ shopCity: 'Aydın' }, { shopCity: 'Aydın Efeler' }]);
  // The fee that another till has changed is on screen now.
  await vi.waitFor(() => expect(field('Ücret').value).toBe('50,00'));
  expect(barSays()).toBeUndefined();
});

test('a refused save keeps what was typed, and says why until somebody types on', async () => {
  const { answer } = await openTab();
  type('İl', 'Aydın');
  await press('Kaydet');
  // A status outside 200 to 299 keeps its own error text; a body that can't be read within that
  // range would give the general one.
  await answer({ ok: false, status: 500, body: null });
  expect([field('İl').value, barSays()]).toEqual(['Aydın', 'Sunucu hatası — lütfen tekrar deneyin']);
  // Each update of the draft sets the status back to idle, so the bar falls back to its text for
  // unsaved changes.
  type('İl', 'Muğla');
  expect(barSays()).toBe('Kaydedilmemiş değişiklikler var');

  await press('Vazgeç');
  expect([field('İl').value, barSays()]).toEqual(['İzmir', undefined]);
});

test('nothing is saved while a field breaks a rule or cannot be read', async () => {
  const { sent } = await openTab();
  const canSave = () => !screen.getByRole<HTMLButtonElement>('button', { name: 'Kaydet' }).disabled;
  type('İl', '');
  expect(canSave()).toBe(false);
  type('İl', 'Aydın');
  expect(canSave()).toBe(true);
  act(() => field('Ücret').focus());
  // The number can't be read with four decimals. The draft keeps its last fee and is valid in
  // itself, so it is the count of unreadable fields that blocks saving.
  type('Ücret', '12,3456');
  act(() => field('Ücret').blur());
  expect([field('Ücret').value, canSave()]).toEqual(['12,3456', false]);
  await press('Vazgeç');
  // Discarding must also forget the unreadable text, or the field would keep it and the bar would
  // stay.
  expect([field('Ücret').value, barSays()]).toEqual(['0,00', undefined]);

  // The bar doesn't go as if this had been saved.
  act(() => field('Ücret').focus());
  type('Ücret', '3');
  type('Ücret', '3 TL');
  act(() => field('Ücret').blur());
  // The error of an unreadable field comes before every other text of the bar.
  expect([barSays(), canSave()]).toEqual(['Okunamadı, örn. 1250,50', false]);
  expect(sent).toEqual([]);
});

test('a lost answer leaves no error once the settings show that it was saved', async () => {
  const { answer } = await openTab();
  type('İl', 'Aydın');
  await press('Kaydet');
  // Status 0 stands for an answer that never came, so the tab can't know whether the cloud has
  // saved.
  await answer({ ok: false, status: 0, body: null });
  // The published city equals the typed one, so nothing is left to save. The bar goes with that,
  // even if the last save counts as failed.
  act(() => publishRestaurantSettings({ ...settings, shopCity: 'Aydın' }));
  await vi.waitFor(() => expect(barSays()).toBeUndefined());
});
