/*
 * Reads one courier's track and shares it out between the map, the player, the figures and the
 * list of deliveries. Fixes, legs and span are derived once for each track, while the playback
 * supplies the time and the chosen delivery, which change far more often. The map and the player
 * get the time itself; the list gets only the count of deliveries made by then. Without a span the
 * layout is hidden and inert, and a report of loading, failure or emptiness lies over it.
 */
import { deliveryLegs, trackFixes, trackSpan } from '@core/dispatch/courier-track';
import { firstLetter } from '@core/name-initials';
import { useCloudRead } from '@screens/base/cloud-read';
import { Hint } from '@screens/kit/hint';
import { ReportState } from '@screens/kit/report-state';
import { useLatest } from '@screens/kit/use-latest';
import { useShopPoint } from '@screens/maps/use-shop-point';
import { courierTrackSchema } from '@shared/records/couriers/courier-tracks';
import type { CourierListRow } from '@shared/records/dispatch/couriers';
import { useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { TrackDeliveries } from './track-deliveries';
import { TrackFigures } from './track-figures';
import { TrackMap } from './track-map';
import { TrackPlayer } from './track-player';
import { usePlayback } from './use-playback';

type TrackReplayProps = {
  courier: Pick<CourierListRow, 'id' | 'name'>;
  // On the map.
  color: string;
  // "2026-12-22", by the calendar.
  date: string;
};

/**
 * One object for all renders, so that the memoized figures don't see a new span each time while
 * there is none.
 */
const NOWHEN = { startMs: 0, endMs: 0 };

// A courier's day on the map: where the courier drove, when each order arrived, and where the way left its plan. Fills the
// height that it is given.
export function TrackReplay({ courier: { id, name }, color, date }: TrackReplayProps) {
  const { t } = useTranslation();
  const shop = useShopPoint();
  // Also the key of the playback: another courier or another date changes it and puts the player
  // back at rest.
  const path = `/dispatch/couriers/${encodeURIComponent(id)}/track?date=${date}`;
  // A day that still goes on is read anew whenever it is opened, and doesn't change while it is looked at.
  const { data: track, errorKey, isLoading } = useCloudRead(path, courierTrackSchema, { forgets: true });
  // The derived values keep their identity until the track changes. The map's effects and the
  // memoized children depend on that, since this component renders with every played frame.
  const fixes = useMemo(() => trackFixes(track?.points ?? []), [track]);
  const deliveries = useMemo(() => track?.deliveries ?? [], [track]);
  const legs = useMemo(() => deliveryLegs(fixes, deliveries), [fixes, deliveries]);
  const span = useMemo(() => trackSpan(fixes), [fixes]);
  const playback = usePlayback(path, span ?? NOWHEN);
  // The playback is a new object on each render. Through the ref, `choose` stays one function, so
  // the list's memo holds, yet it calls the newest playback and doesn't write back an older state.
  const latest = useLatest(playback);
  const choose = useCallback(
    (orderId: string, deliveredMs: number) => latest.current.choose(orderId, deliveredMs),
    [latest],
  );

  // It stays while other days load: each new one may cost money.
  const [hasMap, setHasMap] = useState(false);
  // Set while rendering, so React renders again at once, before the children. The check of
  // `hasMap` keeps that from going on forever.
  if (span && !hasMap) setHasMap(true);

  const { timeMs, selectedId } = playback;
  // The very moment of delivery counts as done: with deliveries at 12:10 and 12:18, a time of
  // 12:10 gives 1. Rows and pins compare their index with this count, so the deliveries have to be
  // in order of time.
  const doneCount = deliveries.filter(({ deliveredAt }) => Date.parse(deliveredAt) <= timeMs).length;
  const initial = firstLetter(name);
  return (
    <div className="relative min-h-0 flex-1">
      <div
        inert={!span}
        className="grid h-full inert:opacity-0 grid-cols-[minmax(0,1fr)_360px] gap-4 max-xl:grid-cols-[minmax(0,1fr)_300px] max-xl:gap-2"
      >
        <section className="flex min-h-0 flex-col overflow-clip rounded-card border bg-panel shadow-card">
          <div className="relative min-h-0 flex-1">
            {hasMap && (
              <TrackMap
                picture={{
                  fixes,
                  deliveries,
                  legs,
                  shop,
                  courier: { initial, color },
                  timeMs,
                  doneCount,
                  selectedId,
                }}
              />
            )}
          </div>
          <TrackPlayer playback={playback} span={span ?? NOWHEN} />
        </section>
        <section className="flex min-h-0 flex-col overflow-clip rounded-card border bg-panel shadow-card">
          <TrackFigures fixes={fixes} span={span ?? NOWHEN} deliveryCount={deliveries.length} />
          <TrackDeliveries
            deliveries={deliveries}
            legs={legs}
            doneCount={doneCount}
            selectedId={selectedId}
            onChoose={choose}
          />
          {track?.truncated && <Hint className="border-t p-4">{t('dispatch.track.truncated')}</Hint>}
        </section>
      </div>
      {!span && (
        <div className="absolute inset-0">
          <ReportState
            loading={isLoading}
            error={errorKey && t('dispatch.track.failed')}
            empty={t('dispatch.track.empty')}
          />
        </div>
      )}
    </div>
  );
}
