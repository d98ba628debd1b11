import type { SurchargeRow } from '@core/tables/sheet-totals';
import { formatMoney } from '@screens/base/format';
import type { TFunction } from 'i18next';

export function surchargeLabel(row: SurchargeRow, t: TFunction): string {
  if (row.kind === 'cover') {
    return t('tables.coverLine', { guests: row.guests, price: formatMoney(row.perPersonKurus) });
  }
  return row.kind === 'service' ? t('tables.serviceLine', { pct: row.percent }) : t('order.totals.surcharge');
}
