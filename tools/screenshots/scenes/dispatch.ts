/*
 * Lists the steps to each picture of the courier screens: the live board with its map,
 * performance, past routes, courier management and the end of the day. Shared beginnings are kept
 * as lists and spread into longer ones, so a changed menu name is put right in one place. The
 * scenes on Google's map also change the cloud and the page, and put the cloud back at their end.
 */
import { readFileSync } from 'node:fs';
import { failing, type Scenes, type Step } from '../scene';

const ORDERS = 'Paket & platform';
const COURIERS: readonly Step[] = ['Ayarlar', 'Kurye Yönetimi'];
const DAY_END: readonly Step[] = [ORDERS, 'Kurye Gün Sonu'];

// The first button whose name begins so, or holds it.
const press =
  (name: string | RegExp): Step =>
  ({ page }) =>
    page.getByRole('button', { name }).first().click();

/**
 * Searches only the panel with this name, so a button of the same name in another panel is never
 * pressed. Of several in the panel it takes the first.
 */
const inPanel =
  (panel: string, name: string | RegExp): Step =>
  ({ page }) =>
    page.getByRole('region', { name: panel }).getByRole('button', { name }).first().click();

/**
 * Found by its attributes instead of its name: the first button in the main part that opens a
 * dialog and tells whether it is open.
 */
const peek: Step = ({ page }) => page.locator('main [aria-haspopup=dialog][aria-expanded]').first().click();

/**
 * Answers in place of Google's own script, so the map needs neither the network nor a real key. It
 * is read as this module loads, so the file must be there even when other scenes are wanted.
 */
const googleMaps = readFileSync(new URL('../../../tests/fixtures/google-maps.js', import.meta.url), 'utf8');

// The window keeps the kind of map that it began with.
const onGoogle = (...steps: readonly Step[]): readonly Step[] => [
  async ({ page, cloud }) => {
    // The setting outlives the scene, since the next one may use the same program. So the last
    // step sets "openfreemap" again; without another reload, the page keeps Google's map for the
    // picture.
    cloud.maps.drawWith(cloud.restaurant, { provider: 'google', clientKey: 'key' });
    // Has to be in place before the reload, or the page could ask Google itself for the script.
    await page.route('https://maps.googleapis.com/**', (route) =>
      route.fulfill({ contentType: 'text/javascript', body: googleMaps }),
    );
    await page.reload();
  },
  'KuryeTakip',
  ...steps,
  ({ cloud }) => cloud.maps.drawWith(cloud.restaurant, { provider: 'openfreemap', clientKey: null }),
];

/**
 * The pattern /^Kurye$/ in "dispatch-courier-pick" is closed at both ends because the same screen
 * has "Kurye Gün Sonu", which a plain "Kurye" would match as well.
 */
export const dispatch: Scenes = {
  dispatch: ['KuryeTakip'],
  'dispatch-order-chosen': ['KuryeTakip', inPanel('Dağıtılacak Siparişler', /#/)],
  'dispatch-order-held': [
    'KuryeTakip',
    inPanel('Dağıtılacak Siparişler', /Kurye bekliyor/),
    inPanel('Görevdeki Kuryeler', /Aktif/),
    inPanel('Dağıtılacak Siparişler', /Atandı/),
  ],
  'dispatch-courier-alone': ['KuryeTakip', inPanel('Görevdeki Kuryeler', /Aktif/)],
  'dispatch-google-legend': onGoogle('İşaretlerin anlamı'),
  'dispatch-google-courier-alone': onGoogle(inPanel('Görevdeki Kuryeler', /Aktif/)),
  'dispatch-failed': [failing('GET /dispatch/board'), 'KuryeTakip'],
  'dispatch-performance': ['KuryeTakip', 'Performans'],
  'dispatch-performance-week': ['KuryeTakip', 'Performans', 'Hafta'],
  'dispatch-performance-courier': ['KuryeTakip', 'Performans', press(/sırada/)],
  'dispatch-performance-failed': [
    failing('GET /reports/courier-performance/detail'),
    'KuryeTakip',
    'Performans',
  ],
  'dispatch-track': ['KuryeTakip', 'Rota Geçmişi'],
  'dispatch-track-delivery': ['KuryeTakip', 'Rota Geçmişi', press(/^#/)],
  'dispatch-track-failed': [failing('GET /dispatch/couriers/:id/track'), 'KuryeTakip', 'Rota Geçmişi'],
  'dispatch-couriers': COURIERS,
  'dispatch-couriers-failed': [failing('GET /dispatch/couriers'), ...COURIERS],
  'dispatch-couriers-deleted': [
    ...COURIERS,
    ({ page }) => page.getByRole('switch', { name: /Silinenleri göster/ }).click(),
  ],
  'dispatch-couriers-add': [...COURIERS, 'Yeni Kurye Ekle'],
  'dispatch-couriers-move': [...COURIERS, 'Şubeye taşı'],
  'dispatch-couriers-password': [...COURIERS, 'Şifre Sıfırla'],
  'dispatch-couriers-delete': [...COURIERS, 'Sil'],
  'dispatch-day-end': DAY_END,
  'dispatch-day-end-summary': [...DAY_END, 'Kurye Özeti'],
  'dispatch-day-end-unsent': [...DAY_END, 'Aktarılmayan Siparişler'],
  'dispatch-day-end-failed': [failing('GET /orders'), ...DAY_END],
  'dispatch-courier-pick': [ORDERS, press(/^Kurye$/)],
  'dispatch-address-peek': [ORDERS, peek],
};
