import type { OrderDto } from '@shared/domain/orders/order';
import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import { type Program, startProgram } from '../practice/program';
import { signIn } from '../practice/sign-in';
import { signInAt } from '../practice-cloud/till';
import { soon } from './soon';

let program: Program;

beforeAll(async () => {
  program = await startProgram(inject('built'));
  await signIn(program);
  await program.page.getByText('Online Sipariş').click();
});
afterAll(() => program.stop());

const rowOf = ({ dailyNumber }: OrderDto) => {
  const { page } = program;
  return page.getByRole('listitem').filter({ has: page.getByText(`#${dailyNumber}`, { exact: true }) });
};
const press = (order: OrderDto, name: string) =>
  rowOf(order).getByRole('button', { name, exact: true }).click();
const choose = (name: string | RegExp) => program.page.getByRole('button', { name }).click();

const arrive = (restaurant = program.cloud.restaurant) => program.cloud.platformOrders.arrive(restaurant);
const becomes = (order: OrderDto, changes: Partial<OrderDto>, restaurant = program.cloud.restaurant) =>
  soon(() => expect(program.cloud.book.find(restaurant, order.id)).toMatchObject(changes));

test('an order is accepted, printed, made, sent out and delivered', async () => {
  const { restaurant } = program.cloud;
  const order = arrive();
  await press(order, 'Onayla');
  await soon(() => expect(program.printer.papers.some((paper) => paper.includes(order.id))).toBe(true));
  await press(order, 'Hazırlığa Al');
  await press(order, 'Yola Çıkar');
  await choose(restaurant.couriers[1]!.name);
  await rowOf(order).getByText(restaurant.couriers[1]!.name).waitFor();
  await press(order, 'Teslim Et');
  await becomes(order, { status: 'DELIVERED', courierId: restaurant.couriers[1]!.id });
  await rowOf(order).waitFor({ state: 'detached' });
});

test('five orders accepted in a hurry are all accepted, also one of another restaurant', async () => {
  const { branch } = program.cloud;
  const elsewhere = arrive(branch);
  const orders = [arrive(), arrive(), arrive(), arrive()];
  for (const order of [...orders, elsewhere]) await press(order, 'Onayla');
  for (const order of orders) await becomes(order, { status: 'ACCEPTED' });
  await becomes(elsewhere, { status: 'ACCEPTED' }, branch);
});

test('an order is rejected with a reason, and another till shows in time what it does', async () => {
  const [rejected, taken] = [arrive(), arrive()];
  await press(rejected, 'Reddet');
  await program.page.keyboard.type('Malzeme bitti');
  await choose('Siparişi Reddet');
  await becomes(rejected, { status: 'REJECTED', cancelReason: 'Malzeme bitti' });
  await rowOf(rejected).waitFor({ state: 'detached' });

  const otherTill = await signInAt(program.cloud);
  await otherTill.ask('POST', `/orders/${taken.id}/status`, { to: 'ACCEPTED' });
  await rowOf(taken).getByText('Hazırlığa Al').waitFor();
});

test('without the cloud the orders stay in sight, and nothing pretends to have worked', async () => {
  const { page, cloud } = program;
  const order = arrive();
  await rowOf(order).waitFor();
  cloud.cutOff(true);
  await press(order, 'Onayla');
  await page.getByText('Sunucuya ulaşılamadı').waitFor();
  await page.getByRole('button', { name: 'Ana Menü' }).first().click();
  await page.getByText('Online Sipariş').click();
  await rowOf(order).getByText('Yeni').waitFor();

  cloud.cutOff(false);
  await press(order, 'Onayla');
  await becomes(order, { status: 'ACCEPTED' });
});
