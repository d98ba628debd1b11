import type { TextKey, Translate } from '@core/translate';
import type { PaymentGroup } from '@shared/records/reports/report-groups';
import type { ChannelPayment, ChannelPerf } from '@shared/records/reports/sales-reports';
import { type ComparedFigure, comparedFigure, type Tile, type ValueTone } from './tile';

type ChannelFigure = ComparedFigure & { label: string; valueTone?: ValueTone };

// Every figure of the channel report is recorded, and all its tiles are large.
const tile = ({ label, valueTone = 'plain', ...figure }: ChannelFigure, translate: Translate): Tile => ({
  label,
  ...comparedFigure(figure, translate),
  valueTone,
  lead: true,
});

export function channelPerfTiles(perf: ChannelPerf, previous: ChannelPerf, translate: Translate): Tile[] {
  const compare = (labelKey: TextKey, figure: keyof ChannelPerf, options?: Partial<ChannelFigure>) =>
    tile(
      {
        label: translate(labelKey),
        current: perf[figure],
        previous: previous[figure],
        kind: 'money',
        ...options,
      },
      translate,
    );
  return [
    compare('reports.channel.orderCount', 'orderCount', { kind: 'count' }),
    compare('reports.channel.netRevenue', 'netKurus', { valueTone: 'good' }),
    compare('reports.channel.avgBasket', 'avgBasketKurus'),
    compare('reports.channel.cancelled', 'cancelledKurus', { lowerIsBetter: true, valueTone: 'loss' }),
  ];
}

// Ways to pay that took money in this period or in the one before.
export function channelPaymentTiles(
  payments: readonly ChannelPayment[],
  previousPayments: readonly ChannelPayment[],
  labelOf: (group: PaymentGroup) => string,
  translate: Translate,
): Tile[] {
  // An older cloud sends no previous payments: that is no comparison, not one with 0.
  const previousOf = (group: PaymentGroup) =>
    previousPayments.length === 0
      ? null
      : (previousPayments.find(({ payment }) => payment === group)?.totalKurus ?? 0);
  return payments
    .map(({ payment, totalKurus }) => ({
      label: labelOf(payment),
      current: totalKurus,
      previous: previousOf(payment),
    }))
    .filter(({ current, previous }) => current > 0 || (previous ?? 0) > 0)
    .map(({ label, ...totals }) => ({
      label,
      ...comparedFigure({ ...totals, kind: 'money' }, translate),
      valueTone: 'plain',
    }));
}
