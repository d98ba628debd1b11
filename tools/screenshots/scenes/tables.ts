import { openBill } from '../../../practice-cloud/bills/tables-board';
import type { Scenes, Step } from '../scene';

const FLOOR = 'MasaTakip';
const ADMIN: readonly Step[] = ['Ayarlar', 'Masa Yönetimi'];

// The first button whose name holds it.
const press =
  (name: string | RegExp): Step =>
  ({ page }) =>
    page.getByRole('button', { name }).first().click();
const inDialog =
  (name: string | RegExp): Step =>
  ({ page }) =>
    page.getByRole('dialog').getByRole('button', { name }).first().click();

// The one with the longest bill.
const openTable: Step = ({ page, cloud }) => {
  const bills = cloud.restaurant.tables.flatMap((table) => openBill(cloud.restaurant, table) ?? []);
  const [longest] = bills.sort((one, other) => other.items.length - one.items.length);
  return page.locator(`[data-table="${longest!.tableId}"]`).click();
};
const freeTable: Step = press(/^(SALON|B|T)-\d+ ?Boş/);
const bill: readonly Step[] = [FLOOR, openTable];
const ayran: Step = async ({ page }) => {
  await page.keyboard.type('ayran');
  await page
    .getByText(/^Ayran/)
    .first()
    .click();
};
const closing: readonly Step[] = [...bill, 'Hesabı Kapat'];

const onPlan: Step = async ({ page, cloud }) => {
  await page.evaluate("localStorage.removeItem('dazazedere.tables.focusedArea')");
  const { areas, tables } = cloud.restaurant;
  const [area] = areas;
  if (!area) return;
  Object.assign(area, { boardView: 'PLAN' });
  tables
    .filter(({ areaId }) => areaId === area.id)
    .slice(0, 10)
    .forEach((table, index) => {
      Object.assign(table, {
        planX: 0.1 + 0.2 * (index % 5),
        planY: 0.25 + 0.45 * Math.floor(index / 5),
        shape: index % 3 === 0 ? 'ROUND' : 'SQUARE',
      });
    });
  await page.reload();
};
const offPlan: Step = async ({ page, cloud }) => {
  await page.evaluate("localStorage.removeItem('dazazedere.tables.focusedArea')");
  for (const area of cloud.restaurant.areas) Object.assign(area, { boardView: 'GRID' });
  for (const table of cloud.restaurant.tables) Object.assign(table, { planX: null, planY: null });
};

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
  'tables-admin': [offPlan, ...ADMIN],
  'tables-admin-changed': [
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
