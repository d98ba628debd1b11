/*
 * Collects the keys of a restaurant's own Meta app and connects its number with them. The form
 * starts from the account, is checked as a whole on submit, and is sent only if every field
 * passes. Wrong fields are marked one by one, while a refusal by the cloud appears in a box above
 * the buttons, so what was typed stays in place. On success the new account goes to the parent,
 * which closes the dialog.
 */
import {
  checkManualForm,
  MANUAL_FIELDS,
  type ManualField,
  manualFormOf,
} from '@core/whatsapp/manual-connect';
import { bridge } from '@screens/base/bridge';
import { useSend } from '@screens/base/use-send';
import { useFailureText } from '@screens/base/whatsapp/failure-text';
import { CancelButton } from '@screens/kit/cancel-button';
import { ErrorBox } from '@screens/kit/error-box';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { PasswordInput } from '@screens/kit/password-input';
import { TextInput } from '@screens/kit/text-input';
import type { WhatsAppAccountDto } from '@shared/records/whatsapp/account';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { whatsAppApi } from '../whatsapp-api';

/**
 * These fields get a password input, and 'new-password' asks the browser not to fill in a saved
 * one.
 */
const SECRETS: readonly ManualField[] = ['accessToken', 'appSecret'];
const IDS: readonly ManualField[] = ['phoneNumberId', 'wabaId'];

type ManualConnectModalProps = {
  account: WhatsAppAccountDto;
  onClose: () => void;
  onReread: () => Promise<unknown>;
  onConnected: (account: WhatsAppAccountDto) => void;
};

// Connects a number with the keys of the restaurant's own app at Meta.
export function ManualConnectModal({ account, onClose, onReread, onConnected }: ManualConnectModalProps) {
  const { t } = useTranslation();
  const failureText = useFailureText();
  // Runs for the first render only, so an account read again meanwhile doesn't overwrite what has
  // been typed.
  const [form, setForm] = useState(() => manualFormOf(account));
  const [wrong, setWrong] = useState<ReadonlySet<ManualField>>(new Set());
  const [failure, setFailure] = useState<ReturnType<typeof failureText> | null>(null);
  const { send, isBusy } = useSend((errorKey, body) => setFailure(failureText(errorKey, body)));
  const url = useWebhookUrl(account);
  const isConnecting = isBusy('connect');

  async function connect() {
    // Whether a secret is already stored goes into the check, as the form doesn't show it.
    const checked = checkManualForm(form, account.hasAppSecret);
    // Replaces the marks of the last attempt, so a corrected field loses its error on the next
    // submit, not while typing.
    setWrong(checked.ok ? new Set() : checked.wrong);
    setFailure(null);
    if (!checked.ok) return;
    const connected = await send('connect', () => whatsAppApi.connectManual(checked.input), onReread);
    if (connected) onConnected(connected.data);
  }

  function hintOf(field: ManualField) {
    if (field === 'appSecret') return t('whatsapp.connection.manual.hint.appSecret');
    return field === 'verifyToken' && t('whatsapp.connection.manual.hint.verifyToken', { url });
  }

  return (
    <Modal
      title={t('whatsapp.connection.manual.title')}
      onClose={() => !isConnecting && onClose()}
      className="w-140"
    >
      <Form onSubmit={connect}>
        {MANUAL_FIELDS.map((field) => {
          const Input = SECRETS.includes(field) ? PasswordInput : TextInput;
          // The placeholder tells that a secret is already stored, so an empty field doesn't look
          // like a missing one.
          const isKept = field === 'appSecret' && account.hasAppSecret;
          return (
            <Field
              key={field}
              label={t(`whatsapp.connection.manual.${field}`)}
              hint={hintOf(field)}
              error={wrong.has(field) && t(`whatsapp.connection.manual.invalid.${field}`)}
            >
              <Input
                autoFocus={field === MANUAL_FIELDS[0]}
                autoComplete={SECRETS.includes(field) ? 'new-password' : 'off'}
                spellCheck={false}
                inputMode={IDS.includes(field) ? 'numeric' : undefined}
                placeholder={isKept ? t('whatsapp.connection.manual.appSecretKept') : undefined}
                value={form[field]}
                onChange={(text) => setForm((current) => ({ ...current, [field]: text }))}
              />
            </Field>
          );
        })}
        {failure && (
          <ErrorBox>
            {failure.text}
            {failure.detail && <span className="block text-dim">{failure.detail}</span>}
          </ErrorBox>
        )}
        <ActionRow>
          <CancelButton onClick={onClose} />
          <SubmitButton>
            {t(`whatsapp.connection.manual.${isConnecting ? 'verifying' : 'submit'}`)}
          </SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}

// Where Meta reports messages: at the restaurant's own cloud.
function useWebhookUrl({ webhookUrl }: WhatsAppAccountDto): string {
  // Empty until the settings arrive; up to then the hint shows the bare path, unless the account
  // brings its own address.
  const [serverUrl, setServerUrl] = useState('');
  // The void makes the effect return undefined; React would otherwise be handed a promise where it
  // expects a cleanup function.
  useEffect(() => void bridge.settings.get().then((settings) => setServerUrl(settings.serverUrl)), []);
  // The account's own address wins. Otherwise slashes at the end of the server's address are cut
  // first, so one ending in two of them still gets a single slash before webhooks.
  return webhookUrl ?? `${serverUrl.replace(/\/+$/, '')}/webhooks/whatsapp`;
}
