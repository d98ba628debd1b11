/*
 * Builds the Turkish text tree for the settings screen. Larger panels such as the printer,
 * receipt, courier rules and maps come from imported sections, while small panels with a few
 * labels are written in place. Each panel is a nested object with its own labels, so the same
 * short key, such as title, can recur without clashing.
 */
import { autoAdvance } from './settings/autoAdvance';
import { callerId } from './settings/callerId';
import { courierPolicy } from './settings/courierPolicy';
import { dailyReportEmail } from './settings/dailyReportEmail';
import { dayClock } from './settings/dayClock';
import { dispatch } from './settings/dispatch';
import { maps } from './settings/maps';
import { payments } from './settings/payments';
import { phoneFee } from './settings/phoneFee';
import { printer } from './settings/printer';
import { profile } from './settings/profile';
import { quickNotes } from './settings/quickNotes';
import { receipt } from './settings/receipt';
import { sounds } from './settings/sounds';
import { tabs } from './settings/tabs';
import { update } from './settings/update';

/**
 * Several hints here describe behaviour, so they must change together with it. callAutoOpen
 * applies to the current device only. In tableCharges, cover is charged by the number of people
 * when the table is opened, service is a percentage of the item total, and 0 turns a charge off;
 * tooMuch puts the percent sign first as Turkish does, so {{max}} 20 renders "%20".
 * stockAutoSoldOut promises that products closed by hand are left alone when stock returns.
 */
export const settings = {
  title: 'Ayarlar',
  saved: 'Ayarlar kaydedildi',
  saveFailed: 'Ayarlar kaydedilemedi',
  generalTitle: 'Genel Ayarlar',
  server: {
    title: 'Sunucu',
    url: 'Sunucu Adresi (URL)',
    urlPlaceholder: 'https://pos.example.com',
    desc: 'Masaüstünün bağlandığı Tarlemo Pos sunucusu',
  },
  profile,
  printer,
  callerId,
  dispatch,
  references: {
    title: 'Referanslar',
    toggle: 'tarlemo.example/referanslar sayfasında görünsün',
    contact: 'Telefon ve adres de görünsün',
  },
  appearance: {
    title: 'Görünüm',
    dark: 'Koyu',
    light: 'Açık',
    system: 'Sistem',
  },
  tabs,
  maps,
  payments,
  update,
  dayClock,
  sounds,
  businessDay: {
    label: 'Gün başlangıç saati',
    title: 'İş Günü Başlangıcı',
  },
  dailyReportEmail,
  autoAdvance,
  courierPolicy,
  quickNotes,
  callAutoOpen: {
    title: 'Çağrı Gelince',
    label: 'Sipariş panelini otomatik aç',
    hint: 'Bu cihazda geçerli. Açık bir sipariş varken arayan penceresi açılır.',
  },
  staffAlerts: {
    title: 'Uyarılar',
    orders: 'Geciken / teslim edilmeyen sipariş uyarısı',
    geofence: 'Kurye bölge dışına çıkınca uyar',
  },
  phoneFee,
  device: {
    internetCheck: 'İnternet bağlantı kontrolü',
    title: 'Bu Cihaz',
  },
  receipt,
  homeModules: {
    title: 'Ana Ekran',
    stock: 'Stok',
    staffShifts: 'Personel Mesai',
    reservations: 'Rezervasyon',
  },
  tableCharges: {
    title: 'Kuver / Servis',
    cover: 'Kişi başı kuver',
    service: 'Servis payı (%)',
    tooMuch: 'En çok %{{max}} olabilir',
    hint: 'Yalnızca masa adisyonu. Kuver masa açılırken kişi sayısıyla, servis kalem toplamından; fişte ayrı satır. 0 = kapalı.',
  },
  stockAutoSoldOut: {
    title: 'Stoktan otomatik tükendi',
    label: 'Reçete kalemi bitince ürünü kapat',
    hint: 'Stok sıfıra inince ürün satıştan kalkar, stok girilince geri açılır. Elle kapatılan ürüne dokunmaz.',
  },
};
