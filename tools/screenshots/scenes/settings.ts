/*
 * Walks through the settings: the hub, the general tabs with their ends, and the dialogs for
 * notes, payment methods, users and PINs. Paths to the tabs are built once and spread into the
 * scenes that go further. What depends on the manager's PIN is set directly in the cloud before
 * the page is opened, and the staff scenes sign in first.
 */
import { type Scenes, type Step, toTheEnd } from '../scene';
import { signInAsStaff, signOut } from './frame';

const general = ['Ayarlar', 'Restoran Genel Ayarlar'];
/**
 * Gives a new list on each call and leaves general untouched, so callers may extend the result
 * freely.
 */
const tab = (name: string): Step[] => [...general, ({ page }) => page.getByRole('tab', { name }).click()];

const setManagerPin: Step = ({ cloud }) => cloud.managerPin.setPin(cloud.restaurant, '4321');
/**
 * A PIN set for one scene can still be there in the next, so the new-PIN scene takes it away first
 * instead of trusting that there is none.
 */
const removeManagerPin: Step = ({ cloud }) => cloud.managerPin.setPin(cloud.restaurant, null);

/**
 * Keys go to whatever has the focus, one after another. Nothing is clicked first, so the step
 * before must leave the focus in the right place.
 */
const type =
  (...keys: string[]): Step =>
  async ({ page }) => {
    for (const key of keys) await page.keyboard.press(key);
  };

const orders = tab('Siparişler');
const payments = tab('Ödeme Yöntemleri');
const printer = tab('Fiş / Yazıcı');
const phone = tab('Telefon Siparişi');
const staff = tab('Personel');

/**
 * The printer PIN scene sets 4321 and types 1235, so the entry is sent with a wrong PIN on
 * purpose.
 */
export const settings: Scenes = {
  'settings-hub': ['Ayarlar'],
  'settings-hub-staff': [signInAsStaff, 'Ayarlar'],
  'settings-general': general,
  'settings-general-end': [...tab('Genel'), toTheEnd],
  'settings-general-staff': [signInAsStaff, ...general],
  'settings-signed-out': [signOut, 'Ayarlar'],
  'settings-orders': orders,
  'settings-orders-end': [...orders, toTheEnd],
  'settings-remove-note': [
    ...orders,
    ({ page }) =>
      page
        .getByRole('button', { name: /notunu sil/ })
        .first()
        .click(),
  ],
  'settings-payments': payments,
  'settings-payments-end': [...payments, toTheEnd],
  'settings-new-payment': [...payments, 'Yöntem Ekle'],
  'settings-remove-payment': [...payments, 'Kapıda Kart yöntemini kaldır'],
  'settings-printer': printer,
  'settings-printer-end': [...printer, toTheEnd],
  'settings-printer-preview': [...printer, 'Önizle'],
  'settings-printer-pin': [setManagerPin, ...printer, type('1', '2', '3', '5', 'Enter')],
  'settings-phone': phone,
  'settings-phone-key': [...phone, 'Yeni Anahtar'],
  'settings-dispatch': tab('Kurye Sevk'),
  'settings-dispatch-end': [...tab('Kurye Sevk'), toTheEnd],
  'settings-staff': staff,
  'settings-staff-end': [...staff, toTheEnd],
  'settings-new-user': [...staff, 'Kullanıcı Ekle'],
  'settings-user': [...staff, 'Ece Aydın düzenle'],
  'settings-new-pin': [removeManagerPin, ...staff, 'PIN Belirle'],
  'settings-device': tab('Bu Cihaz'),
  'settings-device-end': [...tab('Bu Cihaz'), toTheEnd],
};
