/*
 * Brings the orders board, its sheets and popups, the past orders and the audit log into the
 * states to be pictured. Scenes are lists of steps, built by spreading a shorter path into a
 * longer one, so a change to BOARD or PAST reaches the scenes that extend it. A step works either
 * on the page, as a user would, or on the cloud behind it, where it can plant faults, ring calls
 * or read the orders to choose from. Steps that sign in or break a request stand before the
 * navigation they are meant to affect.
 */
import type { SyncStatus } from '../../../shared/device/sync-status';
import { type Scenes, type Step, toTheEnd } from '../scene';
import { hear, signInAsStaff } from './frame';

const BOARD: readonly Step[] = ['Paket & platform'];
const PAST: readonly Step[] = [...BOARD, 'Geçmiş Siparişler'];
const AUDIT_LOG: readonly Step[] = ['Ayarlar', 'İşlem Günlüğü'];

/**
 * Where this stands in a list decides what breaks. Before BOARD or PAST the screen itself has to
 * load against the fault; after PAST, as in the history scene, the list is already there and only
 * the next request meets it.
 */
const fails =
  (...calls: string[]): Step =>
  ({ cloud }) => {
    // The key is a method and a path pattern, such as 'GET /orders/:id/history', or '*' as the
    // unreachable board uses it.
    for (const call of calls) cloud.faults.set(call, { fail: { status: 503, message: '' } });
  };

/**
 * There is no first() here, so the name has to fit exactly one switch on the board; a second match
 * would make Playwright throw.
 */
const turn =
  (name: string): Step =>
  ({ page }) =>
    page.getByRole('switch', { name }).click();

/**
 * Two refused orders, one with a provisional number and one without, so that both forms of the row
 * are shown. Keep failedCount equal to the length of failed when adding a row.
 */
const REFUSED: SyncStatus = {
  online: true,
  pendingCount: 2,
  failedCount: 2,
  lastSyncAt: null,
  lastError: null,
  failed: [
    { outboxId: '1', orderId: '1', provisionalNumber: 43, errorKey: 'orders.invalid_item' },
    { outboxId: '2', orderId: '2', provisionalNumber: null, errorKey: 'common.serverError' },
  ],
};

/**
 * The status is announced once the board is open, and only then is the sheet opened. Its button is
 * found by the start of its name, so whatever follows "Senkron" may change.
 */
const syncSheet: readonly Step[] = [
  ...BOARD,
  hear('sync:changed', REFUSED),
  ({ page }) => page.getByRole('button', { name: /^Senkron/ }).click(),
];

// An order that nobody has been asked to bring yet.
const sendOut: Step = ({ page, cloud }) => {
  // The last match in the list wins. If the practice data holds no order that is being prepared,
  // is for delivery and has no courier, findLast gives undefined and this line throws before
  // anything is clicked.
  const { dailyNumber } = cloud.restaurant.orders.findLast(
    ({ status, fulfilmentType, courierId }) =>
      status === 'PREPARING' && fulfilmentType === 'DELIVERY' && courierId === null,
  )!;
  // The number must match exactly: as a partial text, #4 would also find the card of #43, and the
  // click would have two buttons to choose from.
  return page
    .getByRole('listitem')
    .filter({ has: page.getByText(`#${dailyNumber}`, { exact: true }) })
    .getByRole('button', { name: 'Yola Çıkar' })
    .click();
};

/**
 * Three calls, one after another: two fixed numbers, then an empty entry that stands for the first
 * customer's own number.
 */
const calls: readonly Step[] = ['0532 000 00 01', '0533 710 44 21', ''].map(
  (phone) =>
    async ({ page, cloud }) => {
      const known = cloud.restaurant.customers[0]!.phone;
      // The || turns the empty string into the known number, so the third call comes from somebody
      // in the customer list.
      const call = cloud.calls.ring(cloud.restaurant, phone || known);
      const popup = page.getByRole('dialog', { name: 'Gelen Arama' });
      await popup.waitFor();
      // The call ends only after its popup has been seen. Ending it earlier could leave waitFor
      // with nothing to wait for.
      cloud.calls.end(cloud.restaurant, call, 'ANSWERED');
      // isVisible answers at once instead of waiting, so the popup is asked about again after each
      // Escape, with a short pause for the page to catch up. The next call rings only when this
      // popup is gone.
      while (await popup.isVisible()) {
        await page.keyboard.press('Escape');
        await page.waitForTimeout(100);
      }
    },
);

