/*
 * Shows a dot and a text for a courier's last known position, where only a fresh position gets the
 * `ok` tone.
 */
import { pingFreshness, secondsSince } from '@core/dispatch/dispatch-rules';
import { StatusDot } from '@screens/kit/status-dot';
import type { DispatchCourierPing } from '@shared/records/dispatch/dispatch-board';
import { useTranslation } from 'react-i18next';

const MINUTE_S = 60;

// How long ago a courier's phone told where it is.
export function LastSeen({ ping, now }: { ping: DispatchCourierPing | null; now: number }) {
  const { t } = useTranslation();
  // Without a position this is 0, but then the text about a missing fix is shown instead.
  const seconds = secondsSince(ping?.recordedAt ?? null, now) ?? 0;
  // Whole minutes from 60 seconds on: 59 stays in seconds, 119 is still 1 minute.
  const ago =
    seconds < MINUTE_S
      ? t('dispatch.courier.lastSeenSec', { count: seconds })
      : t('dispatch.courier.lastSeenMin', { count: Math.floor(seconds / MINUTE_S) });
  return (
    <span className="flex shrink-0 items-center gap-1.5 text-xs">
      <StatusDot tone={pingFreshness(ping, now) === 'fresh' ? 'ok' : 'neutral'} className="size-2" />
      {ping ? ago : t('dispatch.courier.noFix')}
    </span>
  );
}
