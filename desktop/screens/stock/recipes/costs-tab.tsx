/*
 * Shows price, cost and margin for each portion of each dish. The list is read whole, and search
 * and view then filter it here without a new request. The filtered rows pass through ListStates to
 * the table, which draws only as many of them as `useRowsToDraw` allows. A refresh reads the list
 * again.
 */
import { COST_VIEWS, type CostView, filterCostRows } from '@core/stock/recipe-draft';
import { useCloudRead } from '@screens/base/cloud-read';
import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { Card } from '@screens/kit/card';
import { classes } from '@screens/kit/classes';
import { ErrorBox } from '@screens/kit/error-box';
import { ListStates } from '@screens/kit/list-states';
import { useRowsToDraw } from '@screens/kit/rows-to-draw';
import { ScrollingMain } from '@screens/kit/scrolling-main';
import { SearchInput } from '@screens/kit/search-input';
import { Segmented } from '@screens/kit/segmented';
import { longTable, Table } from '@screens/kit/table';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import { productCostListDtoSchema } from '@shared/records/stock/recipes';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { marginText } from './margin-text';

/**
 * Seven tracks for the seven cells of a row: three texts, three amounts and the percentage. They
 * are set on each row by itself, so columns line up only because header and body share the same
 * fractions; widths taken from the content would differ from row to row. The zero minimum lets a
 * long name wrap instead of widening its track. A new column needs a track here.
 */
const COLUMNS =
  '[&_tr]:grid-cols-[minmax(0,27fr)_minmax(0,17fr)_minmax(0,19fr)_repeat(3,minmax(0,10fr))_minmax(0,8fr)] [&_td]:h-auto [&_td]:min-h-11 [&_td]:py-1';

// What each dish costs, and what it leaves.
export function CostsTab() {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { data, errorKey, refresh } = useCloudRead('/stock/costs', productCostListDtoSchema);
  const error = errorKey && errorText(errorKey);
  const [search, setSearch] = useState('');
  const [view, setView] = useState<CostView>('all');
  // The key changes with the view and the search, so another selection counts as another list to
  // draw. Until there is data the key is falsy.
  const rowsToDraw = useRowsToDraw(data && `${view} ${search}`);
  // A dish without a recipe gets dashes for cost, margin and percentage, as its figures would read
  // like those of a dish that costs nothing. The percentage can be missing even with a recipe. The
  // rows are cut after filtering, so a search also finds dishes that weren't drawn yet. The row
  // key joins product and variant, because one product can have several portions in the list.
  return (
    <ScrollingMain>
      <TopBarPortal slot="actions">
        <BarRefreshButton onRefresh={refresh} />
      </TopBarPortal>
      <div className="flex items-center gap-2 xl:gap-4">
        <h1 className="text-lg font-semibold">{t('stock.tab.costs')}</h1>
        <SearchInput
          label={t('stock.recipe.searchProduct')}
          value={search}
          onChange={setSearch}
          className="w-full max-w-80"
        />
        <Segmented
          label={t('stock.tab.costs')}
          options={COST_VIEWS.map((value) => ({ value, label: t(`stock.costs.view.${value}`) }))}
          value={view}
          onChange={setView}
          className="ml-auto"
        />
      </div>
      {data && <ErrorBox>{error}</ErrorBox>}
      <ListStates
        list={data && filterCostRows(data.rows, search, view)}
        error={error}
        empty={t('stock.costs.empty')}
      >
        {(rows) => (
          <Card className="gap-0 py-0 pt-1">
            <Table className={classes(longTable, COLUMNS)}>
              <thead>
                <tr className="text-left">
                  <th>{t('stock.costs.product')}</th>
                  <th>{t('stock.costs.category')}</th>
                  <th>{t('stock.recipe.portion')}</th>
                  <th className="text-right">{t('stock.costs.price')}</th>
                  <th className="text-right">{t('stock.costs.cost')}</th>
                  <th className="text-right">{t('stock.costs.margin')}</th>
                  <th className="text-right">{t('stock.costs.marginPct')}</th>
                </tr>
              </thead>
              <tbody>
                {rows.slice(0, rowsToDraw).map((row) => (
                  <tr key={`${row.productId} ${row.variantId}`}>
                    <td className="text-lg font-semibold">{row.productName}</td>
                    <td className="text-dim">{row.categoryName}</td>
                    <td>{row.variantName ?? '—'}</td>
                    <td className="text-right">{formatMoney(row.priceKurus)}</td>
                    <td className="text-right">{row.hasRecipe ? formatMoney(row.costKurus) : '—'}</td>
                    <td className={classes('text-right font-semibold', row.marginKurus < 0 && 'text-err')}>
                      {row.hasRecipe ? formatMoney(row.marginKurus) : '—'}
                    </td>
                    <td className="text-right">
                      {row.hasRecipe && row.marginPct !== null ? marginText(row.marginPct) : '—'}
                    </td>
                  </tr>
                ))}
              </tbody>
            </Table>
          </Card>
        )}
      </ListStates>
    </ScrollingMain>
  );
}
