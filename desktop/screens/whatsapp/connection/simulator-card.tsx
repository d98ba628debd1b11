/*
 * Sends made-up messages to the cloud, as if a customer or the restaurant's phone had written
 * them, and offers to open the conversation they land in. The form is checked against the shared
 * schema before anything is sent, and the issues found there mark the fields. Everything is locked
 * unless the account is a connected simulation and the user may make changes.
 */
import { Button } from '@screens/kit/button';
import { Card, CardTitle } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { ErrorBox } from '@screens/kit/error-box';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { Hint } from '@screens/kit/hint';
import { Segmented } from '@screens/kit/segmented';
import { TextArea } from '@screens/kit/text-area';
import { TextInput } from '@screens/kit/text-input';
import { useFormPress } from '@screens/kit/use-press';
import type { WhatsAppAccountDto } from '@shared/records/whatsapp/account';
import { whatsAppSimulateInputSchema } from '@shared/records/whatsapp/messages';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { whatsAppApi } from '../whatsapp-api';

type SimulatorCardProps = {
  account: WhatsAppAccountDto;
  readOnly: boolean;
  onOpenInbox: (conversationId?: string) => void;
};

/**
 * Both the starting form and, through typeof, the type of what change accepts.
 */
const EMPTY = { from: '', name: '', text: '' };

// Writes as a customer would, on servers for development.
export function SimulatorCard({ account, readOnly, onOpenInbox }: SimulatorCardProps) {
  const { t } = useTranslation();
  const { error, send } = useFormPress();
  const [kind, setKind] = useState<'inbound' | 'echo'>('inbound');
  const [form, setForm] = useState(EMPTY);
  // Holds the first path part of each issue: one at ['from'] marks the phone field, one at
  // ['text'] the message.
  const [wrong, setWrong] = useState<readonly unknown[]>([]);
  const [conversationId, setConversationId] = useState<string | null>(null);
  // Stricter than the mode alone: a simulated account that has been disconnected locks the form as
  // well.
  const isSimulated = account.exists && account.mode === 'SIMULATED' && account.status === 'CONNECTED';
  const isLocked = readOnly || !isSimulated;
  // Merges into the current form, not the one this render saw, so typing during a request isn't
  // lost when the text is cleared afterwards.
  const change = (changes: Partial<typeof EMPTY>) => setForm((current) => ({ ...current, ...changes }));

  async function simulate() {
    const { from, text } = form;
    // The name is left out altogether for an echo or when blank, not sent as an empty string. A
    // name typed before switching to echo stays in the disabled field but isn't sent.
    const name = kind === 'inbound' && form.name.trim() ? { name: form.name } : {};
    const checked = whatsAppSimulateInputSchema.safeParse({ kind, from, text, ...name });
    // A valid form has no error object, so this also clears the old marks.
    setWrong(checked.error?.issues.map(({ path }) => path[0]) ?? []);
    if (!checked.success) return;
    // What goes out is the schema's output, which may differ from the raw fields.
    const sent = await send('send', () => whatsAppApi.simulate(checked.data));
    if (!sent) return;
    // Stays set when a later message fails, so the button still leads to the last conversation
    // that was reached.
    setConversationId(sent.data.conversationId);
    // Sender and name remain, so the next message can come from the same customer.
    change({ text: '' });
  }

  return (
    <Card className="gap-3 px-4 py-3 xl:px-5">
      <div className="flex items-center justify-between gap-3">
        <CardTitle>{t('whatsapp.simulator.title')}</CardTitle>
        <Chip tone="warn">{t('whatsapp.simulator.devOnly')}</Chip>
      </div>
      {!isSimulated && <Hint>{t('whatsapp.simulator.needsSimulated')}</Hint>}
      <Form onSubmit={simulate}>
        <Segmented
          label={t('whatsapp.simulator.kind')}
          disabled={isLocked}
          value={kind}
          options={[
            { value: 'inbound', label: t('whatsapp.simulator.inbound') },
            { value: 'echo', label: t('whatsapp.simulator.echo') },
          ]}
          onChange={setKind}
        />
        <Field
          label={t('whatsapp.simulator.from')}
          error={wrong.includes('from') && t('customers.invalid_phone')}
        >
          <TextInput
            type="tel"
            placeholder="0555 000 00 00"
            disabled={isLocked}
            value={form.from}
            onChange={(from) => change({ from })}
          />
        </Field>
        <Field label={t('whatsapp.simulator.name')}>
          <TextInput
            maxLength={60}
            disabled={isLocked || kind === 'echo'}
            value={form.name}
            onChange={(name) => change({ name })}
          />
        </Field>
        <Field
          label={t('whatsapp.simulator.text')}
          error={wrong.includes('text') && t('whatsapp.simulator.invalid.text')}
        >
          <TextArea disabled={isLocked} value={form.text} onChange={(text) => change({ text })} />
        </Field>
        <ErrorBox>{error}</ErrorBox>
        <div className="flex justify-end gap-2">
          {conversationId && (
            <Button variant="outline" size="sm" onClick={() => onOpenInbox(conversationId)}>
              {t('whatsapp.simulator.openInbox')}
            </Button>
          )}
          <SubmitButton size="sm" disabled={isLocked}>
            {t('whatsapp.simulator.send')}
          </SubmitButton>
        </div>
      </Form>
    </Card>
  );
}
