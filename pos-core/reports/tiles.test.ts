import type { Translate } from '@core/translate';
import type { OverviewWindow } from '@shared/records/reports/overview';
import { describe, expect, test } from 'vitest';
import { channelTiles, paymentTiles } from './bucket-tiles';
import { channelPaymentTiles, channelPerfTiles } from './channel-tiles';
import { cancellationTiles, operationalTiles, salesTiles } from './overview-tiles';
import { openAdisyonTiles, tableSummaryTiles, unrecordedTableTiles } from './table-tiles';

// "key" or "key(name=value)".
const translate: Translate = (key, values) =>
  values ? `${key}(${Object.entries(values).map((entry) => entry.join('='))})` : key;

/**
 * The sales agree with each other: 120,750 less 750 is 120,000, and 12 orders make that 10,000
 * each. A change replaces a whole section, so a partial sales object would not be filled up from
 * here.
 */
const aWindow = (changes: Partial<OverviewWindow> = {}): OverviewWindow => ({
  range: { from: '2025-03-03', to: '2025-03-03' },
  sales: {
    orderCount: 12,
    grossKurus: 120_750,
    discountKurus: 750,
    netKurus: 120_000,
    avgBasketKurus: 10_000,
  },
  cancellations: { platformCount: 2, platformKurus: 20_000, totalCount: 3, totalKurus: 30_000 },
  channels: [{ channel: 'PHONE', orderCount: 12, totalKurus: 120_000 }],
  payments: [
    { payment: 'OTHER', orderCount: 1, totalKurus: 300 },
    { payment: 'CARI', orderCount: 2, totalKurus: 200 },
  ],
  operational: { giveawayKurus: 1000, wasteKurus: 500, staffMealKurus: 0, totalKurus: 1500 },
  ...changes,
});

/**
 * Only sales, channels and payments are emptied; cancellations and operational costs keep the
 * sample figures.
 */
const emptyDay = aWindow({
  sales: { orderCount: 0, grossKurus: 0, discountKurus: 0, netKurus: 0, avgBasketKurus: 0 },
  channels: [],
  payments: [],
});

describe('the overview', () => {
  test('shows sales beside those of the period before', () => {
    const [orders, , net] = salesTiles(aWindow(), emptyDay, translate);
    // The period before had 0 orders, so the badge points up but has no percentage, as there is
    // nothing to divide by. That 0 still counts as a known figure and is shown and read out.
    expect(orders).toEqual({
      label: 'reports.genel.metric.orderCount',
      value: '12',
      available: true,
      badge: { direction: 'up', tone: 'up', label: null },
      previous: '0',
      previousAria: 'reports.kpi.prevPeriod(value=0)',
      sub: null,
      valueTone: 'plain',
      lead: true,
    });
    expect(net).toMatchObject({
      value: '₺1.200,00',
      valueTone: 'good',
      sub: 'reports.genel.sub.netDiscount(amount=₺7,50)',
    });
    // The windows trade places here. Net sales of 0 are a real figure and appear as money, and the
    // line below changes its text because there was no discount.
    expect(salesTiles(emptyDay, aWindow(), translate)[2]).toMatchObject({
      value: '₺0,00',
      sub: 'reports.genel.sub.netNoDiscount',
    });
  });

  test('never shows refunds and open accounts, which nobody records, as 0', () => {
    const [count, amount, ...unrecorded] = cancellationTiles(aWindow(), aWindow(), translate);
    // The two values come from the platform figures, 2 and 20,000 kuruş, not from the totals of 3
    // and 30,000.
    expect([count?.value, amount?.value]).toEqual(['2', '₺200,00']);
    expect(unrecorded).toHaveLength(4);
    for (const tile of unrecorded) {
      expect(tile).toMatchObject({ value: '—', available: false });
      expect(tile.unavailableNote).toBe('reports.genel.unavailableNote');
      // For a null figure tile() returns before it compares anything, so the badge key is absent,
      // not merely null.
      expect(tile).not.toHaveProperty('badge');
    }
  });

  test('has a tile for every channel and way to pay; open accounts count among the others', () => {
    const channels = channelTiles(aWindow(), emptyDay, translate);
    // The window holds a phone entry only; the other channels still get their tile, at zero.
    expect(channels.map(({ value }) => value)).toEqual(['₺0,00', '₺0,00', '₺0,00', '₺1.200,00']);
    expect(channels[3]?.sub).toBe('reports.genel.orderCountSub(count=12)');
    const payments = paymentTiles(aWindow(), emptyDay, translate);
    // The last tile adds both recorded payments: 300 for OTHER and 200 for CARI make 500 kuruş, or
    // ₺5,00.
    expect(payments.map(({ value }) => value)).toEqual(['₺0,00', '₺0,00', '₺0,00', '₺0,00', '₺5,00']);
  });

  test('knows operational costs of whole days only', () => {
    const [giveaway, waste] = operationalTiles(aWindow(), aWindow(), translate, undefined);
    expect([giveaway?.value, waste?.value]).toEqual(['₺10,00', '₺5,00']);
    // The same costs are passed in, yet with 'clock' each tile turns unavailable, and both the
    // note and the hint switch to the clock texts.
    for (const tile of operationalTiles(aWindow(), aWindow(), translate, 'clock')) {
      expect(tile).toMatchObject({
        value: '—',
        available: false,
        unavailableNote: 'reports.genel.clockUnavailableNote',
        hint: 'reports.genel.hint.operationalClock',
      });
    }
  });
});

