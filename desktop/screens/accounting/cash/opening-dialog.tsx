import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { MoneyInput } from '@screens/kit/money-input';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

type OpeningDialogProps = {
  monthLabel: string;
  // Read once, when it opens: what another till saves meanwhile doesn't change what is being typed.
  firstKurus: number;
  isSaving: boolean;
  onSave: (openingKurus: number) => Promise<unknown>;
  onClose: () => void;
};

// The cash that lay in the till when the month began.
export function OpeningDialog({ monthLabel, firstKurus, isSaving, onSave, onClose }: OpeningDialogProps) {
  const { t } = useTranslation();
  const [openingKurus, setOpeningKurus] = useState(firstKurus);

  return (
    <Modal title={t('preacc.cash.openingDialog.title')} onClose={onClose} className="w-105">
      <Form onSubmit={() => onSave(openingKurus)}>
        <Field
          label={t('preacc.cash.openingDialog.label', { month: monthLabel })}
          hint={t('preacc.cash.openingDialog.hint')}
        >
          <MoneyInput autoFocus valueKurus={openingKurus} onChangeKurus={setOpeningKurus} />
        </Field>
        <ActionRow>
          <SubmitButton disabled={isSaving}>{t('common.save')}</SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
