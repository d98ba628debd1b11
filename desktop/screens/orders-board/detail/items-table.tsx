/*
 * Lists the products of an order with quantity, unit price and line total, one ItemRow for each
 * item. Under the table stands who edited the order and when, but only if editedAt is set; a
 * missing name becomes a dash.
 */
import { lineTitle } from '@core/orders/line-title';
import { formatDayTime, formatMoney } from '@screens/base/format';
import { Table } from '@screens/kit/table';
import type { OrderDto, OrderItemDto } from '@shared/domain/orders/order';
import { useTranslation } from 'react-i18next';

export function ItemsTable({ order: { items, editedAt, editedByName } }: { order: OrderDto }) {
  const { t, i18n } = useTranslation();
  return (
    <div>
      <Table className="[&_td]:py-2 [&_td]:align-top [&_td,&_th]:first:pl-0 [&_td,&_th]:last:pr-0">
        <thead>
          <tr>
            <th className="w-full">{t('home.detail.product')}</th>
            <th className="text-right">{t('home.detail.qty')}</th>
            <th className="text-right">{t('home.detail.unitPrice')}</th>
            <th className="text-right">{t('home.detail.lineTotal')}</th>
          </tr>
        </thead>
        <tbody>
          {items.map((item) => (
            <ItemRow key={item.id} item={item} />
          ))}
        </tbody>
      </Table>
      {editedAt && (
        <p className="border-t pt-2 text-sm text-dim">
          {t('home.detail.editedBy', {
            time: formatDayTime(editedAt, i18n.language),
            name: editedByName ?? '—',
          })}
        </p>
      )}
    </div>
  );
}

/**
 * Amounts are in kuruş, and formatMoney turns them into text, so 5000 reads ₺50,00. The line total
 * is shown as stored and not worked out from quantity and unit price. Without modifiers the join
 * gives an empty string, so that paragraph stays in place with no text.
 */
function ItemRow({ item }: { item: OrderItemDto }) {
  const { modifiers, note, qty, unitPriceKurus, lineTotalKurus } = item;
  return (
    <tr>
      <td className="wrap-anywhere">
        <span className="text-lg font-semibold">{lineTitle(item)}</span>
        <p className="text-dim">{modifiers.map(({ modifierName }) => modifierName).join(', ')}</p>
        <p className="text-dim">{note}</p>
      </td>
      <td className="text-right text-lg font-semibold">{qty}</td>
      <td className="text-right">{formatMoney(unitPriceKurus)}</td>
      <td className="text-right text-lg font-semibold">{formatMoney(lineTotalKurus)}</td>
    </tr>
  );
}
