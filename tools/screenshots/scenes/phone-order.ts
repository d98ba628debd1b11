/*
 * Takes an order by phone through its stages: finding the customer, filling the cart, paying,
 * being refused, parking the order for a call, and managing the keys of the phone devices. Small
 * step makers such as add, ring and pressTitled are combined with fixed paths, and the longer
 * paths grow out of the shorter ones. Steps that need a customer or a number read it from the
 * practice restaurant at the moment they run, so the names on the page and in the data agree. The
 * order within a list matters, since a cart must exist before it can be paid, refused or parked.
 */
import type { Scenes, Step } from '../scene';

const NEW_ORDER: readonly Step[] = ['Paket & platform', 'Yeni Sipariş'];

// Whoever has two addresses fills most of the pane.
const chooseCustomer: Step = async ({ page, cloud }) => {
  // Exactly two addresses: a customer with three does not count. With nobody to fit, find gives
  // undefined and the destructuring throws here.
  const { name } = cloud.restaurant.customers.find(({ addresses }) => addresses.length === 2)!;
  await page.getByPlaceholder('İsim veya telefon ara…').fill(name);
  await page.getByRole('button', { name }).first().click();
};

/**
 * Searches for the product and then clicks the first button that carries its name. Names match in
 * part and without regard to case, so 'Su' fits any button with those letters and page order
 * decides.
 */
const add =
  (product: string): Step =>
  async ({ page }) => {
    // Only the start of the placeholder is matched, because the full text goes on with keyboard
    // hints, as the nothing-found scene spells out.
    await page.getByPlaceholder(/^Ürün ara/).fill(product);
    await page.getByRole('button', { name: product }).first().click();
  };

/**
 * For buttons that are told apart by their title. Several cart lines or addresses can share one,
 * so the first is taken.
 */
const pressTitled =
  (title: string): Step =>
  ({ page }) =>
    page.getByTitle(title).first().click();

/**
 * The text after the colon is left open, so the button is found whichever payment method it shows.
 */
const choosePayment: Step = ({ page }) => page.getByRole('button', { name: /^Ödeme: / }).click();

const refuseOrder: Step = async ({ page, cloud }) => {
  // Set just before the confirm click, so that nothing earlier in the scene is touched by it. The
  // message is an error key, not a sentence.
  cloud.faults.set('POST /orders', { fail: { status: 422, message: 'orders.item_unavailable' } });
  await page.getByRole('button', { name: /^Siparişi Onayla/ }).click();
  // The alert proves that the refusal has arrived. Clearing the faults before that could let the
  // order through.
  await page.getByRole('alert').first().waitFor();
  // Cleared here so that scenes after this one can place orders again.
  cloud.faults.clear();
};

const ring =
  (phone?: string): Step =>
  async ({ page, cloud }) => {
    const { restaurant } = cloud;
    // The ?? replaces only a missing phone. ring() uses the first customer's number, while
    // ring('') keeps the empty string and so rings without a number.
    cloud.calls.ring(restaurant, phone ?? restaurant.customers[0]!.phone);
    await page.getByRole('dialog', { name: 'Gelen Arama' }).waitFor();
  };

const closeCall: Step = async ({ page }) => {
  const popup = page.getByRole('dialog', { name: 'Gelen Arama' });
  // Escape is pressed as often as it takes, since after THREE_CALLS one press may not be enough.
  // isVisible does not wait, hence the pause before asking again.
  while (await popup.isVisible()) {
    await page.keyboard.press('Escape');
    await page.waitForTimeout(100);
  }
};

// The parked order, out of sight, has the same button.
const openParked: Step = ({ page }) => page.getByRole('button', { name: /^Bekleyen sepet/ }).click();

/**
 * A single step here, not a list, so it is placed in the paths without spreading.
 */
const BOARD = 'Paket & platform';
const EDIT: readonly Step[] = [BOARD, 'Detay', 'Düzenle'];
/**
 * A known customer, a given number and an empty one, rung without closing any in between.
 */
