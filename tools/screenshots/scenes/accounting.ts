/*
 * Lists the steps that lead from the launcher to each picture of the accounting screens. The
 * runner plays a list from first to last: a text presses a button or types into a field, and a
 * function drives the page or the cloud itself, where a plain name wouldn't be enough.
 */
import { failing, type Scenes, type Step, toTheEnd } from '../scene';

const ACCOUNTS = 'Ön Muhasebe';
/**
 * For names that several buttons bear: Playwright refuses to click when a locator matches more
 * than one, so this settles on the first.
 */
const first =
  (name: string): Step =>
  ({ page }) =>
    page.getByRole('button', { name }).first().click();
/**
 * Has no first(), so exactly one tab on the screen may match the name.
 */
const tab =
  (name: string): Step =>
  ({ page }) =>
    page.getByRole('tab', { name }).click();

/**
 * Names are picked by how they begin: "accounting-day" takes that scene and the three of
 * "accounting-day-close", too. In "accounting-failed" the cloud is set to refuse before the screen
 * opens, so that its first calls already fail.
 */
export const accounting: Scenes = {
  accounting: [ACCOUNTS],
  'accounting-records': [ACCOUNTS, toTheEnd],
  'accounting-week': [ACCOUNTS, 'Hafta'],
  'accounting-day': [ACCOUNTS, 'Gün'],
  'accounting-hours': [ACCOUNTS, 'Özel', 'Özel tarih ve saat aralığı'],
  'accounting-unpaid': [
    ACCOUNTS,
    ({ page }) => page.getByRole('button', { name: /^Ödenmemiş \(/ }).click(),
    toTheEnd,
  ],
  'accounting-none-found': [ACCOUNTS, 'Açıklama, tedarikçi, fiş no ara=zzz', toTheEnd],
  'accounting-log': [ACCOUNTS, first('Loglar'), toTheEnd],
  'accounting-opening': [ACCOUNTS, ({ page }) => page.getByTitle('Ay başı devrini düzenle').click()],
  'accounting-new-expense': [ACCOUNTS, 'Gider Ekle'],
  'accounting-correct': [ACCOUNTS, 'Düzelt'],
  'accounting-pay': [ACCOUNTS, 'Ödendi olarak işaretle'],
  'accounting-delete': [ACCOUNTS, 'Sil'],
  'accounting-employees': [ACCOUNTS, 'Personel'],
  'accounting-employee-new': [ACCOUNTS, 'Personel', 'Personel Ekle'],
  'accounting-employee': [ACCOUNTS, 'Personel', first('Ekstre')],
  'accounting-employee-details': [ACCOUNTS, 'Personel', first('Ekstre'), tab('Bilgiler')],
  'accounting-employee-delete': [ACCOUNTS, 'Personel', first('Kartı sil')],
  'accounting-day-close': [ACCOUNTS, 'Gün Sonu'],
  'accounting-day-close-end': [ACCOUNTS, 'Gün Sonu', toTheEnd],
  'accounting-handover': [ACCOUNTS, 'Gün Sonu', 'Ferhat Kaplan — nakit teslim al'],
  'accounting-handover-undo': [ACCOUNTS, 'Gün Sonu', 'Ferhat Kaplan — nakit teslim al', 'Teslimi geri al'],
  'accounting-day-close-past': [ACCOUNTS, 'Gün Sonu', 'Önceki'],
  'accounting-failed': [
    failing('GET /expenses', 'GET /expenses/overview', 'GET /expenses/cash', 'GET /expenses/summary'),
    ACCOUNTS,
  ],
  'accounting-register': ['Ayarlar', 'Yazarkasa Yönetimi'],
};
