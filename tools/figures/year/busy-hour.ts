/*
 * Plays one hour of trade against a running program, without waiting for real minutes to pass.
 * Sales go through the practice cloud and through the page's own bridge, while looks at screens
 * are real clicks and keys in the page. Every look begins and ends at the main menu, which is
 * where the next one expects to find its button.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import type { Dazazedere } from '@bridge/contract';
import type { Program } from '../../../practice/program';
import { addMessage } from '../../../practice-cloud/whatsapp/chats';
import { phoneOrder } from '../../../tests/fixtures/phone-order';

declare const dazazedere: Dazazedere;

const SCREENS = [
  'Online Sipariş',
  'MasaTakip',
  'CallerID',
  'KuryeTakip',
  'Ön Muhasebe',
  'Raporlar',
  'WhatsApp',
  'Stok',
  'Personel Mesai',
  'Rezervasyon',
];
const PLATFORM_STEPS = ['ACCEPTED', 'PREPARING', 'READY', 'ON_THE_WAY', 'DELIVERED'] as const;
const BY_STAFF = { name: 'Ece Aydın', kind: 'STAFF' } as const;
const MINUTES_PER_LOOK = 6;
const CALLS_PER_LOOK = 3;
// What opens by itself hears no key before that.
const LOOKS_MS = 600;

// Each minute brings a phone order, a platform's order with its whole life and a message. Every few minutes staff look at
// the next screen, and the telephone rings. As fast as it goes.
export async function busyHour(program: Program) {
  for (let minute = 0; minute < 60; minute++) {
    await sell(program, minute);
    // Sixty minutes with a look every 6 make ten looks: minute 0 opens the first screen, minute 54
    // the tenth. More looks an hour would run past the end of SCREENS.
    if (minute % MINUTES_PER_LOOK === 0) await lookAt(program, SCREENS[minute / MINUTES_PER_LOOK]!);
  }
}

async function sell({ page, cloud }: Program, minute: number) {
  const { restaurant, book } = cloud;
  // Each minute has a customer of its own, so the restaurant needs at least 60.
  const { phone } = restaurant.customers[minute]!;
  addMessage(cloud, restaurant, phone, { origin: 'CUSTOMER', text: 'Siparişim ne zaman gelir?' });
  let order = cloud.platformOrders.arrive(restaurant);
  // Each move returns the order that the next move starts from.
  for (const status of PLATFORM_STEPS) order = book.move(restaurant, order, status, BY_STAFF);
  const taken = await page.evaluate(
    (typed) => dazazedere.orders.create({ order: typed, print: { receipt: true } }),
    phoneOrder(restaurant, `Dakika ${minute}`),
  );
  // Only an order that was taken can be delivered; an answer in mode 'error' is passed over.
  if (taken.mode !== 'error') book.move(restaurant, taken.order, 'DELIVERED', BY_STAFF);
}

async function lookAt({ page, cloud }: Program, screen: string) {
  const { restaurant } = cloud;
  await page.getByText(screen, { exact: true }).first().click();
  for (const { phone } of restaurant.customers.slice(0, CALLS_PER_LOOK)) {
    cloud.calls.end(restaurant, cloud.calls.ring(restaurant, phone), 'ANSWERED');
  }
  const popup = page.getByRole('dialog', { name: 'Gelen Arama' });
  await popup.waitFor();
  // Several calls have rung, so one Escape may not be enough. It is pressed again after each pause
  // until the popup is gone, since the menu button is needed next.
  while (await popup.isVisible()) {
    await sleep(LOOKS_MS);
    await page.keyboard.press('Escape');
  }
  await page.getByRole('button', { name: 'Ana Menü' }).first().click();
}
