/*
 * Shows where the deliveries of a period went, as summary tiles, a heat map and a ranked list of
 * zones. DeliveryHeat loads the report, and HeatSections holds the zone that was picked in the
 * list and hands it to the map as its focus. HeatMap chooses between a Google map and a tile map,
 * and moves on to the next choice when one reports that it can't be drawn. The legend takes its
 * upper end from the busiest cell of the same report.
 */
import { busiestCount, type HeatZone, topZones } from '@core/reports/delivery-heat';
import { tabEndpoint } from '@core/reports/report-tabs';
import type { Tile } from '@core/reports/tile';
import { formatMoney } from '@screens/base/format';
import { Card } from '@screens/kit/card';
import { classes } from '@screens/kit/classes';
import { SummaryTiles } from '@screens/kit/figures/summary-tiles';
import { ReportSection } from '@screens/kit/report-section';
import { ReportState } from '@screens/kit/report-state';
import { useMapsConfig } from '@screens/maps/maps-config';
import { configTiles, FALLBACK_TILES } from '@screens/maps/tiles';
import type { MapPoint } from '@shared/domain/delivery/distance';
import { deliveryHeatSchema, type DeliveryHeat as Heat } from '@shared/records/reports/people-reports';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { LoadedReport } from '../loaded-report';
import type { ReportTabProps } from '../report-tab-props';
import { useReportData } from '../use-report-data';
import { GoogleHeatMap } from './google-heat-map';
import { TileHeatMap } from './tile-heat-map';

// Where the deliveries of the period went.
export default function DeliveryHeat({ tab, from, to, times, onRange }: ReportTabProps) {
  const { t } = useTranslation();
  const report = useReportData(tabEndpoint(tab, from, to, times), deliveryHeatSchema, onRange);
  // The period counts as empty only if there are neither located nor missing deliveries. With 0
  // located and 7 without coordinates the sum is 7, so the sections still appear and the last tile
  // accounts for the 7.
  return (
    <LoadedReport report={report}>
      {(heat) =>
        heat.totalOrders + heat.missingCoords === 0 ? (
          <ReportState loading={false} empty={t('reports.emptyRange')} />
        ) : (
          <HeatSections heat={heat} />
        )
      }
    </LoadedReport>
  );
}

function HeatSections({ heat }: { heat: Heat }) {
  const { t } = useTranslation();
  // Null until somebody picks a zone, and until then the map keeps the view it has opened with.
  const [chosen, setChosen] = useState<HeatZone | null>(null);
  // Picking a zone renders this again with the same heat, and the ranking is then reused.
  const zones = useMemo(() => topZones(heat), [heat]);
  // A zone without a district is named by its rank, so the third one gets the zone text with n =
  // 3.
  const nameOf = ({ district, rank }: HeatZone) => district ?? t('reports.deliveryHeat.zone', { n: rank });
  // Undefined when there are no zones; the tile below then shows a dash and is marked as not
  // available.
  const [first] = zones;

  // A count of 0 is a real figure here, so these tiles are available whatever the value. The
  // Turkish format groups thousands with a dot: 1234 becomes "1.234".
  const count = (label: string, value: number, hint?: string): Tile => ({
    label,
    value: value.toLocaleString('tr-TR'),
    available: true,
    hint,
    lead: true,
  });
  // The zone tile counts the cells that came with the report, and its hint appears when the report
  // says that they were truncated.
  const tiles: Tile[] = [
    count(t('reports.deliveryHeat.located'), heat.totalOrders),
    count(
      t('reports.deliveryHeat.zones'),
      heat.cells.length,
      heat.truncated ? t('reports.deliveryHeat.truncated') : undefined,
    ),
    {
      label: t('reports.deliveryHeat.top'),
      value: first ? nameOf(first) : '—',
      available: first !== undefined,
      sub: first && t('reports.deliveryHeat.orders', { count: first.orderCount }),
      lead: true,
    },
    count(t('reports.deliveryHeat.missing'), heat.missingCoords, t('reports.deliveryHeat.missingHint')),
  ];

  // The picked zone is a copy, so it is found again by its coordinates; comparing the objects
  // themselves would mark no row. With nothing picked the first comparison is already false, and
  // chosen.lng isn't reached. In small windows the list fills five rows downwards before it starts
  // the second column, which puts ranks 1 to 5 on the left.
  return (
    <>
      <ReportSection title={t('reports.deliveryHeat.section.summary')}>
        <SummaryTiles tiles={tiles} />
      </ReportSection>
      <ReportSection title={t('reports.deliveryHeat.section.map')}>
        <div className="flex flex-col gap-2 xl:h-[max(560px,100dvh-330px)] xl:flex-row xl:gap-4">
          <div
            className={classes(
              'relative h-[max(240px,100dvh-348px)] overflow-clip rounded-card border bg-panel shadow-card xl:h-auto xl:flex-1',
              // A map is drawn on screen for the place that it has on paper.
              'in-[.report-printing]:h-120! in-[.report-printing]:w-278 in-[.report-printing]:flex-none! print:overflow-clip!',
            )}
          >
            <HeatMap heat={heat} focus={chosen} />
            <Legend max={busiestCount(heat.cells)} />
          </div>
          <Card className="gap-0 overflow-clip py-0 xl:w-84">
            <ol
              aria-label={t('reports.deliveryHeat.section.zones')}
              className="grid flex-1 max-xl:grid-flow-col max-xl:grid-cols-2 max-xl:grid-rows-5 xl:auto-rows-fr"
            >
              {zones.map((zone) => (
                <ZoneRow
                  key={zone.rank}
                  zone={zone}
                  name={nameOf(zone)}
                  isChosen={zone.lat === chosen?.lat && zone.lng === chosen.lng}
                  // A new object each time, so that the map comes back to a zone that is chosen again.
                  onChoose={() => setChosen({ ...zone })}
                />
              ))}
            </ol>
          </Card>
        </div>
      </ReportSection>
    </>
  );
}

