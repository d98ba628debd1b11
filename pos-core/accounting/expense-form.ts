import { changedFields } from '@core/changed-fields';
import type {
  CreateExpenseInput,
  ExpenseCategory,
  ExpenseDto,
  ExpensePaidVia,
} from '@shared/records/accounting/expenses';
import { needsEmployee, noteRequiredFor } from './expense-categories';

// 0 stands for an expense without VAT.
export const VAT_RATES = [0, 1, 10, 20] as const;

// What the entry dialog holds; texts and days are empty until they are filled in.
export type ExpenseForm = {
  category: ExpenseCategory;
  amountKurus: number;
  isPaid: boolean;
  paidVia: ExpensePaidVia;
  note: string;
  title: string;
  vendor: string;
  documentNo: string;
  employeeId: string;
  spentOn: string;
  // Usually one of those above; a corrected expense keeps an older one.
  vatRate: number;
  dueOn: string;
};

// The VAT inside an amount that includes it.
export const vatKurusOf = (amountKurus: number, rate: number) =>
  rate <= 0 || amountKurus <= 0 ? 0 : Math.round((amountKurus * rate) / (100 + rate));

export const expenseFormIsValid = ({
  category,
  amountKurus,
  note,
}: Pick<ExpenseForm, 'category' | 'amountKurus' | 'note'>) =>
  amountKurus > 0 && (!noteRequiredFor(category) || note.trim() !== '');

const filled = (value: string) => value.trim() || undefined;

export const buildExpenseInput = (form: ExpenseForm): CreateExpenseInput => ({
  category: form.category,
  amountKurus: form.amountKurus,
  // How an open bill is paid is recorded on the day it is paid.
  paidVia: form.isPaid ? form.paidVia : 'CASH',
  isPaid: form.isPaid,
  note: filled(form.note),
  employeeId: needsEmployee(form.category) ? filled(form.employeeId) : undefined,
  spentOn: form.spentOn,
  title: filled(form.title),
  vendor: filled(form.vendor),
  documentNo: filled(form.documentNo),
  vatRate: form.vatRate || undefined,
  dueOn: form.isPaid ? undefined : filled(form.dueOn),
});

export const newExpense = (today: string): ExpenseForm => ({
  category: 'RAW_MATERIAL',
  amountKurus: 0,
  isPaid: true,
  paidVia: 'CASH',
  note: '',
  title: '',
  vendor: '',
  documentNo: '',
  employeeId: '',
  spentOn: today,
  vatRate: 0,
  dueOn: '',
});

// The next receipt is often of the same supplier and day. What was typed for it while the last one was being saved stays.
export const nextReceipt = (form: ExpenseForm, saved: ExpenseForm): ExpenseForm => ({
  ...form,
  ...{ amountKurus: 0, title: '', documentNo: '', note: '' },
  ...changedFields(saved, form),
});

// Whoever comes back to a receipt that was begun goes on with it. Any other one is of today and of the same kind as the
// last.
export function reopenedExpense(form: ExpenseForm, today: string): ExpenseForm {
  const { category, vatRate, isPaid, paidVia, employeeId, amountKurus, title, documentNo, note } = form;
  if (amountKurus > 0 || title || documentNo || note) return form;
  return { ...newExpense(today), category, vatRate, isPaid, paidVia, employeeId };
}

export const expenseFormOf = (expense: ExpenseDto): ExpenseForm => ({
  category: expense.category,
  amountKurus: expense.amountKurus,
  isPaid: expense.isPaid,
  paidVia: expense.paidVia,
  note: expense.note ?? '',
  title: expense.title ?? '',
  vendor: expense.vendor ?? '',
  documentNo: expense.documentNo ?? '',
  employeeId: expense.employeeId ?? '',
  spentOn: expense.spentOn,
  vatRate: expense.vatRate ?? 0,
  dueOn: expense.dueOn ?? '',
});

// Only what staff changed is put right: another till may have paid the bill since it was opened.
export const correctedExpense = (opened: ExpenseDto, form: ExpenseForm, newest: ExpenseDto) =>
  buildExpenseInput({ ...expenseFormOf(newest), ...changedFields(expenseFormOf(opened), form) });

const OPTIONAL = ['note', 'employeeId', 'title', 'vendor', 'documentNo', 'vatRate', 'dueOn'] as const;

// Whether an expense of the cloud is what was sent there.
export const isExpenseOf = (expense: ExpenseDto, input: CreateExpenseInput): boolean =>
  expense.category === input.category &&
  expense.amountKurus === input.amountKurus &&
  expense.paidVia === input.paidVia &&
  expense.isPaid === input.isPaid &&
  expense.spentOn === input.spentOn &&
  OPTIONAL.every((field) => (expense[field] || null) === (input[field] || null));
