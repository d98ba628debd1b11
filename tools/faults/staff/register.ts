/*
 * Lets guests pay a table's bill at the practice register while staff send and close it in the
 * window, and later lists the bills that were closed this way. The bill is opened by a direct call
 * to the till, and the payment is made in the cloud. Both sides name a bill by its total alone, so
 * each call needs a sum of its own.
 */
import { newId } from '@shared/domain/ids/new-id';
import { openBill } from '../../../practice-cloud/bills/tables-board';
import type { Cloud } from '../../../practice-cloud/cloud';
import { isClosed } from '../../../practice-cloud/core/order-record';
import { paymentsOf } from '../../../practice-cloud/core/payments';
import type { WindowStaff } from './window-staff';

/**
 * The other tables' bills are tried whatever state they are in, and one that throws mustn't keep
 * the rest from being given up.
 */
const ignoreRefusal = (work: () => unknown) => {
  try {
    work();
  } catch {}
};

const paidOf = (totalKurus: number) => `bill of ${totalKurus} paid by card at the register`;

// Guests pay by card at the fiscal register; then staff close the bill with what the register says.
export async function payAtRegister(staff: WindowStaff, { restaurant, registerSales }: Cloud, kurus: number) {
  const { page, till } = staff;
  // Needs an active table without an open bill.
  const table = restaurant.tables.find((each) => each.active && !openBill(restaurant, each))!;
  const id = newId();
  const items = [{ name: 'Tabldot', unitPriceKurus: kurus, qty: 1 }];
  const path = `/tables/${table.id}/open`;
  await till.call('api:request', 'POST', path, { clientGeneratedId: id, items });
  await staff.press(new RegExp(`^${table.name}.*₺`));
  await staff.press('Hesabı Kapat');

  // Guests of a till that has died give up at the register.
  for (const order of restaurant.orders.filter((bill) => bill.channel === 'TABLE' && bill.id !== id)) {
    ignoreRefusal(() => registerSales.openBasket(restaurant, order.id));
    ignoreRefusal(() => registerSales.giveUp(restaurant, order.id));
  }
  const dialog = page.getByRole('dialog');
  const waits = dialog.getByText(/^Cihazda bekliyor/);
  // An alert in place of the waiting text means that staff press again, until the bill waits at
  // the register.
  while (!(await waits.isVisible())) {
    await staff.press(/^(Yazarkasaya|Yeniden) gönder$/, dialog);
    await waits.or(dialog.getByRole('alert')).first().waitFor();
  }
  // The basket is opened before it is paid, and staff close the bill only once the window shows
  // the payment.
  registerSales.openBasket(restaurant, id);
  registerSales.pay(restaurant, id, [{ method: 'CARD_IN_STORE', amountKurus: kurus }]);
  await dialog
    .getByText(/^Ödendi/)
    .first()
    .waitFor();

  const isDone = await staff.until(
    paidOf(kurus),
    () => staff.press(/^Kapat ve Öde/, dialog),
    (word) => (word.startsWith('Hesap kapatıldı') ? paidOf(kurus) : null),
  );
  if (!isDone) await staff.press('Vazgeç', dialog);
}

export const paidAtRegister = ({ restaurant }: Cloud, since: string): string[] =>
  restaurant.orders
    .filter((order) => order.createdAt >= since && order.channel === 'TABLE' && isClosed(order))
    .flatMap((order) => {
      // The first payment is enough, as payAtRegister pays the whole sum at once.
      const [payment] = paymentsOf(restaurant, order);
      return payment?.paymentMethod === 'CARD_IN_STORE' ? paidOf(order.grandTotalKurus) : [];
    });
