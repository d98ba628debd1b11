import { formatKurus } from '@shared/domain/money/kurus';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { expenses } from '../../../practice-cloud/accounting/expense-book';
import type { Cloud } from '../../../practice-cloud/cloud';
import { closedDays } from '../../../practice-cloud/day-close/closed-days';
import type { WindowStaff } from './window-staff';

// Every sum is another one, so that it tells whose it is.
const typed = (kurus: number) => (kurus / 100).toFixed(2).replace('.', ',');
const kurusIn = (word: string) =>
  Number(/₺([\d.]+),(\d\d)/.exec(word)?.slice(1).join('').replaceAll('.', ''));

const expenseOf = (kurus: number) => `expense of ${formatKurus(kurus)}`;
const handoverOf = (kurus: number) => `handover of ${formatKurus(kurus)}`;

export async function bookExpense(staff: WindowStaff, kurus: number) {
  const dialog = staff.page.getByRole('dialog');
  await staff.press('Giderler');
  await staff.press('Gider Ekle');
  await dialog.getByLabel('Tutar').fill(typed(kurus));
  const save = () => dialog.getByLabel('Tutar').press('Enter');
  const isDone = await staff.until(expenseOf(kurus), save, (word) => {
    if (word === 'Gider eklendi') return expenseOf(kurus);
    return word.includes('₺') ? expenseOf(kurusIn(word)) : null;
  });
  if (!isDone) await staff.press('Kapat', dialog);
  await dialog.waitFor({ state: 'hidden' });
}

export async function takeCash(staff: WindowStaff, courier: string, kurus: number) {
  const dialog = staff.page.getByRole('dialog');
  await staff.press('Gün Sonu');
  await staff.press(`${courier} — nakit teslim al`);
  await dialog.getByRole('textbox', { name: 'Teslim alınacak tutar' }).fill(typed(kurus));
  const receive = () => staff.press(`${formatKurus(kurus)} teslim al`, dialog);
  const isDone = await staff.until(handoverOf(kurus), receive, (word) =>
    word.endsWith('teslim alındı') ? handoverOf(kurusIn(word)) : null,
  );
  if (!isDone) await staff.press('Kapat', dialog);
  await dialog.waitFor({ state: 'hidden' });
}

export function moneyIn({ restaurant }: Cloud, since: string): string[] {
  const today = closedDays(restaurant).get(istanbulBusinessDate(Date.now()));
  return [
    ...expenses(restaurant).flatMap(({ createdAt, amountKurus }) =>
      createdAt >= since ? expenseOf(amountKurus) : [],
    ),
    ...(today?.handovers ?? []).map(({ amountKurus }) => handoverOf(amountKurus)),
  ];
}
