/*
 * Shows the changes of stock levels page by page, narrowed by item, kind and a span of days. The
 * filter is the only state kept here. Each field changes its own part of it, the request path is
 * built from the result, and the paging hook returns the rows, the error and the functions for
 * more rows and for a refresh. The schema renames the `movements` of the answer to the `rows` that
 * the hook works with. The items from the parent only fill the select.
 */
import { signedQuantity } from '@core/stock/stock-list';
import { useCloudPages } from '@screens/base/cloud-pages';
import { rowsOf } from '@screens/base/cloud-read';
import { useErrorText } from '@screens/base/error-text';
import { formatDateTime, formatMoney } from '@screens/base/format';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { Card } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { DateInput } from '@screens/kit/date-input';
import { ErrorBox } from '@screens/kit/error-box';
import { ListStates } from '@screens/kit/list-states';
import { MoreButton } from '@screens/kit/more-button';
import { NamedOptions, Options } from '@screens/kit/options';
import { ScrollingMain } from '@screens/kit/scrolling-main';
import { Select } from '@screens/kit/select';
import { Table } from '@screens/kit/table';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import {
  STOCK_MOVEMENT_KINDS,
  type StockItemDto,
  type StockMovementDto,
  type StockMovementKind,
  stockMovementDtoSchema,
} from '@shared/records/stock/stock-items';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import * as z from 'zod';

// A movement of a kind that this program doesn't know yet is missing, not all of them.
const movementPage = z
  .object({ movements: rowsOf(stockMovementDtoSchema), hasMore: z.boolean() })
  .transform(({ movements, hasMore }) => ({ rows: movements, hasMore }));

/**
 * An empty field means no limit, which is also the value of the "all" option in both selects.
 */
type Filter = { itemId: string; kind: StockMovementKind | ''; from: string; to: string };
const EMPTY_FILTER: Filter = { itemId: '', kind: '', from: '', to: '' };

/**
 * Page 2 for the item "a7" gives "page=2&itemId=a7". The names are added in a fixed order, so the
 * same filter and page give the same text.
 */
function queryOf({ itemId, kind, from, to }: Filter, page: number): string {
  const query = new URLSearchParams({ page: String(page) });
  // Empty fields are left out, so that the request doesn't ask for an item or a kind with an empty
  // name.
  for (const [name, value] of Object.entries({ itemId, kind, from, to })) if (value) query.set(name, value);
  return query.toString();
}

// Every change of a stock level, the newest first.
export function MovementsTab({ items }: { items: readonly StockItemDto[] }) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const [filter, setFilter] = useState(EMPTY_FILTER);
  // Merges one field into the newest filter. Starting from the filter of this render instead could
  // lose a change made just before it.
  const change = (changes: Partial<Filter>) => setFilter((current) => ({ ...current, ...changes }));
  // The hook supplies the page number and this function the rest of the path, so a changed filter
  // leads to a different path.
  const { rows, errorKey, hasMore, isLoading, more, refresh } = useCloudPages(
    (page) => `/stock/movements?${queryOf(filter, page)}`,
    movementPage,
    { keepsLast: true },
  );
  const { itemId, kind, from, to } = filter;
  // Without a key there is nothing to translate, and the empty key itself is passed on as "no
  // error".
  const error = errorKey && errorText(errorKey);

  // With rows on screen an error stands above them; the same text also goes to ListStates, which
  // has the case without rows. The last day is marked invalid when it lies before the first. The
  // two are compared as text, which follows the calendar only for days written year first with
  // padded months and days. An open end is never marked.
  return (
    <ScrollingMain>
      <TopBarPortal slot="actions">
        <BarRefreshButton onRefresh={refresh} />
      </TopBarPortal>
      {/* At the edge of what scrolls the ring around the last field would be cut off. */}
      <div className="flex items-center gap-2 max-xl:pr-1">
        <h1 className="mr-auto text-lg font-semibold">{t('stock.tab.movements')}</h1>
        <Select
          size="sm"
          aria-label={t('stock.movements.item')}
          value={itemId}
          onChange={(next) => change({ itemId: next })}
          className="w-52"
        >
          <option value="">{t('stock.movements.allItems')}</option>
          <NamedOptions rows={items} />
        </Select>
        <Select
          size="sm"
          aria-label={t('stock.movements.kind')}
          value={kind}
          onChange={(next) => change({ kind: next })}
          className="w-40"
        >
          <option value="">{t('stock.movements.allKinds')}</option>
          <Options values={STOCK_MOVEMENT_KINDS} text={(each) => t(`stock.kind.${each}`)} />
        </Select>
        <DateInput
          size="sm"
          aria-label={t('stock.movements.from')}
          value={from}
          onChange={(day) => change({ from: day })}
          className="w-40"
        />
        <DateInput
          size="sm"
          aria-label={t('stock.movements.to')}
          aria-invalid={from !== '' && to !== '' && from > to}
          value={to}
          onChange={(day) => change({ to: day })}
          className="w-40"
        />
      </div>
      {rows && <ErrorBox>{error}</ErrorBox>}
      <ListStates list={rows} error={error} empty={t('stock.movements.empty')}>
        {(movements) => (
          <Card className="gap-0 py-0 pt-1">
            <Table>
              <thead>
                <tr className="text-left">
                  <th>{t('stock.movements.date')}</th>
                  <th>{t('stock.movements.item')}</th>
                  <th>{t('stock.movements.kind')}</th>
                  <th className="text-right">{t('stock.items.quantity')}</th>
                  <th className="text-right">{t('stock.items.unitCost')}</th>
                  <th>{t('stock.movements.source')}</th>
                  <th>{t('stock.movements.by')}</th>
                </tr>
              </thead>
              <tbody>
                {movements.map((movement) => (
                  <MovementRow key={movement.id} movement={movement} />
                ))}
              </tbody>
            </Table>
          </Card>
        )}
      </ListStates>
      <MoreButton hasMore={hasMore} isLoading={isLoading} onMore={more}>
        {t('stock.movements.more')}
      </MoreButton>
    </ScrollingMain>
  );
}

/**
 * One movement as a row. The source is the order's daily number if there is one, otherwise the
 * note.
 */
function MovementRow({ movement }: { movement: StockMovementDto }) {
  const { t } = useTranslation();
  const {
    createdAt,
    stockItemName,
    kind,
    quantityMilli,
    unit,
    unitCostKurus,
    dailyNumber,
    note,
    actorName,
    orderId,
  } = movement;
  // A missing unit cost is a dash, while a cost of 0 is still shown as money. Where no person is
  // named, a movement with an order is put down to the system; without an order the expression is
  // false, which React draws as an empty cell.
  return (
    <tr>
      <td className="whitespace-nowrap text-dim">{formatDateTime(createdAt)}</td>
      <td className="text-lg font-semibold">{stockItemName}</td>
      <td>
        <Chip>{t(`stock.kind.${kind}`)}</Chip>
      </td>
      <td className="text-right text-lg font-semibold whitespace-nowrap">
        {signedQuantity(quantityMilli, unit)}
      </td>
      <td className="text-right whitespace-nowrap text-dim">
        {unitCostKurus === null ? '—' : formatMoney(unitCostKurus)}
      </td>
      <td className="wrap-anywhere">
        {dailyNumber === null ? note : t('stock.movements.order', { number: dailyNumber })}
      </td>
      <td>{actorName ?? (orderId !== null && t('stock.movements.system'))}</td>
    </tr>
  );
}
