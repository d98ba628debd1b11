import type {
  CreateExpenseInput,
  ExpenseCategory,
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
  vatRate: (typeof VAT_RATES)[number];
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
