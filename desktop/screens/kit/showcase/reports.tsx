/*
 * Lays out the report pieces of the kit with fixed figures: summary tiles, hourly and daily
 * charts, single figures and the loading, empty and error notices. Two arrays of hourly order
 * counts feed the comparison charts, once as counts and once as revenue, while the daily bars come
 * from a generated series. Reports has no state; it reads only the translation function, which the
 * tiles need for their comparison texts.
 */
import { comparedFigure, type Tile } from '@core/reports/tile';
import { Card } from '@screens/kit/card';
import { BarSeriesChart } from '@screens/kit/charts/bar-series-chart';
import { HourlyCompareChart } from '@screens/kit/charts/hourly-compare-chart';
import { Figure } from '@screens/kit/figures/figure';
import { SummaryTiles } from '@screens/kit/figures/summary-tiles';
import { ReportSection } from '@screens/kit/report-section';
import { ReportState } from '@screens/kit/report-state';
import { useTranslation } from 'react-i18next';

/**
 * One entry for each hour, where the position is the hour: index 13 holds the 16 orders of 13:00.
 * The entries add up to 153.
 */
const ORDERS = [3, 1, 0, 0, 0, 0, 0, 0, 0, 2, 4, 9, 14, 16, 9, 5, 4, 7, 13, 19, 18, 13, 9, 7];
/**
 * The earlier period, matched with ORDERS by position, so it must also have 24 entries. They add
 * up to 132.
 */
const ORDERS_BEFORE = [2, 1, 0, 0, 0, 0, 0, 0, 0, 0, 4, 8, 15, 11, 7, 4, 5, 6, 12, 17, 16, 11, 8, 5];

/**
 * Turns counts into chart points. The hour is padded to two digits, so index 9 becomes "09".
 * Revenue assumes the same 44_535 kurus for each order: 16 orders make 712_560. The totals passed
 * to the revenue charts repeat this factor, so both have to change together.
 */
const hourly = (counts: readonly number[]) =>
  counts.map((orderCount, hour) => ({
    hour: String(hour).padStart(2, '0'),
    orderCount,
    grandTotalKurus: orderCount * 44_535,
  }));

/**
 * Starts from 0, so an empty array gives 0 instead of making reduce throw.
 */
const sum = (counts: readonly number[]) => counts.reduce((total, count) => total + count, 0);

/**
 * Makes uneven but repeatable bars. The product wraps at 41: index 5 gives 35 and index 6 gives 42
 * % 41 = 1. The detail text uses the same value times 240, so 35 reads ₺8400,00. The label counts
 * from 1 while the key counts from 0. The second bar chart takes indexes 1 to 5, with values from
 * 7 to 35.
 */
const DAYS = Array.from({ length: 31 }, (_, index) => ({
  key: String(index),
  label: `${String(index + 1).padStart(2, '0')}.03`,
  value: (index * 7) % 41,
  detail: `₺${((index * 7) % 41) * 240},00`,
}));

export function Reports() {
  const { t } = useTranslation();
  // Builds a tile from two kurus amounts. rest is spread last, so a field given there wins over
  // what comparedFigure returned. The calls cover a rise, a fall, equal amounts and a previous
  // amount of 0, for which no percentage change can be calculated.
  const tile = (label: string, current: number, previous: number, rest: Partial<Tile> = {}): Tile => ({
    label,
    ...comparedFigure({ current, previous, kind: 'money' }, (key, values) => t(key as never, values)),
    ...rest,
  });
  // Written out by hand because there are no amounts to compare. available is false and the note
  // gives the reason, so the dash is not mistaken for a zero debt.
  const unrecorded: Tile = {
    label: 'Toplam Açık Cari Borç',
    value: '—',
    available: false,
    unavailableNote: 'henüz kaydedilmiyor',
    hint: 'Cari hesaplar tutulmuyor',
  };
  // Shared by the count chart and the first revenue chart, so both describe the same orders. The
  // second revenue chart gets empty arrays and zero totals to show a period without data.
  const [now, before] = [hourly(ORDERS), hourly(ORDERS_BEFORE)];
  return (
    <>
      <ReportSection title="Sipariş & Ciro">
        <SummaryTiles
          tiles={[
            tile('Toplam Ciro (Net)', 6_591_250, 5_874_500, {
              lead: true,
              valueTone: 'good',
              sub: 'İndirimler: −₺2.513,00',
            }),
            tile('Sepet Ortalaması', 44_535, 44_843, { lead: true }),
          ]}
        />
        <SummaryTiles
          tiles={[
            tile('Self-Servis', 386_250, 386_250, { sub: '17 sipariş' }),
            tile('Masa Siparişleri', 2_214_000, 0, { sub: '41 sipariş' }),
            tile('Toplam Gider', 217_500, 209_000, { valueTone: 'warn' }),
            unrecorded,
            tile('İptal Edilen Tutar', 118_500, 96_000, { valueTone: 'loss' }),
          ]}
        />
      </ReportSection>
      <ReportSection title="Performans Karşılaştırması">
        <Card className="p-4">
          <HourlyCompareChart
            title="Sipariş Adedi"
            unitLabel="Saatlik, Adet"
            metric="orders"
            current={now}
            previous={before}
            currentTotal={sum(ORDERS)}
            previousTotal={sum(ORDERS_BEFORE)}
          />
        </Card>
        <div className="grid grid-cols-2 gap-2">
          <Card className="p-3">
            <HourlyCompareChart
              title="Ciro"
              unitLabel="Saatlik, ₺"
              metric="revenue"
              current={now}
              previous={before}
              currentTotal={sum(ORDERS) * 44_535}
              previousTotal={sum(ORDERS_BEFORE) * 44_535}
            />
          </Card>
          <Card className="p-3">
            <HourlyCompareChart
              title="Ciro"
              unitLabel="Saatlik, ₺"
              metric="revenue"
              current={[]}
              previous={[]}
              currentTotal={0}
              previousTotal={0}
            />
          </Card>
        </div>
        <Card className="p-4">
          <BarSeriesChart
            title="Adana Dürüm"
            unitLabel="Gün gün, adet"
            seriesLabel="Adet"
            cells={DAYS}
            labelEvery={3}
            emptyText="Bu aralıkta satış yok"
          />
        </Card>
        <Card className="p-4">
          <BarSeriesChart
            title="Cevapsız aramalar"
            unitLabel="arama"
            tone="compare"
            cells={DAYS.slice(1, 6)}
            emptyText="Arama yok"
            showsValues
          />
        </Card>
      </ReportSection>
      <Card className="flex-row py-3">
        <Figure label="Kâr marjı" foot="geçen ay %58">
          %62
        </Figure>
        <Figure label="Nakit ciro" foot="ciro içinde %27">
          ₺422.880,00
        </Figure>
        <Figure label="Ödenmemiş" foot={<span className="text-warn">6 kayıt · 1 vadesi geçmiş</span>}>
          ₺51.375,75
        </Figure>
      </Card>
      <ReportState loading />
      <ReportState loading={false} empty="Bu dönemde teslimat yok" />
      <ReportState loading={false} error="Genel özet servisi şu an yanıt vermiyor" />
    </>
  );
}
