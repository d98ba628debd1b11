/*
 * Plays staff who handle money in the till's window: expenses, a courier's cash, the opening and
 * closing of the day, and an order that is delivered. Afterwards moneyIn reads from the practice
 * cloud what was really booked. Both sides build their names with the same small functions, so
 * that what staff were told can be matched with what happened.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import { formatKurus } from '@shared/domain/money/kurus';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { expenses } from '../../../practice-cloud/accounting/expense-book';
import type { Cloud } from '../../../practice-cloud/cloud';
import { BY_PLATFORM } from '../../../practice-cloud/core/order-book';
import { closedDays } from '../../../practice-cloud/day-close/closed-days';
import type { Deed } from './deeds';
import { PRESSES, SHOWN, UNSURE, type WindowStaff } from './window-staff';

// Every sum is another one, so that it tells whose it is.
const typed = (kurus: number) => (kurus / 100).toFixed(2).replace('.', ',');
/**
 * Joins both groups and drops the dots between thousands: ₺1.234,56 becomes 123456. A word without
 * a sum gives NaN, so callers look at the word first.
 */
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
  // The plain word has no sum in it and counts for this expense. A word with a sum is named after
  // that sum, which may belong to another expense.
  const isDone = await staff.until(expenseOf(kurus), save, (word) => {
    if (word === 'Gider eklendi') return expenseOf(kurus);
    return word.includes('₺') ? expenseOf(kurusIn(word)) : null;
  });
  if (!isDone) await staff.press('Kapat', dialog);
  // The next deed finds its dialog by role alone, so this one has to be gone first.
  await dialog.waitFor({ state: 'hidden' });
}

// Where the day couldn't be read, they read it again.
async function openDay(staff: WindowStaff) {
  await staff.press('Gün Sonu');
  const day = staff.page.getByText('Sabah açılışı', { exact: true }).first();
  // Running out of time becomes false instead of an error, so that the loop below can press again.
  const isThere = () =>
    day.waitFor({ timeout: 3000 }).then(
      () => true,
      () => false,
    );
  while (!(await isThere())) await staff.press('Yenile');
}

export async function takeCash(staff: WindowStaff, courier: string, kurus: number) {
  const dialog = staff.page.getByRole('dialog');
  await openDay(staff);
  await staff.press(`${courier} — nakit teslim al`);
  await dialog.getByRole('textbox', { name: 'Teslim alınacak tutar' }).fill(typed(kurus));
  const receive = () => staff.press(`${formatKurus(kurus)} teslim al`, dialog);
  // Named after the sum in the answer, not the one typed, so word of another handover gets that
  // handover's name.
  const isDone = await staff.until(handoverOf(kurus), receive, (word) =>
    word.endsWith('teslim alındı') ? handoverOf(kurusIn(word)) : null,
  );
  if (!isDone) await staff.press('Kapat', dialog);
  await dialog.waitFor({ state: 'hidden' });
}

const openedWith = (kurus: number) => `morning opened with ${formatKurus(kurus)}`;
const closedWith = (kurus: number) => `day closed with ${formatKurus(kurus)}`;

// What was in the drawer in the morning, and what is in it now.
export async function closeDay(staff: WindowStaff, kurus: number) {
  const { page } = staff;
  const fill = (name: string, text: string) => page.getByRole('textbox', { name, exact: true }).fill(text);
  await openDay(staff);
  await fill('Sabah kasada sayılan', typed(kurus));
  await staff.until(
    openedWith(kurus),
    () => staff.press(/^(Kaydet|Güncelle)$/),
    (word) => (word === 'Sabah açılışı kaydedildi' ? openedWith(kurus) : null),
  );
  // One kuruş more than in the morning, so the two sums can't be mixed up: opened with 5000,
  // closed with 5001. The deed below has to name the same raised sum.
  await fill('Kasadaki nakit', typed(kurus + 1));
  await fill('Kasa POS toplamı', '0');
  await fill('Not', 'Deneme');
  await staff.until(
    closedWith(kurus + 1),
    () => staff.press('Günü Kapat'),
    (word) => (word === 'Gün sonu kaydedildi' ? closedWith(kurus + 1) : null),
  );
}

const settledOf = (dailyNumber: number) => `order ${dailyNumber} delivered`;

// An order of a platform is on its way; the courier comes back, and staff settle it on the board.
export async function settleOrder(staff: WindowStaff, { restaurant, platformOrders, book }: Cloud) {
  const [courier] = restaurant.couriers;
  // The order is moved in the cloud itself, not through the window, so staff must wait below until
  // its row appears.
  const order = book.move(restaurant, platformOrders.arrive(restaurant), 'ON_THE_WAY', BY_PLATFORM, {
    courierId: courier!.id,
    courierName: courier!.name,
  });
  // This deed is kept by hand, because the vanished row tells of success and not a word with a
  // name in it.
  const deed: Deed = { name: settledOf(order.dailyNumber), outcome: 'unsure' };
  staff.deeds.push(deed);
  const row = staff.page
    .getByRole('listitem')
    .filter({ has: staff.page.getByText(`#${order.dailyNumber}`, { exact: true }) });
  const button = row.getByRole('button', { name: 'Teslim Et', exact: true });
  await button.waitFor();
  const isGone = async () => (await row.count()) === 0;
  for (let times = 1; times <= PRESSES && deed.outcome === 'unsure'; times += 1) {
    const word = await staff.told(() => button.click(), isGone);
    // The look at the row below doesn't wait, so the list gets half a second to drop it.
    await sleep(500);
    // A word that is neither SHOWN nor unsure is a refusal. Otherwise the row decides: gone means
    // done, still there means another press. After the last press the deed stays unsure.
    if (word !== SHOWN && !UNSURE.test(word)) deed.outcome = 'refused';
    else if (await isGone()) deed.outcome = 'done';
  }
}

export function moneyIn({ restaurant, book }: Cloud, since: string): string[] {
  // Opening, closing and handovers come from the record of the current business day in Istanbul,
  // whatever `since` says. Without a record they add nothing.
  const today = closedDays(restaurant).get(istanbulBusinessDate(Date.now()));
  // An order gives one name for each DELIVERED event, so a delivery that was booked twice is
  // listed twice.
  return [
    ...expenses(restaurant).flatMap(({ createdAt, amountKurus }) =>
      createdAt >= since ? expenseOf(amountKurus) : [],
    ),
    ...(today?.opening ? [openedWith(today.opening.cashKurus)] : []),
    ...(today?.saved ? [closedWith(today.saved.cashKurus)] : []),
    ...(today?.handovers ?? []).map(({ amountKurus }) => handoverOf(amountKurus)),
    ...restaurant.orders
      .filter(({ createdAt }) => createdAt >= since)
      .flatMap((order) =>
        book
          .eventsOf(restaurant, order)
          .flatMap(({ action }) => (action === 'DELIVERED' ? settledOf(order.dailyNumber) : [])),
      ),
  ];
}
