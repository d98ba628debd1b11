/*
 * Asks for the details of a new employee in a modal form. The caller owns the entered values and
 * the saving, and also has to close the dialog after a save, since nothing here does.
 */
import type { EmployeeForm } from '@core/accounting/employee-cards';
import { CancelButton } from '@screens/kit/cancel-button';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { useTranslation } from 'react-i18next';
import { EmployeeFields } from './employee-fields';

type AddEmployeeDialogProps = {
  form: EmployeeForm;
  /**
   * Carries just the changed fields, to be merged into form.
   */
  onChange: (changed: Partial<EmployeeForm>) => void;
  isSaving: boolean;
  onSave: () => Promise<unknown>;
  onClose: () => void;
};

/**
 * A name of nothing but spaces is trimmed to an empty string and keeps the submit button disabled.
 */
export function AddEmployeeDialog({ isSaving, onSave, onClose, ...fields }: AddEmployeeDialogProps) {
  const { t } = useTranslation();
  return (
    <Modal title={t('preacc.addEmployee')} onClose={onClose}>
      <Form onSubmit={onSave}>
        <EmployeeFields autoFocus {...fields} />
        <ActionRow>
          <CancelButton onClick={onClose} />
          <SubmitButton disabled={isSaving || !fields.form.name.trim()}>
            {t('preacc.saveEmployee')}
          </SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
