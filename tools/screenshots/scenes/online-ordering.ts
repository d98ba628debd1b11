/*
 * Leads the app through the admin tabs for online ordering, one named list of steps per picture.
 * Every list starts from one of five tab paths built by adminTab, which first puts the WhatsApp
 * account back to connected and then opens the tab, so a scene does not depend on the account an
 * earlier one left behind. Strings and functions mix freely in a list, and their order matters: a
 * tab has to be open before its controls can be used.
 */
import type { Scenes, Step } from '../scene';
import { adminTab } from './whatsapp';

const PAGE = adminTab('Sipariş Sayfası');
const ZONES = adminTab('Bölgeler');
const HOURS = adminTab('Çalışma Saatleri');
const ADVERT = adminTab('Reklam');
const DISCOUNTS = adminTab('İndirim');

/**
 * Playwright matches a string name as a part of the label and refuses to click when several
 * elements fit, so first() settles on the topmost switch.
 */
const turn =
  (name: string): Step =>
  ({ page }) =>
    page.getByRole('switch', { name }).first().click();

/**
 * The refused link differs from the good one only in its phone: four digits, 0532, in place of
 * eleven. For the refused hours the week has to be switched on first; then the first and the last
 * box whose names begin with "Salı açılış" get 23 and 00.
 */
export const onlineOrdering: Scenes = {
  'online-ordering-page': PAGE,
  'online-ordering-link': [...PAGE, 'Müşteri telefonu=0532 111 22 33', 'Oluştur'],
  'online-ordering-link-refused': [...PAGE, 'Müşteri telefonu=0532', 'Oluştur'],
  'online-ordering-zones': ZONES,
  'online-ordering-zones-changed': [...ZONES, 'Kademe ekle'],
  'online-ordering-zones-neighbourhood': [...ZONES, 'Kapalı mahalle ekle=Feneryolu'],
  'online-ordering-zones-tested': [
    ...ZONES,
    'Bir adres yazın=Moda',
    ({ page }) => page.getByRole('option').first().click(),
  ],
  'online-ordering-hours': HOURS,
  'online-ordering-hours-refused': [
    ...HOURS,
    turn('Saatleri uygula'),
    ({ page }) =>
      page
        .getByRole('combobox', { name: /^Salı açılış/ })
        .first()
        .selectOption('23'),
    ({ page }) =>
      page
        .getByRole('combobox', { name: /^Salı açılış/ })
        .last()
        .selectOption('00'),
  ],
  'online-ordering-hours-today': [...HOURS, turn('Saatleri uygula'), 'Bugün farklı saat'],
  'online-ordering-advert': ADVERT,
  'online-ordering-advert-refused': [...ADVERT, 'İşletmenin WhatsApp numarası=05'],
  'online-ordering-brochure': [...ADVERT, 'Broşür (A5)'],
  'online-ordering-banner': [...ADVERT, 'Banner (1080×1080)'],
  'online-ordering-discounts': DISCOUNTS,
  'online-ordering-discounts-on': [...DISCOUNTS, turn('Tüm Ürünlerde İndirim'), turn('İlk Siparişe İndirim')],
};
