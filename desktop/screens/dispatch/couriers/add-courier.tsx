/*
 * Asks for a new courier's name, phone and password and sends them through `change`. What is typed
 * lives with the caller, so each keystroke goes out through `onChange` and comes back as
 * `courier`. Only success empties the fields and closes the dialog.
 */
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { PasswordInput } from '@screens/kit/password-input';
import { TextInput } from '@screens/kit/text-input';
import { normalizeTurkishPhone } from '@shared/domain/text/turkish-phone';
import {
  COURIER_NAME_MAX,
  COURIER_PASSWORD_MAX,
  COURIER_PASSWORD_MIN,
  COURIER_PHONE_MAX,
  type CourierCreateInput,
  type CourierListRow,
} from '@shared/records/dispatch/couriers';
import { useTranslation } from 'react-i18next';
import type { CourierDialogProps } from './dialog-props';

export const NO_COURIER: CourierCreateInput = { name: '', phone: '', password: '' };

/**
 * Brings phones into one form before they are compared: "0532 111 22 33" as typed equals
 * "+905321112233" as listed.
 */
const e164Of = (phone: string) => normalizeTurkishPhone(phone).e164;

type AddCourierProps = Pick<CourierDialogProps, 'isBusy' | 'change' | 'onClose'> & {
  knownIds: ReadonlySet<string>;
  // Kept by the screen: whoever closes the dialog by mistake goes on where it stopped.
  courier: CourierCreateInput;
  onChange: (courier: CourierCreateInput) => void;
};

export function AddCourier({ knownIds, courier, onChange, isBusy, change, onClose }: AddCourierProps) {
  const { t } = useTranslation();
  const { password } = courier;
  const name = courier.name.trim();
  const phone = courier.phone.trim();
  // Name and phone count without outer spaces, so blanks alone are not enough. The password is
  // measured and sent exactly as typed.
  const isReady = name && phone && password.length >= COURIER_PASSWORD_MIN;

  async function add() {
    // Finds the new courier in a list. The phone alone would not do: a courier who had it before
    // this attempt is in `knownIds` and must not pass for the one just added.
    const isThere = (couriers: readonly CourierListRow[]) =>
      couriers.some((known) => !knownIds.has(known.id) && e164Of(known.phone) === e164Of(phone));
    // After a failure the dialog stays open with everything typed, ready for another try.
    if (!(await change('added', 'POST', '', { name, phone, password }, isThere))) return;
    // The caller keeps these values after closing, so without this the next new courier would
    // start with the last one's data.
    onChange(NO_COURIER);
    onClose();
  }

  return (
    <Modal title={t('couriers.add')} onClose={onClose}>
      <Form onSubmit={add}>
        <p className="text-sm text-dim">{t('couriers.hint')}</p>
        <Field label={t('couriers.name')}>
          <TextInput
            autoFocus
            maxLength={COURIER_NAME_MAX}
            value={courier.name}
            onChange={(text) => onChange({ ...courier, name: text })}
          />
        </Field>
        <Field label={t('couriers.phone')}>
          <TextInput
            type="tel"
            placeholder="0532 111 22 33"
            maxLength={COURIER_PHONE_MAX}
            value={courier.phone}
            onChange={(text) => onChange({ ...courier, phone: text })}
          />
        </Field>
        <Field label={t('couriers.password')}>
          <PasswordInput
            autoComplete="new-password"
            maxLength={COURIER_PASSWORD_MAX}
            value={password}
            onChange={(text) => onChange({ ...courier, password: text })}
          />
        </Field>
        <ActionRow>
          <SubmitButton disabled={isBusy || !isReady}>{t('couriers.save')}</SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
