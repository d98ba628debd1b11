/*
 * Shows today's calls on a launcher tile. The day's log is read live, `lastCallSummary` reduces it
 * to a count and the latest call, and `CallerScene` puts that into words. Without a call to
 * summarise, the tile falls back to its hint, and without any data it shows neither.
 */
import { istanbulToday } from '@core/day-clock';
import { rowsOf } from '@screens/base/cloud-read';
import { callerPhoneText } from '@screens/base/format';
import { useNow } from '@screens/base/use-now';
import { LaunchTile } from '@screens/kit/launch-tile';
import { type CallLogRow, callLogRowSchema } from '@shared/domain/calls/calls';
import { normalizeTurkishPhone } from '@shared/domain/text/turkish-phone';
import { Phone } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { lastCallSummary } from './live-summaries';
import { Scene } from './scene';
import { useLiveRead } from './use-live-read';

/**
 * Created once outside the component, so each render passes the same reader to `useLiveRead`.
 */
const callLog = rowsOf(callLogRowSchema);

type CallsTileProps = { isOpen: boolean; onClick: () => void };

export function CallsTile({ isOpen, onClick }: CallsTileProps) {
  const { t } = useTranslation();
  // Taken anew at each render and used for both ends of the range, so the path moves on to the new
  // day once midnight has passed in Istanbul.
  const today = istanbulToday();
  const { data, isLoading } = useLiveRead(`/calls?from=${today}&to=${today}`, callLog);
  const now = useNow();
  const lastCall = data && lastCallSummary(data, now);
  return (
    <LaunchTile
      tag={t(isOpen ? 'launcher.tagCaller' : 'launcher.tagOff')}
      title={t('launcher.callerId')}
      icon={Phone}
      disabled={!isOpen}
      loading={isLoading}
      hint={data && t('launcher.noCalls')}
      scene={lastCall && <CallerScene {...lastCall} />}
      onClick={onClick}
    />
  );
}

/**
 * The props are whatever `lastCallSummary` returns when it is not null, so a change to its result
 * shows up here as a type error.
 */
function CallerScene({ count, last, minutesAgo }: NonNullable<ReturnType<typeof lastCallSummary>>) {
  const { t } = useTranslation();
  // A number that cannot be formatted is shown as it was recorded.
  const phone = callerPhoneText(normalizeTurkishPhone(last.phone)) ?? last.phone;
  const outcomeKey = callOutcomeKey(last);
  // With a known customer the name is the headline and the phone moves down here. Without one the
  // phone is already the headline, so the first entry is falsy and gets filtered out before
  // joining, as does a missing outcome.
  const details = [
    last.customerName && phone,
    t('launcher.minutesAgo', { count: minutesAgo }),
    outcomeKey && t(outcomeKey),
  ];
  return (
    <Scene summary={t('launcher.liveCalls', { count })}>
      <span className="flex h-full w-full flex-col justify-center gap-1">
        <span className="text-xs text-dim">{t('launcher.lastCaller')}</span>
        <span className="text-xl font-semibold wrap-break-word max-xl:text-lg">
          {last.customerName || phone}
        </span>
        <span className="text-sm text-dim">{details.filter(Boolean).join(' · ')}</span>
      </span>
    </Scene>
  );
}

// An order counts for more than how the call itself ended.
function callOutcomeKey({ resultedInOrderId, outcome }: CallLogRow) {
  // Has to come first: a call marked `MISSED` that still led to an order reads as ordered.
  if (resultedInOrderId) return 'launcher.callOrdered';
  if (outcome === 'MISSED') return 'launcher.callMissed';
  // Any other outcome counts as answered. An empty one is passed on as it is, and the caller then
  // leaves that detail out.
  return outcome && 'launcher.callAnswered';
}
