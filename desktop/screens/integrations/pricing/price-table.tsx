/*
 * Renders the calculated prices, one row for each dish, from rows that are worked out elsewhere.
 * It is memoised on the identity of the rows array, so a caller has to pass the same array as long
 * as nothing has changed.
 */
import type { PricingRow } from '@core/platforms/pricing';
import { formatMoney } from '@screens/base/format';
import { Hint } from '@screens/kit/hint';
import { Table } from '@screens/kit/table';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';

/**
 * The order must match that of the cells in each row below, as nothing else ties a heading to its
 * column. The names are also the ends of translation keys.
 */
const COLUMNS = ['product', 'menu', 'platform', 'net', 'diff'] as const;

// A menu may have a thousand dishes, and it stands still while something else is pressed.
export const PriceTable = memo(function PriceTable({ rows }: { rows: readonly PricingRow[] }) {
  // Amounts stay in kurus until formatMoney. Only a difference above zero gets a plus sign.
  const { t } = useTranslation();
  return (
    <Table className="[&_th]:text-right [&_th:first-child]:text-left">
      <thead>
        <tr>
          {COLUMNS.map((column) => (
            <th key={column}>{t(`integrations.pricing.col.${column}`)}</th>
          ))}
        </tr>
      </thead>
      <tbody>
        {rows.map(({ externalProductId, name, menuKurus, platformKurus, netKurus, diffKurus }) => (
          <tr key={externalProductId}>
            <td className="py-2">
              <strong className="font-semibold">{name}</strong>
              <Hint>{t('integrations.pricing.sentence', { price: formatMoney(platformKurus) })}</Hint>
            </td>
            <td className="text-right">{formatMoney(menuKurus)}</td>
            <td className="text-right text-base font-semibold">{formatMoney(platformKurus)}</td>
            <td className="text-right">{formatMoney(netKurus)}</td>
            <td className="text-right whitespace-nowrap">
              {diffKurus > 0 && '+'}
              {formatMoney(diffKurus)}
            </td>
          </tr>
        ))}
      </tbody>
    </Table>
  );
});
