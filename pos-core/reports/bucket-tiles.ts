/*
 * Turns two windows of the overview, the current and the previous one, into tiles that compare
 * their sales. Both windows are first brought into the same fixed order of groups, with zeros
 * where a group has no row. A tile's earlier amount can therefore be found by its position alone.
 */
import type { Translate } from '@core/translate';
import type { OverviewBucket, OverviewWindow } from '@shared/records/reports/overview';
import type { ChannelGroup, PaymentGroup } from '@shared/records/reports/report-groups';
import { type Tile, tile } from './tile';

// The overview's sales by channel and by payment: a tile for each group, also for one without sales.

const CHANNEL_TILE_ORDER = ['TABLE', 'SELF_SERVICE', 'PLATFORM', 'PHONE'] as const;
// Open accounts (CARI) count among the others.
const PAYMENT_TILE_ORDER = ['CASH', 'CARD', 'ONLINE', 'MEAL_CARD', 'OTHER'] as const;

/**
 * The exact key is kept as a type instead of widening to string, so the translator can check it.
 */
const channelLabelKey = (group: ChannelGroup) => `reports.genel.channel.${group}` as const;
const paymentLabelKey = (group: (typeof PAYMENT_TILE_ORDER)[number]) =>
  `reports.genel.payment.${group}` as const;

/**
 * A missing bucket adds 0, so a group without a row still gets numbers.
 */
const sumBuckets = (buckets: readonly (OverviewBucket | undefined)[]): OverviewBucket => ({
  orderCount: buckets.reduce((sum, bucket) => sum + (bucket?.orderCount ?? 0), 0),
  totalKurus: buckets.reduce((sum, bucket) => sum + (bucket?.totalKurus ?? 0), 0),
});

/**
 * The result always has one entry for each channel in the list, in that order, whatever order the
 * rows came in.
 */
const orderedChannels = (window: OverviewWindow) =>
  CHANNEL_TILE_ORDER.map((key) => ({
    key,
    ...sumBuckets([window.channels.find(({ channel }) => channel === key)]),
  }));

function orderedPayments(window: OverviewWindow) {
  const rowOf = (group: PaymentGroup) => window.payments.find(({ payment }) => payment === group);
  // Open accounts have no tile of their own: 500 under OTHER and 300 under CARI show as 800.
  // Leaving CARI out here would drop its sales from the tiles.
  return PAYMENT_TILE_ORDER.map((key) => ({
    key,
    ...sumBuckets(key === 'OTHER' ? [rowOf('OTHER'), rowOf('CARI')] : [rowOf(key)]),
  }));
}

export function channelTiles(
  current: OverviewWindow,
  previous: OverviewWindow,
  translate: Translate,
): Tile[] {
  // Safe to read by index, since both lists come from the same order.
  const before = orderedChannels(previous);
  return orderedChannels(current).map(({ key, orderCount, totalKurus }, index) =>
    tile(
      {
        label: translate(channelLabelKey(key)),
        current: totalKurus,
        previous: before[index]!.totalKurus,
        kind: 'money',
        sub: translate('reports.genel.orderCountSub', { count: orderCount }),
      },
      translate,
    ),
  );
}

/**
 * Compares amounts just as the channel tiles do, but without the line that counts orders.
 */
export function paymentTiles(
  current: OverviewWindow,
  previous: OverviewWindow,
  translate: Translate,
): Tile[] {
  const before = orderedPayments(previous);
  return orderedPayments(current).map(({ key, totalKurus }, index) =>
    tile(
      {
        label: translate(paymentLabelKey(key)),
        current: totalKurus,
        previous: before[index]!.totalKurus,
        kind: 'money',
      },
      translate,
    ),
  );
}
