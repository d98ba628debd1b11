/*
 * Words a surcharge row for the order sheet: a cover row names guests and price per person, a
 * service row its percentage, and the remaining rows share one general label.
 */
import type { SurchargeRow } from '@core/tables/sheet-totals';
import type { Translate } from '@core/translate';
import { formatMoney } from '@screens/base/format';

export function surchargeLabel(row: SurchargeRow, t: Translate): string {
  if (row.kind === 'cover') {
    return t('tables.coverLine', { guests: row.guests, price: formatMoney(row.perPersonKurus) });
  }
  return row.kind === 'service' ? t('tables.serviceLine', { pct: row.percent }) : t('order.totals.surcharge');
}
