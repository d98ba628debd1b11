/*
 * Pictures the floor with its tables, the bill of one table with everything that can be done to
 * it, and the admin page for areas and tables. The bill scenes agree on one table, the one with
 * the longest open bill, looked up in the cloud whenever a step needs it. Other steps change the
 * practice restaurant directly: they put tables on a plan, take them off again, or add charges to
 * that bill. Such changes outlast the step, so scenes that need a certain layout begin with onPlan
 * or offPlan.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import { refreshTableCharges, tableChargesTotalKurus } from '@shared/records/tables/table-charges';
import { openBill } from '../../../practice-cloud/bills/tables-board';
import type { Cloud } from '../../../practice-cloud/cloud';
import type { Scenes, Step } from '../scene';

const FLOOR = 'MasaTakip';
const ADMIN: readonly Step[] = ['Ayarlar', 'Masa Yönetimi'];

// The first button whose name holds it.
const press =
  (name: string | RegExp): Step =>
  ({ page }) =>
    page.getByRole('button', { name }).first().click();
/**
 * Limited to the dialog, because the page behind it can hold buttons with the same text.
 */
const inDialog =
  (name: string | RegExp): Step =>
  ({ page }) =>
    page.getByRole('dialog').getByRole('button', { name }).first().click();

function longestBill({ restaurant }: Cloud): OrderDto {
  // Tables without an open bill add an empty list, which flatMap drops, so only real bills remain.
  const bills = restaurant.tables.flatMap((table) => openBill(restaurant, table) ?? []);
  // Sorts the new list, not the restaurant's own, by number of items. On a tie the earlier table
  // stays in front, so repeated calls agree as long as the items do not change.
  return bills.sort((one, other) => other.items.length - one.items.length)[0]!;
}

/**
 * The table is looked up when the step runs. readyWithCharges leaves the items alone, so openTable
 * still finds the same bill after it.
 */
const openTable: Step = ({ page, cloud }) =>
  page.locator(`[data-table="${longestBill(cloud).tableId}"]`).click();

// Its food waits in the kitchen, and its guests pay for cover and service.
const readyWithCharges: Step = ({ cloud }) => {
  const bill = longestBill(cloud);
  // Amounts are in kuruş: 4 guests at 2500 make the cover of 10,000. Change the guests or the
  // price and coverKurus has to follow.
  const charges = { guests: 4, coverPerPersonKurus: 2500, coverKurus: 10_000, servicePercent: 10 };
  // The service amount goes in as 0, so the surcharge below must be summed from the returned
  // charges, not from the ones written above.
  const tableCharges = refreshTableCharges({ ...charges, serviceKurus: 0 }, bill.itemsTotalKurus);
  const surchargeKurus = tableChargesTotalKurus(tableCharges);
  // Surcharge and grand total are written together so that the bill adds up. Both start from the
  // items total, never from the old grand total, so running this again for another scene does not
  // add the charges twice.
  cloud.book.change(cloud.restaurant, bill, {
    kitchenReadyAt: new Date().toISOString(),
    tableCharges,
    surchargeKurus,
    grandTotalKurus: bill.itemsTotalKurus + surchargeKurus,
  });
};
/**
 * Fits a free table such as 'SALON-3 Boş' or 'T-12Boş'. The prefix and number keep out other
 * buttons that merely mention 'Boş'.
 */
const freeTable: Step = press(/^(SALON|B|T)-\d+ ?Boş/);
const bill: readonly Step[] = [FLOOR, openTable];
/**
 * Typed without choosing a field first, so the open table has to take the keys itself. The product
 * is then clicked by the start of its name.
 */
const ayran: Step = async ({ page }) => {
  await page.keyboard.type('ayran');
  await page
    .getByText(/^Ayran/)
    .first()
    .click();
};
const closing: readonly Step[] = [...bill, 'Hesabı Kapat'];

/**
 * Lays out up to ten tables of the first area in two rows of five and switches that area to the
 * plan.
 */
