import { formatKurus } from '@shared/domain/money/kurus';
import { addIsoDays, businessDateAt, istanbulInstant } from '@shared/domain/time/istanbul';
import { expect } from 'vitest';
import { signIn } from '../practice/sign-in';
import { isClosed } from '../practice-cloud/core/order-record';
import { programTest } from './program-test';
import { soon } from './soon';

const DAY_STARTS = 6;

programTest(
  'a courier who left still hands in the cash of a night that ended after midnight',
  async ({ program }) => {
    const { cloud, page } = program;
    const { restaurant } = cloud;
    restaurant.settings.businessDayStartHour = DAY_STARTS;
    const day = addIsoDays(businessDateAt(Date.now(), DAY_STARTS), -1);
    const courier = restaurant.couriers[3]!;
    const brought = () =>
      restaurant.orders.filter(
        (order) =>
          order.courierId === courier.id &&
          isClosed(order) &&
          businessDateAt(Date.parse(order.createdAt), DAY_STARTS) === day,
      );
    // The last door of the night.
    const last = restaurant.orders.find(({ orderDate, courierId }) => orderDate === day && courierId)!;
    cloud.book.change(restaurant, last, {
      courierId: courier.id,
      courierName: courier.name,
      paymentMethod: 'CASH',
      createdAt: istanbulInstant(addIsoDays(day, 1), 5 * 60 + 59).toISOString(),
      orderDate: addIsoDays(day, 1),
    });

    await signIn(program);
    // The computer's own clock is set to somewhere else.
    const session = await page.context().newCDPSession(page);
    await session.send('Emulation.setTimezoneOverride', { timezoneId: 'America/New_York' });
    await page.getByText('Ayarlar', { exact: true }).first().click();
    await page.getByText('Kurye Yönetimi', { exact: true }).click();
    await page.getByRole('row', { name: courier.name }).getByRole('button', { name: 'Sil' }).click();
    await page.getByRole('dialog').getByRole('button', { name: 'Sil' }).click();
    await soon(() => expect(courier.deletedAt).not.toBeNull());

    await page.getByRole('button', { name: 'Kurye Gün Sonu' }).click();
    await page.getByRole('tab', { name: 'Kurye Özeti' }).click();
    await page.getByRole('button', { name: 'Önceki' }).click();
    const sumOf = (orders: { grandTotalKurus: number }[]) =>
      formatKurus(orders.reduce((sum, { grandTotalKurus }) => sum + grandTotalKurus, 0));
    const cash = brought().filter(({ paymentMethod }) => paymentMethod === 'CASH');
    const card = page.getByRole('region', { name: courier.name });
    await soon(async () => {
      const text = await card.innerText();
      expect(text).toContain(`${brought().length} paket`);
      expect(text).toContain(sumOf(brought()));
      expect(text).toMatch(new RegExp(`Teslim edilecek nakit\\s+${sumOf(cash)}`));
    });
  },
);
