import { setTimeout as sleep } from 'node:timers/promises';
import { previewEscPos } from '@service/printing/documents/escpos-preview';
import { startPracticePrinter } from '../../practice/printer';
import { startCloud } from '../../practice-cloud/cloud';
import type { Report } from './evening';
import { brokenDeeds } from './staff/deeds';
import { untilAllHolds } from './staff/until-all-holds';
import { WindowStaff } from './staff/window-staff';

const DISHES = ['Lahmacun', 'Kıymalı Pide', 'Kaşarlı Pide', 'Sucuklu Pide'];
const TABLE = 'B-1';
// The browser writes to disk what was typed, and not yet that it was sent.
const TYPED_LONG_AGO_MS = 6000;

// Staff of the real window send a round, and at that word the computer dies with everything on it.
export async function crashAtEachRound(built: string): Promise<Report> {
  const [cloud, printer] = await Promise.all([startCloud(), startPracticePrinter()]);
  const waiter = new WindowStaff(built, cloud, printer);
  const { deeds } = waiter;
  const send = () => waiter.press(/^(Masayı Aç|Turu Ekle) \(/);

  async function sitDown() {
    await waiter.open('MasaTakip');
    await waiter.press(new RegExp(`^${TABLE}`));
    await waiter.page.getByText('Genel Toplam').waitFor();
    // Whatever stands there unsent, they send.
    if ((await waiter.page.getByRole('button', { name: /^(Masayı Aç|Turu Ekle) \(₺[1-9]/ }).count()) > 0) {
      await waiter.told(send);
    }
  }

  for (const dish of DISHES) {
    await sitDown();
    const { page } = waiter;
    await page
      .getByRole('button')
      .filter({ has: page.getByText(dish, { exact: true }) })
      .first()
      .click();
    await sleep(TYPED_LONG_AGO_MS);
    await waiter.told(send);
    deeds.push({ name: dish, outcome: 'done' });
    await waiter.kill();
  }
  await sitDown();

  const settledMs = await untilAllHolds(async () => {
    const tickets = printer.papers
      .map((paper) => previewEscPos(paper, 48).lines.join('\n'))
      .filter((paper) => paper.includes('OCAK'));
    return brokenDeeds({
      deeds,
      happened: cloud.restaurant.orders
        .filter(({ tableName, status }) => tableName?.endsWith(TABLE) && status === 'ACCEPTED')
        .flatMap(({ items }) => items.flatMap(({ productName, qty }) => Array(qty).fill(productName))),
      due: DISHES,
      papers: DISHES.flatMap((dish) => tickets.flatMap((ticket) => (ticket.includes(dish) ? dish : []))),
      // The computer may die while it prints, and before the window has written down that the paper was ordered.
      interrupted: [...DISHES, ...DISHES],
      differences: [],
    });
  });
  await Promise.all([waiter.kill(), cloud.close(), printer.turnOff()]);
  const what = `${DISHES.length} crashes at the word that a round was sent`;
  return { what, evenings: [{ count: DISHES.length, settledMs }], counted: 'rounds' };
}
