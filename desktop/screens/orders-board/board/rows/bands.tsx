/*
 * Draws the open orders as one table per band, mixing this restaurant's orders with those of the
 * account's others. Bands merges and groups the rows, shares a limited number of drawn rows among
 * the bands in their fixed order, and looks up for each row what it can't know itself: sign,
 * courier name and whether it is busy. OrderBand adds the frame, the full count and the column
 * heads.
 */
import { type Band, groupByBand, OPEN_BANDS } from '@core/board/bands';
import { type BranchScope, mergeWithBranches, scopeWithoutLocal } from '@core/board/branches';
import { orderSignName } from '@core/board/sign-names';
import { useRestaurantName } from '@screens/base/restaurant-name';
import { Badge } from '@screens/kit/badge';
import { Rows } from '@screens/kit/rows';
import type { LocalOrder } from '@shared/device/local-order';
import { memo, type ReactNode, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import type { OpenDialog } from '../board-dialog';
import type { OrderActions } from '../orders/order-actions';
import { OrderRow } from './order-row';

/**
 * Eleven tracks in both widths, matching the eleven heads in Head and the eleven cells of OrderRow
 * in number and order; a change to one needs the others. Tailwind finds class names by scanning
 * the source, so they have to stand here in full.
 */
const COLUMNS =
  'grid-cols-[32px_minmax(0,1fr)_minmax(0,1.5fr)_55px_50px_80px_20px_60px_95px_169px_68px] xl:grid-cols-[48px_minmax(0,1.2fr)_minmax(0,2.05fr)_minmax(0,.82fr)_60px_96px_minmax(0,.85fr)_70px_116px_204px_76px]';

type BandsProps = {
  local: readonly LocalOrder[];
  // Of the account's other restaurants.
  branch: { rows: readonly LocalOrder[]; scope: BranchScope };
  courierNames: ReadonlyMap<string, string>;
  // Of all bands together.
  rowsToDraw: number;
  isBusy: (orderId: string) => boolean;
  actions: OrderActions;
  onOpen: OpenDialog;
};

// The open orders of the day, by what has to happen next.
export const Bands = memo(function Bands(props: BandsProps) {
  // What isn't taken out here, now `actions` and `onOpen`, goes to every row unchanged. A prop
  // added to BandsProps ends up there too unless it is named in this line.
  const { local, branch, courierNames, rowsToDraw, isBusy, ...common } = props;
  const restaurantName = useRestaurantName() ?? '';
  // Depends on `branch.rows` rather than `branch`: a refresh brings a new scope each time but
  // keeps unchanged rows, and then nothing needs grouping again.
  const bands = useMemo(
    () => groupByBand(mergeWithBranches(local, branch.rows), ({ order }) => order),
    [local, branch.rows],
  );
  const scope = useMemo(() => scopeWithoutLocal(branch.scope, local), [branch.scope, local]);

  let drawn = 0;
  return OPEN_BANDS.map((band) => {
    // With 30 rows to draw and bands of 12, 25 and 8 orders, 12, 18 and 0 are drawn. The count
    // passed on stays 12, 25 and 8, so the last band shows its 8 and not the text for an empty
    // one.
    const rows = bands[band].slice(0, rowsToDraw - drawn);
    drawn += rows.length;
    return (
      <OrderBand key={band} band={band} count={bands[band].length}>
        {rows.map((row) => (
          <OrderRow
            key={row.order.id}
            row={row}
            sign={orderSignName(row.order, scope.get(row.order.id)?.name ?? restaurantName)}
            courierName={courierNames.get(row.order.courierId ?? '') ?? null}
            isBusy={isBusy(row.order.id)}
            {...common}
          />
        ))}
      </OrderBand>
    );
  });
});

function OrderBand({ band, count, children }: { band: Band; count: number; children: ReactNode }) {
  const { t } = useTranslation();
  const title = t(`home.bands.${band}`);
  return (
    <section className="shrink-0 overflow-clip rounded-card border bg-panel shadow-card">
      <h2 className="flex items-center gap-2.5 px-3 pt-2.5 pb-0.5 text-lg font-semibold xl:px-4 xl:pt-3 xl:pb-1">
        {title}
        <Badge>{count}</Badge>
      </h2>
      <Rows label={title} columns={COLUMNS} head={<Head />}>
        {count > 0 ? (
          children
        ) : (
          <li className="border-t py-4 text-center text-sm text-dim">{t('home.bands.empty')}</li>
        )}
      </Rows>
    </section>
  );
}

/**
 * On narrow screens two heads are made invisible rather than removed, as a missing cell would
 * shift all heads after it by one column.
 */
function Head() {
  const { t } = useTranslation();
  return (
    <>
      <span className="max-xl:invisible">{t('home.table.platform')}</span>
      <span>{t('home.table.customer')}</span>
      <span>{t('home.table.address')}</span>
      <span>{t('home.table.tabela')}</span>
      <span className="whitespace-nowrap">{t('home.table.serviceType')}</span>
      <span className="text-right">{t('home.table.total')}</span>
      <span className="max-xl:invisible">{t('home.table.payment')}</span>
      <span>{t('home.table.time')}</span>
      <span>{t('home.table.status')}</span>
      <span className="text-right">{t('home.table.action')}</span>
      <span className="text-right">{t('home.table.detail')}</span>
    </>
  );
}
