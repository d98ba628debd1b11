/*
 * Lists the steps to each picture of the customer directory, its dialogs and its reports. Most
 * begin at the directory; the loyalty page is reached through the settings.
 */
import { failing, type Scenes, type Step, toTheEnd } from '../scene';

const DIRECTORY = 'Telefon';
/**
 * A text may match anywhere in the tab's name, while a pattern such as /^Adresler/ ties it to the
 * beginning and leaves open what follows.
 */
const tab =
  (name: string | RegExp): Step =>
  ({ page }) =>
    page.getByRole('tab', { name }).click();

/**
 * Where calls are to fail, that step stands before the one that opens the directory, since opening
 * it may already make them.
 */
export const customers: Scenes = {
  customers: [DIRECTORY],
  'customers-none-found': [DIRECTORY, 'Ad, telefon ya da adres ara=zzz'],
  'customers-calls': [DIRECTORY, 'Kaçan Çağrılar'],
  'customers-calls-new': [DIRECTORY, 'Kaçan Çağrılar', 'Rehbere ekle'],
  'customers-deleted': [DIRECTORY, 'Silinen Kullanıcı'],
  'customers-new': [DIRECTORY, 'Yeni Müşteri', 'İsim=Defne Aksoy', 'Adres Ekle'],
  'customers-delete': [DIRECTORY, 'Sil'],
  'customers-dialog': [DIRECTORY, 'Bilgi'],
  'customers-dialog-erase': [DIRECTORY, 'Bilgi', 'Kalıcı sil (KVKK)'],
  'customers-dialog-addresses': [DIRECTORY, 'Bilgi', tab(/^Adresler/)],
  'customers-dialog-distance': [DIRECTORY, 'Bilgi', tab(/^Adresler/), 'Dükkâna mesafe'],
  'customers-dialog-orders': [DIRECTORY, 'Bilgi', tab(/^Siparişler/)],
  'customers-reports': [DIRECTORY, 'Raporlar'],
  'customers-reports-end': [DIRECTORY, 'Raporlar', toTheEnd],
  'customers-failed': [failing('GET /customers/snapshot', 'GET /customers/stats', 'GET /calls'), DIRECTORY],
  'customers-reports-failed': [
    failing('GET /reports/customers', 'GET /reports/calls'),
    DIRECTORY,
    'Raporlar',
  ],
  'customers-loyalty': ['Ayarlar', 'Whatsapp Yönetimi', 'Sadakat'],
};
