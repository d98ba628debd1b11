/*
 * Asks for the name of a device in a modal form, before a key is made for it. The component holds
 * no state: the text, its changes and the refusal come from the parent, which also does the
 * sending. Submitting runs onMake, while the cancel button and the modal itself share onClose.
 */
import { CancelButton } from '@screens/kit/cancel-button';
import { ErrorBox } from '@screens/kit/error-box';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { TextInput } from '@screens/kit/text-input';
import { CALLER_ID_DEVICE_NAME_MAX } from '@shared/domain/calls/caller-id-devices';
import { useTranslation } from 'react-i18next';

type NameDeviceProps = {
  name: string;
  onChange: (name: string) => void;
  // Why the last try made no key.
  refusal: string | null;
  onMake: () => Promise<unknown>;
  onClose: () => void;
};

/**
 * A name of blanks alone keeps the submit button disabled: three spaces trim to an empty string,
 * while ' Till ' passes and reaches the parent untrimmed.
 */
export function NameDevice({ name, onChange, refusal, onMake, onClose }: NameDeviceProps) {
  const { t } = useTranslation();
  return (
    <Modal title={t('settings.callerId.newKey')} onClose={onClose}>
      <Form onSubmit={onMake}>
        <Field label={t('settings.callerId.deviceName')} hint={t('settings.callerId.newKeyHint')}>
          <TextInput
            autoFocus
            autoComplete="off"
            maxLength={CALLER_ID_DEVICE_NAME_MAX}
            placeholder={t('settings.callerId.deviceNamePlaceholder')}
            value={name}
            onChange={onChange}
          />
        </Field>
        <ErrorBox>{refusal}</ErrorBox>
        <ActionRow>
          <CancelButton onClick={onClose} />
          <SubmitButton disabled={!name.trim()}>{t('settings.callerId.generate')}</SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
