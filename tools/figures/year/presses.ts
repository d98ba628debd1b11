/*
 * Lists what is timed, each entry with a way to get ready, one action and a selector for what that
 * action changes. The opening part runs untimed from the launcher, then the press is made and the
 * screen is watched. Names of entries are also what the command line filters by and what the
 * results are printed under.
 */
import type { Program } from '../../../practice/program';

export type Press = {
  // From the launcher.
  open: (program: Program) => Promise<unknown>;
  press: (program: Program) => unknown;
  // What it changes on screen.
  shows: string;
};

/**
 * Clicks its way through the given names in order. Each may be a button or plain text, matched in
 * full, and the first match is taken, so a name that occurs twice doesn't stop it.
 */
const to =
  (...names: string[]) =>
  async ({ page }: Program) => {
    for (const name of names) {
      const control = page.getByRole('button', { name, exact: true });
      await control
        .or(page.getByText(name, { exact: true }))
        .first()
        .click();
    }
  };

/**
 * Typing is timed only when the list is full enough to change: nth(4) waits for a fifth match, so
 * a list of four would never get ready. The field then has the focus, and the press is a single
 * key.
 */
const letter = (field: string, key: string, shows: string, open: Press['open']): Press => ({
  open: async (program) => {
    await open(program);
    await program.page.locator(shows).nth(4).waitFor();
    await program.page.getByPlaceholder(field).first().focus();
  },
  press: ({ page }) => page.keyboard.press(key),
  shows,
});

const ROWS = 'main li, main tbody tr';
const TILES = 'main section > :last-child button';

/**
 * Where an opening part ends with 'Geri', the screen has been opened once and left again, so the
 * timed press opens it a second time.
 */
export const PRESSES: Readonly<Record<string, Press>> = {
  'the board opens': { open: async () => {}, press: to('Online Sipariş'), shows: 'main li button' },
  'a new order opens': {
    open: to('Online Sipariş', 'Yeni Sipariş', 'Geri'),
    press: to('Yeni Sipariş'),
    shows: TILES,
  },
  "a table's bill opens": {
    open: to('MasaTakip', 'SALON-8', 'Geri'),
    press: to('SALON-8'),
    shows: TILES,
  },
  'dispatch opens': { open: async () => {}, press: to('KuryeTakip'), shows: 'main li' },
  'a call rings': {
    open: async () => {},
    // The last customer calls, which in a grown restaurant is the one at the far end of a long
    // list.
    press: ({ cloud }) => cloud.calls.ring(cloud.restaurant, cloud.restaurant.customers.at(-1)!.phone),
    shows: '[role=dialog]',
  },
  'an order is accepted on the board': {
    // The order has to arrive first, or there would be no 'Onayla' to press.
    open: async (program) => {
      program.cloud.platformOrders.arrive(program.cloud.restaurant);
      await to('Online Sipariş')(program);
    },
    press: ({ page }) => page.getByRole('button', { name: 'Onayla', exact: true }).first().click(),
    shows: 'main li button',
  },
  'a dish joins the round of a table': {
    // The dish is typed beforehand, so that only the Enter which adds it is timed.
    open: async (program) => {
      await to('MasaTakip', 'SALON-8')(program);
      await program.page.keyboard.type('ayran');
    },
    press: ({ page }) => page.keyboard.press('Enter'),
    shows: 'main section:last-child',
  },
  'a letter finds dishes for a table': letter('Ürün ara', 'k', TILES, to('MasaTakip', 'SALON-8')),
  'a letter finds dishes for a phone order': letter(
    'Ürün ara',
    'k',
    TILES,
    to('Online Sipariş', 'Yeni Sipariş'),
  ),
  'a letter finds customers': letter('Ad, telefon ya da adres ara', 'z', ROWS, to('CallerID')),
  'a letter finds past orders': letter('Müşteri Ara', 'z', ROWS, to('Online Sipariş', 'Geçmiş Siparişler')),
  'a letter finds dishes in the menu editor': letter(
    'Ürün ara',
    'k',
    '[role=tabpanel] > :last-child li',
    to('Online Sipariş', 'Menü', 'Menü Yönetimi'),
  ),
  'a letter finds stock': letter('Kalem ara', 'k', ROWS, to('Stok')),
  'a letter finds recipes': letter('Ürün ara', 'k', ROWS, to('Stok', 'Reçeteler')),
  'a letter finds what dishes cost': letter('Ürün ara', 'k', ROWS, to('Stok', 'Maliyet')),
  'a letter finds expenses': letter('Açıklama, tedarikçi, fiş no ara', 'k', ROWS, to('Ön Muhasebe')),
};
