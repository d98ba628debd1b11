/*
 * Lays out a Z report as five titled sections, each fed its own slice of the report. Sales builds
 * tiles and a summed table by itself. The other four turn their records into MoneyRow objects and
 * hand them to MoneySection, which puts a single MoneyTable in a card. Channels, payments and
 * couriers vanish with their heading when they have no rows, while sales and cancellations are
 * drawn even at zero. Amounts are passed on in kurus.
 */
import { paymentDetailLabel } from '@core/orders/payment-labels';
import { type Tile, tile } from '@core/reports/tile';
import { Card } from '@screens/kit/card';
import { SummaryTiles } from '@screens/kit/figures/summary-tiles';
import { ReportSection } from '@screens/kit/report-section';
import type { ZReport } from '@shared/records/reports/z-report';
import { useTranslation } from 'react-i18next';
import { type MoneyRow, MoneyTable } from './money-table';

// Reads like the printed slip: down the first column, then down the second.
export const ZSections = ({ report }: { report: ZReport }) => (
  <div className="gap-4 xl:columns-2 *:mb-3 *:break-inside-avoid xl:*:mb-4">
    <Sales totals={report.totals} />
    <Channels rows={report.byChannel} />
    <Payments rows={report.byPayment} />
    <Cancellations cancellations={report.cancellations} />
    <Couriers rows={report.couriers} />
  </div>
);

/**
 * The tiles give the figures to see first, and the table under them shows how the net comes about.
 */
function Sales({ totals }: { totals: ZReport['totals'] }) {
  const { t } = useTranslation();
  const { deliveryFeeKurus, surchargeKurus } = totals;
  // Spread into all three tiles. The totals hold no earlier figure to compare with, so previous is
  // null.
  const lead = { previous: null, lead: true };
  const tiles: Tile[] = [
    tile({ ...lead, label: t('reports.z.orderCount'), current: totals.orderCount, kind: 'count' }, t),
    tile(
      { ...lead, label: t('reports.z.net'), current: totals.netKurus, kind: 'money', valueTone: 'good' },
      t,
    ),
    tile({ ...lead, label: t('reports.z.cash'), current: totals.cashKurus, kind: 'money' }, t),
  ];
  // The order here is the order on screen, as the filter below only drops rows. A row marked
  // isPart goes when its amount is not above zero, while gross, discount and net stay. With gross
  // 50000, fee 0, surcharge 1500 and discount 2000, the table gets gross 50000, surcharge 1500,
  // discount -2000 and net.
  const rows: MoneyRow[] = [
    { key: 'gross', label: t('reports.z.gross'), amountKurus: totals.grossKurus },
    { key: 'fee', label: t('reports.z.deliveryFee'), amountKurus: deliveryFeeKurus, isPart: true },
    { key: 'surcharge', label: t('reports.z.surcharge'), amountKurus: surchargeKurus, isPart: true },
    // Without a discount it is 0, not −0.
    { key: 'discount', label: t('reports.z.discount'), amountKurus: -totals.discountKurus || 0 },
    { key: 'net', label: t('reports.z.net'), amountKurus: totals.netKurus },
  ];
  return (
    <ReportSection title={t('reports.z.section.sales')}>
      <SummaryTiles tiles={tiles} columns="grid-cols-[2fr_repeat(2,minmax(max-content,3fr))]">
        <MoneyTable
          head={t('reports.z.section.sales')}
          rows={rows.filter(({ isPart, amountKurus }) => !isPart || amountKurus > 0)}
          hasSum
        />
      </SummaryTiles>
    </ReportSection>
  );
}

function Channels({ rows }: { rows: ZReport['byChannel'] }) {
  const { t } = useTranslation();
  // The return has to come after useTranslation, because React needs the same hooks to run on each
  // render, with or without rows.
  if (rows.length === 0) return null;
  return (
    <MoneySection
      title={t('reports.z.section.channels')}
      head={t('reports.z.channel')}
      rows={rows.map(({ channel, orderCount, totalKurus }) => ({
        key: channel,
        label: t(`channel.${channel}`),
        count: orderCount,
        amountKurus: totalKurus,
      }))}
    />
  );
}

/**
 * One method can fill several rows that differ in card brand or label, so the key joins all three
 * parts. A null or undefined part joins as empty text, which gives a key such as CASH||.
 */
function Payments({ rows }: { rows: ZReport['byPayment'] }) {
  const { t } = useTranslation();
  if (rows.length === 0) return null;
  return (
    <MoneySection
      title={t('reports.z.section.payments')}
      head={t('reports.z.payment')}
      rows={rows.map(({ method, mealCardBrand, paymentLabel, orderCount, totalKurus }) => ({
        key: [method, mealCardBrand, paymentLabel].join('|'),
        label: paymentDetailLabel(t, method, mealCardBrand, paymentLabel),
        count: orderCount,
        amountKurus: totalKurus,
      }))}
    />
  );
}

/**
 * A single row made from the two totals. It has no early return, so a day without cancellations
 * still shows its zero.
 */
function Cancellations({ cancellations: { count, totalKurus } }: Pick<ZReport, 'cancellations'>) {
  const { t } = useTranslation();
  const title = t('reports.z.section.cancellations');
  const row = { key: 'cancelled', label: t('reports.z.cancelled'), count, amountKurus: totalKurus };
  return <MoneySection title={title} head={title} rows={[row]} />;
}

/**
 * Keyed by courierId, since two couriers may share a name. The cash of each row goes in extraKurus
 * and needs extraHead to name its column.
 */
function Couriers({ rows }: { rows: ZReport['couriers'] }) {
  const { t } = useTranslation();
  if (rows.length === 0) return null;
  return (
    <MoneySection
      title={t('reports.z.section.couriers')}
      head={t('reports.z.courier')}
      extraHead={t('reports.z.courierCash')}
      rows={rows.map(({ courierId, name, orderCount, totalKurus, cashKurus }) => ({
        key: courierId,
        label: name,
        count: orderCount,
        amountKurus: totalKurus,
        extraKurus: cashKurus,
      }))}
    />
  );
}

type MoneySectionProps = { title: string; head: string; rows: readonly MoneyRow[]; extraHead?: string };

/**
 * Takes the title for the heading and passes the rest on to the table. The props have no hasSum,
 * so tables drawn through here do not ask for a sum.
 */
const MoneySection = ({ title, ...table }: MoneySectionProps) => (
  <ReportSection title={title}>
    <Card className="gap-0 overflow-clip py-0">
      <MoneyTable {...table} />
    </Card>
  </ReportSection>
);
