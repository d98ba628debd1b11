/*
 * Shows the store room, its dialogs, the recipes and the movements. Most scenes only press their
 * way there, but the movements scene also makes some: a purchase through the form and a cooked
 * order through the cloud.
 */
import { BY_SYSTEM } from '../../../practice-cloud/core/order-book';
import type { Scenes, Step } from '../scene';

const OPEN = 'Stok';
/**
 * Relies on the page's structure, not on a label: the first button inside a list item of the main
 * area.
 */
const firstProduct: Step = ({ page }) => page.locator('main li button').first().click();
const RECIPES: readonly Step[] = [OPEN, 'Reçeteler'];
// Takes what is in them from the store room.
const cookKebabs: Step = ({ cloud: { book, restaurant } }) => {
  // The name must be exactly 'Adana Kebap', and the first order with such an item is taken.
  const order = restaurant.orders.find(({ items }) =>
    items.some((item) => item.productName === 'Adana Kebap'),
  );
  // The order is moved to the status it already has, so its place on the board stays the same.
  // Without a matching order the step does nothing, and the scene goes on with the purchase alone.
  if (order) book.move(restaurant, order, order.status, BY_SYSTEM);
};

/**
 * The unsaved recipe needs both halves: an amount changed to 0,5 on the first product, then a
 * click on the second one (nth counts from 0) without saving. In the movements scene the kebabs
 * are cooked before 'Hareketler' is opened, so the list loads with them.
 */
export const stock: Scenes = {
  stock: [OPEN],
  'stock-low': [OPEN, ({ page }) => page.getByText(/^Azalan/).click()],
  'stock-archive': [OPEN, 'Arşiv'],
  'stock-none-found': [OPEN, 'Kalem ara=zzz'],
  'stock-new': [OPEN, 'Stok Kalemi Ekle'],
  'stock-edit': [OPEN, 'Düzenle'],
  'stock-purchase': [OPEN, 'Alış'],
  'stock-waste': [OPEN, 'Fire'],
  'stock-count': [OPEN, 'Sayım'],
  'stock-put-away': [OPEN, 'Arşivle'],
  'stock-recipes': RECIPES,
  'stock-recipe': [...RECIPES, firstProduct],
  'stock-recipe-portion': [
    ...RECIPES,
    ({ page }) => page.getByRole('button', { name: /^Adana Kebap/ }).click(),
    'Bir buçuk porsiyon',
  ],
  'stock-recipe-unsaved': [
    ...RECIPES,
    firstProduct,
    ({ page }) =>
      page
        .getByRole('textbox', { name: /miktarı$/ })
        .first()
        .fill('0,5'),
    ({ page }) => page.locator('main li button').nth(1).click(),
  ],
  'stock-movements': [
    OPEN,
    'Alış',
    'Alınan miktar=48',
    'Not=Haftalık teslimat, irsaliye 4412',
    'Kaydet',
    cookKebabs,
    'Hareketler',
  ],
  'stock-costs': [OPEN, 'Maliyet'],
};