const onPlan: Step = async ({ page, cloud }) => {
  const { areas, tables } = cloud.restaurant;
  const [area] = areas;
  // A restaurant without areas is left as it is, and the page is not reloaded.
  if (!area) return;
  Object.assign(area, { boardView: 'PLAN' });
  tables
    .filter(({ areaId }) => areaId === area.id)
    .slice(0, 10)
    .forEach((table, index) => {
      // Positions are fractions of the plan. Index 7 gives x = 0.1 + 0.2 × 2 = 0.5 and y = 0.25 +
      // 0.45 × 1 = 0.7; the largest are 0.9 and 0.7. Tables 0, 3, 6 and 9 are round.
      Object.assign(table, {
        planX: 0.1 + 0.2 * (index % 5),
        planY: 0.25 + 0.45 * Math.floor(index / 5),
        shape: index % 3 === 0 ? 'ROUND' : 'SQUARE',
      });
    });
  // The records were changed behind the page's back, so it is loaded afresh before the next step
  // opens the floor.
  await page.reload();
};
/**
 * Undoes the plan for all areas and tables, not just those onPlan touched; shapes stay as they
 * are. It does not reload, so it belongs before the floor is opened.
 */
const offPlan: Step = ({ cloud }) => {
  for (const area of cloud.restaurant.areas) Object.assign(area, { boardView: 'GRID' });
  for (const table of cloud.restaurant.tables) Object.assign(table, { planX: null, planY: null });
};

/**
 * For the changed admin page, one table name is emptied and a new table is added with Enter, which
 * shows both kinds of change at once.
 */
export const tables: Scenes = {
  tables: [offPlan, FLOOR],
  'tables-one-area': [offPlan, FLOOR, 'Sadece BAHÇE alanını göster'],
  'tables-plan': [onPlan, FLOOR],
  'tables-failed': [
    ({ cloud }) => cloud.faults.set('GET /tables/board', { fail: { status: 503, message: '' } }),
    FLOOR,
  ],
  'tables-guests-order': [FLOOR, 'İncele'],
  'tables-open': [FLOOR, freeTable],
  'tables-open-cart': [FLOOR, freeTable, ayran],
  'tables-unsent': [FLOOR, freeTable, ayran, 'Geri'],
  'tables-bill': bill,
  'tables-bill-edit': [...bill, 'Düzenle'],
  'tables-bill-remove': [...bill, 'Düzenle', press('Adedi azalt')],
  'tables-bill-round': [...bill, ayran],
  'tables-bill-price': [...bill, 'Fiyat Güncelle'],
  'tables-bill-move': [...bill, 'Masa Taşı'],
  'tables-bill-merge': [...bill, 'Birleştir'],
  'tables-bill-merge-sum': [...bill, 'Birleştir', inDialog(/₺/)],
  'tables-bill-split': [...bill, 'Ayır', inDialog(/×/)],
  'tables-bill-split-target': [...bill, 'Ayır', inDialog(/×/), 'Devam'],
  'tables-bill-void': [...bill, 'İptal'],
  'tables-close': closing,
  'tables-close-parts': [
    ...closing,
    ({ page }) => page.getByRole('dialog').getByRole('listitem').getByRole('textbox').first().fill('100'),
    '+ Parça Ekle',
  ],
  'tables-ready': [offPlan, readyWithCharges, FLOOR],
  'tables-bill-ready': [readyWithCharges, ...bill],
  'tables-close-register': [readyWithCharges, ...closing, 'Yazarkasaya gönder'],
  'tables-admin': [offPlan, ...ADMIN],
  'tables-admin-changed': [
    offPlan,
    ...ADMIN,
    ({ page }) => page.getByRole('textbox', { name: 'Masa adı' }).first().fill(''),
    'Yeni Masa=Loca',
    ({ page }) => page.getByRole('textbox', { name: 'Yeni Masa' }).press('Enter'),
  ],
  'tables-admin-plan': [onPlan, ...ADMIN, press(/^SALON-2/)],
  'tables-admin-new-area': [...ADMIN, ({ page }) => page.getByRole('tab', { name: 'Yeni Alan' }).click()],
  'tables-admin-delete-area': [...ADMIN, 'Alanı sil'],
  'tables-admin-qr': [...ADMIN, 'QR Kodları'],
  'tables-admin-qr-renew': [...ADMIN, 'QR Kodları', 'QR kodunu yenile'],
};