// A closed order of this restaurant's own, whose payment and total can still be put right.
const closedOrder: Step = ({ page }) =>
  page
    .getByRole('listitem')
    .filter({ hasText: /Teslim edildi|Tamamlandı/i })
    .filter({ has: page.getByRole('img', { name: /Telefon/ }) })
    .first()
    .getByRole('button', { name: 'Detay' })
    .click();

// An evening that ends before it begins.
const wrongHours: Step = async ({ page }) => {
  // Found by the end of the name, so the boxes must already be on the page: the custom range has
  // to be opened by the steps before this one. The first box becomes 20 and the second 18.
  const hours = page.getByRole('combobox', { name: /· saat$/i });
  await hours.nth(0).selectOption('20');
  await hours.nth(1).selectOption('18');
};

/**
 * The staff scenes sign in before BOARD, so the board is opened as that user. In the print queue
 * scene 'Yazdır' comes first, which sets it apart from the empty queue.
 */
export const ordersBoard: Scenes = {
  'orders-board': BOARD,
  'orders-board-end': [...BOARD, toTheEnd],
  'orders-board-staff': [signInAsStaff, ...BOARD],
  'orders-board-bar-hidden': [...BOARD, 'Hızlı Ayar Kapat'],
  'orders-board-detail': [...BOARD, 'Detay'],
  'orders-board-detail-distance': [...BOARD, 'Detay', 'Dükkâna mesafe'],
  'orders-board-cancel': [...BOARD, 'İptal Et'],
  'orders-board-reject': [...BOARD, 'Reddet'],
  'orders-board-courier': [...BOARD, 'Kurye'],
  'orders-board-send-out': [...BOARD, sendOut],
  'orders-board-distance': [...BOARD, 'Dükkâna mesafe'],
  'orders-board-print-queue-empty': [...BOARD, 'Yazdırma Kuyruğu'],
  'orders-board-print-queue': [...BOARD, 'Yazdır', 'Yazdırma Kuyruğu'],
  'orders-board-calls-none': [...BOARD, 'Gelen Aramalar'],
  'orders-board-calls': [
    ...BOARD,
    ...calls,
    ({ page }) => page.getByRole('button', { name: /^Gelen Aramalar/ }).click(),
  ],
  'orders-board-sync': syncSheet,
  'orders-board-sync-discard': [...syncSheet, 'Kaydı Sil'],
  'orders-board-drawer': [...BOARD, 'Menü'],
  'orders-board-drawer-staff': [signInAsStaff, ...BOARD, 'Menü'],
  'orders-board-announcements': [
    ...BOARD,
    ({ page }) => page.getByRole('button', { name: /duyuru/i }).click(),
  ],
  'orders-board-close-stores': [...BOARD, turn('Restoran Durumu')],
  'orders-board-unreachable': [fails('*'), ...BOARD],
  'orders-board-past': PAST,
  'orders-board-past-detail': [...PAST, closedOrder],
  'orders-board-past-edit': [...PAST, closedOrder, 'Düzenle'],
  'orders-board-past-tables': [...PAST, 'Masa Siparişleri'],
  'orders-board-past-custom': [...PAST, 'Özel'],
  'orders-board-past-wrong-hours': [...PAST, 'Özel', 'Özel tarih ve saat aralığı', wrongHours],
  'orders-board-past-none': [...PAST, 'Müşteri Ara=zzz'],
  'orders-board-past-failed': [fails('GET /orders'), ...PAST],
  'orders-board-history': [...PAST, 'Personel Geçmişi'],
  'orders-board-history-failed': [...PAST, fails('GET /orders/:id/history'), 'Personel Geçmişi'],
  'orders-board-audit-log': AUDIT_LOG,
  'orders-board-audit-log-failed': [fails('GET /orders/audit-log'), ...AUDIT_LOG],
};
