/*
 * Opens the reports and, by way of inReports, one tab of them, then picks a period and where
 * needed goes on to the end of the page. Scenes that give no period show the one the tab opens
 * with.
 */
import { type Scenes, type Step, toTheEnd } from '../scene';

/**
 * Exact, because a name otherwise matches in part, and a short tab name found inside a longer one
 * would give two tabs and a failed click.
 */
const tab =
  (name: string): Step =>
  ({ page }) =>
    page.getByRole('tab', { name, exact: true }).click();

/**
 * Extra steps come after the tab is open, so a period given here is chosen on that tab and not on
 * the summary.
 */
const inReports = (name: string, ...steps: Step[]): readonly Step[] => ['Raporlar', tab(name), ...steps];

/**
 * For the empty report, fill turns fourteen blank slots into fourteen separate 'Önceki' steps, far
 * enough back from the current month to precede the practice sales. The failure is planted before
 * the tab is opened and limited by times: 1.
 */
export const reports: Scenes = {
  reports: ['Raporlar'],
  'reports-summary-month': ['Raporlar', 'Ay', toTheEnd],
  'reports-summary-hours': ['Raporlar', 'Özel', 'Özel tarih ve saat aralığı'],
  'reports-export': ['Raporlar', 'Dışa Aktar'],
  'reports-z': inReports('Z Raporu'),
  'reports-platform': inReports('Platform Raporları', 'Hafta'),
  'reports-platform-end': inReports('Platform Raporları', 'Hafta', toTheEnd),
  'reports-tables': inReports('Masa Raporları'),
  'reports-tables-end': inReports('Masa Raporları', 'Hafta', toTheEnd),
  'reports-phone': inReports('Telefon Siparişleri', 'Hafta'),
  'reports-phone-end': inReports('Telefon Siparişleri', 'Hafta', toTheEnd),
  'reports-products': inReports('Ürünler', 'Hafta'),
  'reports-products-end': inReports('Ürünler', 'Hafta', toTheEnd),
  'reports-payments': inReports('Ödeme Raporları', 'Hafta'),
  'reports-courier': inReports('Kurye', 'Hafta'),
  'reports-courier-end': inReports('Kurye', 'Hafta', toTheEnd),
  'reports-hourly': inReports('Saatlik', 'Hafta'),
  'reports-heat': inReports('Isı Haritası', 'Hafta'),
  'reports-heat-end': inReports('Isı Haritası', 'Hafta', toTheEnd),
  'reports-cancellations': inReports('İptaller', 'Hafta'),
  'reports-branches': inReports('Şubeler', 'Hafta'),
  'reports-empty': inReports('Ürünler', 'Ay', ...Array<Step>(14).fill('Önceki')),
  'reports-failed': [
    ({ cloud }) =>
      cloud.faults.set('GET /reports/payments', { fail: { status: 503, message: 'unavailable' }, times: 1 }),
    ...inReports('Ödeme Raporları'),
  ],
};