function HeatMap({ heat, focus }: { heat: Heat; focus: MapPoint | null }) {
  const { t } = useTranslation();
  const config = useMapsConfig();
  // Both flags are only ever set to true, so a kind of map that has failed isn't tried again while
  // this component stays mounted.
  const [isGoogleOff, setGoogleOff] = useState(false);
  const [isImpossible, setImpossible] = useState(false);
  // The hooks stand above these returns, because React needs them to run in the same order on
  // every render.
  if (!config) return <ReportState loading />;
  if (isImpossible) return <ReportState loading={false} empty={t('maps.incomplete')} />;
  const given = { heat, focus, shop: config.shop, label: t('reports.deliveryHeat.mapLabel') };
  const tiles = configTiles(config);
  // Google is used when the config gives no tiles, has a client key and Google hasn't failed yet.
  // Configured tiles therefore win over a key. When Google fails, the flag brings the tile map in
  // its place with the fallback tiles, and when that fails too, the text above takes over.
  return !tiles && config.clientKey && !isGoogleOff ? (
    <GoogleHeatMap {...given} apiKey={config.clientKey} onImpossible={() => setGoogleOff(true)} />
  ) : (
    <TileHeatMap {...given} tiles={tiles ?? FALLBACK_TILES} onImpossible={() => setImpossible(true)} />
  );
}

type ZoneRowProps = { zone: HeatZone; name: string; isChosen: boolean; onChoose: () => void };

/**
 * The pressed state does two jobs: it tells assistive technology which zone is picked, and the
 * aria-pressed classes draw the tint and the bar at the left edge from it.
 */
function ZoneRow({ zone, name, isChosen, onChoose }: ZoneRowProps) {
  const { t } = useTranslation();
  // The negative margin pulls each dividing line up by a pixel, so the first one falls on the
  // clipped edge of the card. From the sixth item on, which is the second column in small windows,
  // a line on the left parts the columns.
  return (
    <li className="-mt-px border-t max-xl:nth-[n+6]:border-l">
      <button
        type="button"
        aria-pressed={isChosen}
        onClick={onChoose}
        className={classes(
          'relative grid h-full min-h-11 w-full grid-cols-[20px_minmax(0,1fr)_auto] content-center items-baseline gap-x-3 px-4 text-left text-xs text-dim max-xl:px-3 xl:min-h-12.5 print:grid!',
          'hover:bg-wash aria-pressed:bg-accent-wash aria-pressed:before:absolute aria-pressed:before:inset-y-0 aria-pressed:before:left-0 aria-pressed:before:w-0.75 aria-pressed:before:bg-accent',
        )}
      >
        <span className="text-right text-sm">{zone.rank}</span>
        <b className="truncate text-lg font-semibold text-ink">{name}</b>
        <span className="text-sm font-semibold text-ink">
          {t('reports.deliveryHeat.orders', { count: zone.orderCount })}
        </span>
        <span className="col-start-2 -mt-0.5">
          {formatMoney(zone.grandTotalKurus)} · %{zone.sharePct.toLocaleString('tr-TR')}
        </span>
      </button>
    </li>
  );
}

/**
 * The class names are written out in full because Tailwind finds them by searching the source
 * text; names put together from a number would get no styles. They also serve as keys, so they
 * must differ.
 */
const HEAT = ['bg-(--heat-1)', 'bg-(--heat-2)', 'bg-(--heat-3)', 'bg-(--heat-4)', 'bg-(--heat-5)'];

function Legend({ max }: { max: number }) {
  const { t } = useTranslation();
  // Without any counted delivery there is no upper end for the scale.
  if (max === 0) return null;
  // The scale runs from 1 to the busiest cell, so a maximum of 12 reads "1", the five colours,
  // "12". As an image with a label it is announced as one thing instead of loose numbers.
  return (
    <div
      role="img"
      aria-label={t('reports.deliveryHeat.legend')}
      className="absolute bottom-3 left-3 flex items-center gap-2 rounded-control border border-glass-border bg-glass px-3 py-1.5 text-xs font-semibold shadow-card max-xl:bottom-2 max-xl:left-2"
    >
      1
      <span className="flex h-2 w-30 overflow-clip rounded-full">
        {HEAT.map((color) => (
          <span key={color} className={classes('flex-1', color)} />
        ))}
      </span>
      {max}
      <span className="font-normal text-dim">{t('reports.deliveryHeat.unit')}</span>
    </div>
  );
}