const THREE_CALLS: readonly Step[] = [BOARD, ring(), ring('0533 710 44 21'), ring('')];
const DEVICE_KEYS: readonly Step[] = [
  'Ayarlar',
  'Restoran Genel Ayarlar',
  ({ page }) => page.getByRole('tab', { name: 'Telefon Siparişi' }).click(),
  'Yeni Anahtar',
];
/**
 * A key has to be made before it can be revoked, so REVOKE_KEY builds on this path: it confirms
 * the new key with 'Tamam' and then presses the title 'İptal et'.
 */
const NEW_KEY: readonly Step[] = [...DEVICE_KEYS, 'Cihaz adı=Sipariş telefonu 1', 'Anahtar Üret'];
const REVOKE_KEY: readonly Step[] = [...NEW_KEY, 'Tamam', pressTitled('İptal et')];

/**
 * The parked scene fills a cart before the phone rings, because 'Siparişe Git' must have an order
 * to set aside. In the last scene 'İptal et' is looked for inside the dialog, since the button
 * that opened it bears the same words.
 */
export const phoneOrder: Scenes = {
  'phone-order': NEW_ORDER,
  'phone-order-nothing-found': [...NEW_ORDER, 'Ürün ara… (↑/↓ seç, Enter ekle)=suşi'],
  'phone-order-search-customer': [...NEW_ORDER, 'İsim veya telefon ara…=ay'],
  'phone-order-cart': [...NEW_ORDER, chooseCustomer, add('Ayran'), add('Su')],
  'phone-order-fee': [...NEW_ORDER, chooseCustomer, add('Ayran'), 'Diğer Seçenekler'],
  'phone-order-new-address': [...NEW_ORDER, chooseCustomer, 'Adres Ekle', add('Ayran')],
  'phone-order-delete-address': [...NEW_ORDER, chooseCustomer, pressTitled('Adresi sil')],
  'phone-order-new-customer': [...NEW_ORDER, 'Yeni Müşteri', add('Ayran')],
  'phone-order-options': [...NEW_ORDER, add('Adana Dürüm')],
  'phone-order-quick-product': [...NEW_ORDER, '+ Hızlı Ürün Ekle'],
  'phone-order-line-price': [...NEW_ORDER, 'Tezgah', add('Ayran'), pressTitled('Ürün Fiyatı Düzelt')],
  'phone-order-quick-notes': [...NEW_ORDER, 'Tezgah', add('Ayran'), pressTitled('Satıra hazır not ekle')],
  'phone-order-payment': [...NEW_ORDER, 'Tezgah', add('Ayran'), choosePayment],
  'phone-order-meal-card': [...NEW_ORDER, 'Tezgah', add('Ayran'), choosePayment, 'Yemek Kartı'],
  'phone-order-discount-too-large': [...NEW_ORDER, 'Tezgah', add('Ayran'), 'İndirim=5000'],
  'phone-order-refused': [...NEW_ORDER, 'Tezgah', add('Ayran'), refuseOrder],
  'phone-order-parked': [...NEW_ORDER, add('Ayran'), ring(), 'Siparişe Git', openParked],
  'phone-order-edit': EDIT,
  'phone-order-call-known': [BOARD, ring()],
  'phone-order-call-address': [BOARD, ring(), 'Adres Ekle'],
  'phone-order-call-unknown': [BOARD, ring('0216 444 55 66')],
  'phone-order-call-new-record': [BOARD, ring('0216 444 55 66'), 'Yeni Kayıt'],
  'phone-order-calls-waiting': THREE_CALLS,
  'phone-order-calls-missed': [...THREE_CALLS, closeCall],
  'phone-order-device-key': DEVICE_KEYS,
  'phone-order-device-key-ready': NEW_KEY,
  'phone-order-device-keys': [...NEW_KEY, 'Tamam'],
  'phone-order-device-key-revoke': REVOKE_KEY,
  'phone-order-device-keys-revoked': [
    ...REVOKE_KEY,
    ({ page }) => page.getByRole('dialog').getByRole('button', { name: 'İptal et' }).click(),
    ({ page }) => page.getByText(/^İptal edilenler/).click(),
  ],
};
