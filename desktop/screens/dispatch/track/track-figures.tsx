/*
 * Shows the day's distance, its span with the minutes it took, and the number of deliveries. The
 * played time isn't among the props, so the memo spares these figures, and the sum over all fixes,
 * while a day plays. That holds as long as the parent passes the same `fixes` and `span` objects.
 */
import { type Fix, trackDistanceKm } from '@core/dispatch/courier-track';
import { formatShortTime } from '@screens/base/format';
import { formatKilometers } from '@screens/maps/format-eta';
import { memo, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

const Line = ({ label, children }: { label: string; children: ReactNode }) => (
  <div className="flex items-baseline justify-between gap-3">
    <dt className="text-sm text-dim">{label}</dt>
    <dd className="font-semibold">{children}</dd>
  </div>
);

type TrackFiguresProps = {
  fixes: readonly Fix[];
  span: { startMs: number; endMs: number };
  deliveryCount: number;
};

export const TrackFigures = memo(function TrackFigures(props: TrackFiguresProps) {
  const {
    fixes,
    span: { startMs, endMs },
    deliveryCount,
  } = props;
  const { t, i18n } = useTranslation();
  const distanceKm = trackDistanceKm(fixes);
  // The formatter is given ISO text here, hence the way from milliseconds through a Date.
  const clock = (ms: number) => formatShortTime(new Date(ms).toISOString(), i18n.language);
  // To the nearest minute: from 15:00 to 15:20 is 1,200,000 ms, which gives 20.
  const minutes = t('dispatch.track.minutes', { count: Math.round((endMs - startMs) / 60_000) });
  return (
    <dl className="flex flex-col gap-1.5 border-b px-4 py-3 max-xl:px-3">
      {/* In Turkish figures, whatever the language. */}
      <Line label={t('dispatch.track.distance')}>{formatKilometers(distanceKm * 1000, 'tr')}</Line>
      <Line label={t('dispatch.track.span')}>{`${clock(startMs)}–${clock(endMs)} · ${minutes}`}</Line>
      <Line label={t('dispatch.track.deliveries')}>{deliveryCount}</Line>
    </dl>
  );
});
