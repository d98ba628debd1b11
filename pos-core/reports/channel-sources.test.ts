/*
 * Follows report rows through the whole module: sourceCells pairs each channel with its earlier
 * figures, platformRows ranks and scales the result, and shareText words a single share.
 */
import { expect, test } from 'vitest';
import { platformRows, shareText, sourceCells } from './channel-sources';

const sold = (
  channel: 'GETIR' | 'TRENDYOL' | 'MIGROS' | 'FUUDY',
  orderCount: number,
  totalKurus: number,
) => ({
  channel,
  orderCount,
  totalKurus,
});

test('platforms rank by their takings, and all bars share one scale', () => {
  const cells = sourceCells(
    {
      bySource: [
        sold('GETIR', 1, 2500),
        sold('TRENDYOL', 3, 10_000),
        sold('MIGROS', 2, 2500),
        sold('FUUDY', 0, 0),
      ],
      previousBySource: [sold('TRENDYOL', 9, 20_000), sold('GETIR', 0, 0)],
    },
    (channel) => channel.toLowerCase(),
  );
  // The peak is trendyol's 20_000 from the period before, so its present bar is 10_000 / 20_000 =
  // 0.5. Migros and getir tie at 2500, and the two orders of migros put it first. Of 15_000 in all
  // the shares are 67, 17 and 17, which makes 101.
  expect(platformRows(cells)).toMatchObject([
    { label: 'trendyol', sharePercent: 67, avgBasketKurus: 3333, barRatio: 0.5, previousBarRatio: 1 },
    { label: 'migros', sharePercent: 17, previousOrderCount: 0, badge: { direction: 'up', label: null } },
    { label: 'getir', sharePercent: 17, barRatio: 0.125, previousBarRatio: 0 },
  ]);
});

test('without a period before there is no comparison, not one with 0', () => {
  const [cell] = sourceCells({ bySource: [sold('GETIR', 0, 0)], previousBySource: [] }, String);
  expect(cell).toMatchObject({ previousTotalKurus: null, previousOrderCount: null });
  expect(platformRows([cell!])).toEqual([]);
  // An order without takings still makes a row.
  expect(platformRows([{ ...cell!, orderCount: 1 }])).toMatchObject([
    { badge: null, previousBarRatio: null },
  ]);
});

test('a share of nothing is no share', () => {
  expect([shareText(2, 5), shareText(0, 0)]).toEqual(['%40', null]);
});
