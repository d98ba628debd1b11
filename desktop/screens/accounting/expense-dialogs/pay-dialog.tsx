/*
 * Asks how an already entered bill was paid and hands the answer to the caller. The chosen way
 * lives in local state that starts empty, and the save button stays disabled until a way is chosen
 * and again while a save is running. The dialog never closes itself after paying: whoever renders
 * it has to do that.
 */
import { expenseDateLabel } from '@core/accounting/expense-dates';
import { formatMoney } from '@screens/base/format';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { Segmented } from '@screens/kit/segmented';
import { EXPENSE_PAID_VIA, type ExpenseDto, type ExpensePaidVia } from '@shared/records/accounting/expenses';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

type PayDialogProps = {
  expense: ExpenseDto;
  isSaving: boolean;
  /**
   * Called only with a real choice: the submit handler tests the empty state again, apart from the
   * disabled button.
   */
  onPay: (paidVia: ExpensePaidVia) => Promise<unknown>;
  onClose: () => void;
};

// How a bill was paid that was entered before.
export function PayDialog({ expense, isSaving, onPay, onClose }: PayDialogProps) {
  const { t } = useTranslation();
  // Nothing is chosen beforehand: a wrong way would count in the till.
  const [paidVia, setPaidVia] = useState<ExpensePaidVia | ''>('');
  const { category, title, amountKurus, dueOn } = expense;
  // Blank parts drop out before joining, so a bill without a title reads "category · amount" and
  // has no empty gap between two dots.
  const bill = [t(`expenseCategory.${category}`), title, formatMoney(amountKurus)].filter(Boolean);
  return (
    <Modal title={t('preacc.pay.title')} onClose={onClose}>
      <Form onSubmit={() => paidVia && onPay(paidVia)}>
        <div>
          <p className="font-semibold wrap-break-word">{bill.join(' · ')}</p>
          {dueOn && (
            <p className="text-sm text-dim">
              {t('preacc.table.due', { date: expenseDateLabel(dueOn, false) })}
            </p>
          )}
        </div>
        <Field label={t('preacc.pay.how')} hint={t('preacc.pay.cashHint')}>
          <Segmented
            options={EXPENSE_PAID_VIA.map((value) => ({ value, label: t(`paidVia.${value}`) }))}
            value={paidVia}
            onChange={setPaidVia}
            className="w-fit"
          />
        </Field>
        <ActionRow>
          <SubmitButton disabled={isSaving || !paidVia}>{t('preacc.pay.save')}</SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
