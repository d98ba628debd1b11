/*
 * Lets the user set a new password for one courier. The typed text stays in local state until the
 * form is submitted and then goes out through `change`, which closes the dialog only if it
 * resolves to true.
 */
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { PasswordInput } from '@screens/kit/password-input';
import { COURIER_PASSWORD_MAX, COURIER_PASSWORD_MIN } from '@shared/records/dispatch/couriers';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { CourierDialogProps } from './dialog-props';

export function NewPassword({ courier: { id, name }, isBusy, change, onClose }: CourierDialogProps) {
  const { t } = useTranslation();
  // The input stops at the maximum length and the submit button waits for the minimum, so both
  // bounds hold before anything is sent.
  const [password, setPassword] = useState('');

  async function save() {
    // No check is passed as fifth argument, so a lost answer does not pass for a saved password.
    if (await change('updated', 'PATCH', `/${id}`, { password })) onClose();
  }

  return (
    <Modal title={t('couriers.resetPassword')} onClose={onClose}>
      <Form onSubmit={save}>
        <p className="text-lg font-semibold">{name}</p>
        <Field label={t('couriers.newPassword')}>
          <PasswordInput
            autoFocus
            autoComplete="new-password"
            maxLength={COURIER_PASSWORD_MAX}
            value={password}
            onChange={setPassword}
          />
        </Field>
        <ActionRow>
          <SubmitButton disabled={isBusy || password.length < COURIER_PASSWORD_MIN}>
            {t('couriers.save')}
          </SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
