import { setTimeout as sleep } from 'node:timers/promises';
import { pointAtDistance } from '@shared/domain/delivery/distance';
import { newId } from '@shared/domain/ids/new-id';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import { type Program, startProgram, startSecondTill } from '../practice/program';
import { signIn } from '../practice/sign-in';
import type { Cloud } from '../practice-cloud/cloud';
import { BY_SYSTEM } from '../practice-cloud/core/order-book';
import { shopOf } from '../practice-cloud/maps/routes';
import { soon } from './soon';

const ORDERS = 25;
const FIRST_NUMBER = 101;
const COURIERS = ['Hakan', 'Ferhat', 'Soner', 'Yasin', 'Metin', 'Cihan'];

// Friday evening: everything is ready at once, and every courier is out.
function beginRush({ restaurant, book }: Cloud) {
  const [anyCourier] = restaurant.couriers;
  restaurant.couriers = COURIERS.map((name) => ({
    ...anyCourier!,
    id: newId(),
    name,
    onDutySince: new Date().toISOString(),
  }));
  const sold = restaurant.orders.filter(({ channel, lat }) => channel === 'PHONE' && lat !== null);
  for (const [index, order] of sold.slice(0, ORDERS).entries()) {
    const at = new Date(Date.now() - (ORDERS - index) * 60_000).toISOString();
    const fresh = {
      id: newId(),
      dailyNumber: FIRST_NUMBER + index,
      orderDate: istanbulBusinessDate(Date.now()),
      status: 'READY' as const,
      createdAt: at,
      readyAt: at,
      updatedAt: at,
    };
    const notYet = { pickedUpAt: null, deliveredAt: null, paidAt: null, courierId: null, courierName: null };
    book.add(restaurant, { ...order, ...fresh, ...notYet, assignedAt: null }, BY_SYSTEM);
  }
}

let office: Program;
let counter: Program;
let driving: NodeJS.Timeout;
beforeAll(async () => {
  const built = inject('built');
  office = await startProgram(built, beginRush);
  counter = await startSecondTill(built, office);
  const { restaurant, dispatch } = office.cloud;
  let meters = 500;
  driving = setInterval(() => {
    meters += 10;
    for (const [index, { id, onDutySince }] of restaurant.couriers.entries()) {
      if (onDutySince) dispatch.locate(restaurant, id, pointAtDistance(shopOf(restaurant)!, meters, index));
    }
  }, 1000);
  for (const till of [office, counter]) {
    await signIn(till);
    await till.page.getByText('KuryeTakip').click();
    await till.page.getByText('#101').waitFor();
  }
});
afterAll(async () => {
  clearInterval(driving);
  await counter?.leave();
  await office?.stop();
});

const orders = ({ page }: Program) => page.getByRole('region', { name: 'Dağıtılacak Siparişler' });
const couriers = ({ page }: Program) => page.getByRole('region', { name: 'Görevdeki Kuryeler' });
const orderRow = (till: Program, number: number) =>
  orders(till)
    .getByRole('button')
    .filter({ hasText: `#${number}` });
const courierRow = (till: Program, name: string) =>
  couriers(till).getByRole('button').filter({ hasText: name });

async function give(till: Program, number: number, courier: string) {
  await orderRow(till, number).click();
  await courierRow(till, courier).click();
}

const orderOf = (number: number) =>
  office.cloud.restaurant.orders.findLast(({ dailyNumber }) => dailyNumber === number)!;

// Who brings what, as a till shows it and as the cloud has it.
async function shown(till: Program) {
  const rows = await orders(till).getByRole('listitem').allInnerTexts();
  return Object.fromEntries(
    rows.map((text) => [/#(\d+)/.exec(text)?.[1], /Kurye: (.+)/.exec(text)?.[1] ?? null]),
  );
}
const known = () =>
  Object.fromEntries(
    Array.from({ length: ORDERS }, (_, index) => FIRST_NUMBER + index).map((number) => [
      number,
      orderOf(number).courierName,
    ]),
  );

const expectAgreement = () =>
  soon(async () => {
    for (const till of [office, counter]) expect(await shown(till)).toEqual(known());
  });

test('two tills send out the couriers of a Friday evening and never lose sight of an order', async () => {
  const { cloud } = office;
  await give(office, 101, 'Hakan');
  await give(counter, 102, 'Ferhat');
  await give(counter, 103, 'Ferhat');
  await orderRow(counter, 101).getByText('Kurye: Hakan').waitFor();
  await give(counter, 101, 'Hakan');
  await expectAgreement();
  expect(orderOf(101).courierName).toBeNull();

  // Neither has heard of the other yet when both give the same order: the slower one is told.
  const refusal = Promise.any(
    [office, counter].map(({ page }) => page.getByText(/Sipariş bu arada değişti/).waitFor()),
  );
  cloud.feed.isSilent = true;
  await Promise.all([give(office, 104, 'Soner'), give(counter, 104, 'Yasin'), refusal]);
  cloud.feed.isSilent = false;
  await expectAgreement();

  await office.page.getByRole('button', { name: 'Otomatik dağıt' }).click();
  await soon(() => expect(Object.values(known())).not.toContain(null));
  await expectAgreement();

  const [taken, other] = [orderOf(105).courierName!, orderOf(106).courierName!];
  const goesHome = COURIERS.find((name) => name !== taken && name !== other)!;
  await courierRow(office, goesHome).locator('xpath=..').getByTitle('Vardiyayı Kapat').click();
  await couriers(counter).getByText('Vardiya dışı · 1').waitFor();

  // On a bad line boards come late and in the wrong moment.
  cloud.faults.set('GET /dispatch/board', () => ({ lateMs: 50 + Math.random() * 800 }));
  const seen: string[] = [];
  await office.page.exposeFunction('tellState', (text: string) => seen.push(text));
  await orderRow(office, 105).evaluate((row) => {
    const tell = () =>
      Reflect.get(window, 'tellState')(/Kurye: .+/.exec(row.textContent ?? '')?.[0] ?? 'free');
    new MutationObserver(tell).observe(row, { subtree: true, childList: true, characterData: true });
  });
  await give(office, 105, taken);
  await give(counter, 106, other);
  await soon(() => expect(seen).toContain('free'));
  // Until the last late board has come.
  await sleep(1500);
  expect(new Set(seen.slice(seen.indexOf('free')))).toEqual(new Set(['free']));
  cloud.faults.clear();
  await expectAgreement();
});

test('after the line was cut, both tills show what the cloud has', async () => {
  const { cloud } = office;
  // One of them has gone home.
  const { name } = cloud.restaurant.couriers.find(({ onDutySince }) => onDutySince)!;
  cloud.cutOff(true);
  await office.page.getByText('Yoklama').waitFor();
  await give(office, 105, name);
  await office.page.getByText(/Sunucuya ulaşılamadı/).waitFor();
  cloud.cutOff(false);
  await office.page.getByText('Canlı').waitFor();
  await counter.page.getByText('Canlı').waitFor();
  await expectAgreement();
  await give(office, 105, name);
  await orderRow(counter, 105).getByText(`Kurye: ${name}`).waitFor();
});
