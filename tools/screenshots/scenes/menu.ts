/*
 * Lists the steps to each picture of menu management: products, option groups, price rules and
 * copying to branches. Each scene starts from the launcher again, so whatever an earlier one
 * opened has to be opened anew.
 */
import { type Scenes, type Step, toTheEnd } from '../scene';

const OPEN: readonly Step[] = ['Ayarlar', 'Menü Yönetimi'];
const tab =
  (name: string): Step =>
  ({ page }) =>
    page.getByRole('tab', { name }).click();

/**
 * One step made of two presses, so that scenes can go on from an open product.
 */
const product: Step = async ({ page }) => {
  // The category comes first, to bring its products onto the screen.
  await page.getByRole('button', { name: /^Kebaplar/ }).click();
  // Needs no wait of its own: click waits until such a button is there.
  await page
    .getByRole('button', { name: /porsiyon/ })
    .first()
    .click();
};
const GROUPS: readonly Step[] = [...OPEN, tab('Seçenek Grupları')];
const PRICES: readonly Step[] = [...OPEN, tab('Fiyat Kuralları')];
const COPY: readonly Step[] = [...OPEN, 'Şubelere Dağıt'];

/**
 * "menu-attach" asks for "Düzenle" exactly, since "Ürünü Düzenle" on the same screen holds that
 * word, too.
 */
export const menu: Scenes = {
  menu: OPEN,
  'menu-product': [...OPEN, product],
  'menu-sort': [...OPEN, 'Sırala'],
  'menu-search': [...OPEN, 'Ürün ara=adana'],
  'menu-none-found': [...OPEN, 'Ürün ara=zzz'],
  'menu-new-category': [...OPEN, 'Yeni Kategori'],
  'menu-new-product': [...OPEN, 'Yeni Ürün'],
  'menu-edit-product': [...OPEN, product, 'Ürünü Düzenle'],
  'menu-new-portion': [...OPEN, product, 'Porsiyon'],
  'menu-attach': [
    ...OPEN,
    product,
    ({ page }) => page.getByRole('button', { name: 'Düzenle', exact: true }).last().click(),
  ],
  'menu-delete-product': [...OPEN, 'Sil'],
  'menu-groups': GROUPS,
  'menu-new-group': [...GROUPS, 'Yeni Grup'],
  'menu-new-option': [...GROUPS, 'Yeni Seçenek'],
  'menu-prices': PRICES,
  'menu-new-price': [...PRICES, 'Yeni Kural'],
  'menu-price-products': [
    ...PRICES,
    'Düzenle',
    'Sabit fiyat',
    ({ page }) => page.getByRole('dialog').getByText('Ürünler', { exact: true }).click(),
    toTheEnd,
  ],
  'menu-edit-price': [...PRICES, 'Düzenle'],
  'menu-delete-price': [...PRICES, 'Sil'],
  'menu-copy': COPY,
  'menu-copy-preview': [
    ...COPY,
    ({ page }) => page.getByRole('dialog').getByRole('switch').first().click(),
    'Önizle',
  ],
};
