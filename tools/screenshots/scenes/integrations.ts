/*
 * Lists the steps to each picture of the settings for online ordering: overview, accounts,
 * mapping, failed events and the dialogs of a single store. The lists build on each other: OPEN
 * leads to the page, ACCOUNTS, MAPPING and EVENTS to its tabs, and store() from the accounts to
 * one button of one platform. A change on the way there therefore needs a change in only one list.
 */
import type { Scenes, Step } from '../scene';

const OPEN: readonly Step[] = ['Ayarlar', 'Online Sipariş Yönetimi'];
/**
 * Takes a plain name, while the two tabs below need a pattern because their names can go on after
 * the first words.
 */
const ACCOUNTS: readonly Step[] = [...OPEN, 'Hesaplar'];

// Some count what waits there.
const tab =
  (name: RegExp): Step =>
  ({ page }) =>
    page.getByRole('tab', { name }).click();
/**
 * Stands below tab, which is called as soon as the module loads and can't be used before its own
 * line.
 */
const MAPPING: readonly Step[] = [...OPEN, tab(/^Eşleştirme/)];
const EVENTS: readonly Step[] = [...OPEN, tab(/^Başarısız Olaylar/)];

// Presses a button of one platform's first store.
const inStore =
  (platform: string, button: string): Step =>
  ({ page }) =>
    page
      .getByRole('region', { name: platform, exact: true })
      .getByRole('button', { name: button, exact: true })
      .first()
      .click();

/**
 * Gives the whole way from the launcher: store('Getir', 'Mağazayı kapat') is four steps, the two
 * of OPEN, then "Hesaplar", then the button. Spread it to go on from there, as the scenes for
 * answers and claims do.
 */
const store = (platform: string, button: string) => [...ACCOUNTS, inStore(platform, button)];

/**
 * "integrations-add-refused" presses "Bağla" with nothing typed, so it shows what an empty form
 * gets. Several dialogs are pictured for two platforms, such as the delivery areas for Getir and
 * Trendyol.
 */
export const integrations: Scenes = {
  'integrations-overview': OPEN,
  'integrations-accounts': ACCOUNTS,
  'integrations-accounts-end': [
    ...ACCOUNTS,
    ({ page }) => page.getByRole('region', { name: 'Fuudy', exact: true }).scrollIntoViewIfNeeded(),
  ],
  'integrations-add': [...ACCOUNTS, 'Yemeksepeti · Marka Ekle'],
  'integrations-add-refused': [...ACCOUNTS, 'Trendyol · Marka Ekle', 'Bağla'],
  'integrations-add-help': [...ACCOUNTS, 'Trendyol · Marka Ekle', 'Trendyol nasıl bağlanır?'],
  'integrations-remove': [...ACCOUNTS, inStore('Getir', 'Markayı Kaldır')],
  'integrations-mapping': MAPPING,
  'integrations-mapping-dialog': [...MAPPING, 'Eşleştir'],
  'integrations-events': EVENTS,
  'integrations-events-raw': [...EVENTS, 'Ham Veri'],
  'integrations-store-close': store('Getir', 'Mağazayı kapat'),
  'integrations-store-close-untimed': store('Trendyol', 'Mağazayı kapat'),
  'integrations-store-courier-off': [
    ...ACCOUNTS,
    ({ page }) =>
      page.getByRole('group', { name: 'Restoran kuryesi' }).getByRole('button', { name: 'Kapat' }).click(),
  ],
  'integrations-store-products': store('Getir', 'Platform ürünleri'),
  'integrations-store-products-categories': store('Trendyol', 'Platform ürünleri'),
  'integrations-store-hours': store('Trendyol', 'Çalışma saatleri'),
  'integrations-store-daily-hours': store('Tıkla Gelsin', 'Çalışma saati'),
  'integrations-store-areas': store('Getir', 'Teslimat bölgeleri'),
  'integrations-store-areas-read': store('Trendyol', 'Teslimat bölgeleri'),
  'integrations-store-payments': store('Getir', 'Ödeme yöntemleri'),
  'integrations-store-payments-channels': store('Tıkla Gelsin', 'Ödeme yöntemleri'),
  'integrations-store-reviews': store('Trendyol', 'Değerlendirmeler'),
  'integrations-store-reviews-answer': [...store('Trendyol', 'Değerlendirmeler'), 'Cevapla'],
  'integrations-store-reviews-send': [
    ...store('Trendyol', 'Değerlendirmeler'),
    'Cevapla',
    'Cevap=Teşekkür ederiz, yine bekleriz.',
    'Devam',
  ],
  'integrations-store-claims': store('Trendyol', 'İadeler'),
  'integrations-store-claims-accept': [...store('Trendyol', 'İadeler'), 'Kabul et'],
  'integrations-store-claims-reject': [...store('Trendyol', 'İadeler'), 'Reddet'],
  'integrations-pricing': store('Getir', 'Menü fiyatları'),
  'integrations-pricing-calculator': store('Yemeksepeti', 'Menü fiyatları'),
  'integrations-failed': [
    ({ cloud }) => {
      // Set before the page opens, one for each of four calls, such as "GET /integrations/health".
      // Unlike those of failing(), each is limited to a single time.
      for (const path of ['health', 'accounts', 'unmapped', 'events'])
        cloud.faults.set(`GET /integrations/${path}`, { fail: { status: 503, message: '' }, times: 1 });
    },
    ...OPEN,
  ],
};