describe('the channel report', () => {
  test('takes fewer cancellations for good news', () => {
    const perf = { orderCount: 10, netKurus: 100_000, avgBasketKurus: 10_000, cancelledKurus: 500 };
    const tiles = channelPerfTiles(perf, { ...perf, cancelledKurus: 1000 }, translate);
    expect(tiles.map(({ value }) => value)).toEqual(['10', '₺1.000,00', '₺100,00', '₺5,00']);
    // Cancelled money fell from 1000 to 500, so the direction is down by half while the tone is
    // the good one.
    expect(tiles[3]?.badge).toEqual({ direction: 'down', tone: 'up', label: '-50,0%' });
  });

  test('lists payments that took money now or before', () => {
    const payments = [
      { payment: 'CARD', totalKurus: 0 },
      { payment: 'CASH', totalKurus: 500 },
      { payment: 'ONLINE', totalKurus: 0 },
    ] as const;
    // Labels pass through unchanged, so each row can be told by its payment name.
    const tilesAfter = (previous: Parameters<typeof channelPaymentTiles>[1]) =>
      channelPaymentTiles(payments, previous, (group) => group, translate).map((tile) => [
        tile.label,
        tile.previous,
        tile.badge?.direction,
      ]);
    // CARD took nothing now but 100 before, so it stays. CASH is missing from a previous list that
    // has entries and counts as 0 there. ONLINE has no money on either side and is left out.
    expect(tilesAfter([{ payment: 'CARD', totalKurus: 100 }])).toEqual([
      ['CARD', '₺1,00', 'down'],
      ['CASH', '₺0,00', 'up'],
    ]);
    // An empty previous list means no period to compare with: CARD loses its reason to appear, and
    // CASH has neither a previous figure nor a badge.
    expect(tilesAfter([])).toEqual([['CASH', null, undefined]]);
  });
});

test('the table report says how long guests stay, if any bill was closed', () => {
  const totals = {
    orderCount: 3,
    netKurus: 90_000,
    avgBasketKurus: 30_000,
    avgMinutes: 42,
    cancelledCount: 0,
    cancelledKurus: 0,
    removedItemQty: 0,
    discountKurus: 0,
  };
  const tiles = tableSummaryTiles(totals, translate);
  expect(tiles.map(({ value }) => value)).toEqual(['3', '₺900,00', '₺300,00', '42 reports.masa.minuteUnit']);
  // The table report passes no previous record, so no tile may carry a comparison.
  expect(tiles.every(({ badge }) => badge === null)).toBe(true);
  // Without an average the unit must vanish too, leaving the bare dash and the table report's own
  // note in place of the general one.
  expect(tableSummaryTiles({ ...totals, avgMinutes: null }, translate)[3]).toMatchObject({
    value: '—',
    available: false,
    unavailableNote: 'reports.masa.noAvgMinutesNote',
  });
  expect(
    openAdisyonTiles({ orderCount: 2, runningKurus: 45_050 }, translate).map(({ value }) => value),
  ).toEqual(['2', '₺450,50']);
  expect(unrecordedTableTiles(translate).every(({ available }) => !available)).toBe(true);
});
