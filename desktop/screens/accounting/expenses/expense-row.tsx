/*
 * Draws one expense as a table row of seven cells, in the order of the headings that ExpenseTable
 * sets. The status derived from the expense and today's date decides the chip, while the paid flag
 * decides the payment cell and whether the pay button appears. The row keeps no state: its buttons
 * pass the whole expense back to the callbacks.
 */
import { expenseDateLabel } from '@core/accounting/expense-dates';
import { expenseStatus } from '@core/accounting/expense-list';
import { formatMoney } from '@screens/base/format';
import { Chip } from '@screens/kit/chip';
import { IconButton } from '@screens/kit/icon-button';
import type { ExpenseDto } from '@shared/records/accounting/expenses';
import { CircleCheck, Pencil, Trash2 } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { CATEGORY_ICONS } from './category-icons';

/**
 * Keyed by the kinds that expenseStatus returns. A paid expense gets no tone of its own and so
 * falls back to the chip's default.
 */
const CHIP_TONE = { paid: undefined, unpaid: 'warn', due: 'warn', overdue: 'err' } as const;

export type ExpenseRowActions = {
  onPay: (expense: ExpenseDto) => void;
  onCorrect: (expense: ExpenseDto) => void;
  onRemove: (expense: ExpenseDto) => void;
};

type ExpenseRowProps = ExpenseRowActions & {
  expense: ExpenseDto;
  today: string;
  withYear: boolean;
  /**
   * Shows the correct and delete buttons; marking as paid is offered without it.
   */
  isOwner: boolean;
  isBusy: boolean;
};

/**
 * The remaining props stay together as `on`, so that the buttons call `on.onPay` and its siblings.
 */
export function ExpenseRow({ expense, today, withYear, isOwner, isBusy, ...on }: ExpenseRowProps) {
  const { t } = useTranslation();
  const { category, title, note, vendor, documentNo, employeeName, isPaid } = expense;
  const Icon = CATEGORY_ICONS[category];
  // When `due` is set, the chip names that date and `kind` only picks between the overdue and the
  // due wording. Without it the chip says just paid or unpaid.
  const { kind, due } = expenseStatus(expense, today);
  // The note belongs here only when a title fills the main line. Without a title the note itself
  // moves up there: title "" and note "gas bottle" show "gas bottle" once, not twice.
  const details = [
    vendor,
    documentNo && t('preacc.table.documentNo', { no: documentNo }),
    employeeName,
    title && note,
  ].filter(Boolean);
  return (
    <tr>
      <td className="text-dim">{expenseDateLabel(expense.spentOn, withYear)}</td>
      <td>
        <span className="flex items-center gap-2 whitespace-nowrap">
          <Icon className="size-4.5 shrink-0 text-dim" />
          {t(`expenseCategory.${category}`)}
        </span>
      </td>
      <td className="w-full min-w-40 max-w-0">
        <span className="block truncate text-base font-semibold">{title || note || '—'}</span>
        {details.length > 0 && <span className="block truncate text-xs text-dim">{details.join(' · ')}</span>}
      </td>
      <td className="whitespace-nowrap">
        {isPaid ? t(`paidVia.${expense.paidVia}`) : <span className="text-dim">—</span>}
      </td>
      <td>
        <Chip tone={CHIP_TONE[kind]}>
          {due
            ? t(kind === 'overdue' ? 'preacc.table.overdue' : 'preacc.table.due', {
                date: expenseDateLabel(due, false),
              })
            : t(isPaid ? 'preacc.paid' : 'preacc.unpaid')}
        </Chip>
      </td>
      <td className="text-right text-lg font-semibold whitespace-nowrap">
        {formatMoney(expense.amountKurus)}
      </td>
      <td className="pl-0!">
        <span className="flex justify-end">
          {isPaid ? (
            // The buttons of all rows stand in line.
            <span className="size-9.5 shrink-0" />
          ) : (
            <IconButton
              label={t('preacc.table.markPaid')}
              disabled={isBusy}
              onClick={() => on.onPay(expense)}
            >
              <CircleCheck />
            </IconButton>
          )}
          {isOwner && (
            <>
              <IconButton
                label={t('preacc.table.correct')}
                disabled={isBusy}
                onClick={() => on.onCorrect(expense)}
              >
                <Pencil />
              </IconButton>
              <IconButton
                label={t('preacc.delete')}
                className="text-err/70 hover:text-err"
                disabled={isBusy}
                onClick={() => on.onRemove(expense)}
              >
                <Trash2 />
              </IconButton>
            </>
          )}
        </span>
      </td>
    </tr>
  );
}
