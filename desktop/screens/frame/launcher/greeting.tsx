/*
 * Greets the restaurant by the time of day and tells today's sales below. The hour comes from
 * `launcherClock`, which follows the chosen clock, while the sales are always asked for by the
 * Istanbul date. The sales line takes up its place while loading and also when there is no answer.
 */
import { istanbulToday } from '@core/day-clock';
import { useDayClockChoice } from '@screens/base/day-clock';
import { formatMoney } from '@screens/base/format';
import { launcherClock } from '@screens/base/launcher-clock';
import { useNow } from '@screens/base/use-now';
import { Placeholder } from '@screens/kit/placeholder';
import { reportOverviewSchema } from '@shared/records/reports/overview';
import { useTranslation } from 'react-i18next';
import { useLiveRead } from './use-live-read';

/**
 * Each constant is the first hour of its part of the day, which lasts until the next one begins.
 */
const MORNING_FROM = 5;
const DAY_FROM = 12;
const EVENING_FROM = 18;
const NIGHT_FROM = 23;

export function greetingKey(hour: number) {
  // Night runs across midnight, from 23 to 4, so it needs two comparisons joined by "or". Taking
  // it out first leaves 5 to 22 for the lines below.
  if (hour < MORNING_FROM || hour >= NIGHT_FROM) return 'launcher.greetNight';
  if (hour < DAY_FROM) return 'launcher.greetMorning';
  // Hour 17 is still day and hour 18 is already evening.
  return hour < EVENING_FROM ? 'launcher.greetDay' : 'launcher.greetEvening';
}

export function Greeting({ restaurantName }: { restaurantName: string | null }) {
  const { t, i18n } = useTranslation();
  const { date, time, hour } = launcherClock(useNow(), useDayClockChoice(), i18n.language);
  const greeting = t(greetingKey(hour));
  return (
    <header className="flex flex-col gap-0.5">
      <p className="text-sm text-dim">
        {date} · {time}
      </p>
      <h1 className="text-xl font-semibold">
        {restaurantName ? t('launcher.greetLine', { greeting, name: restaurantName }) : `${greeting}.`}
      </h1>
      <TodaysSales />
    </header>
  );
}

function TodaysSales() {
  const { t } = useTranslation();
  const today = istanbulToday();
  const { data, isLoading } = useLiveRead(
    `/reports/overview?from=${today}&to=${today}`,
    reportOverviewSchema,
  );
  // Checked before the missing data, since while loading there may be none yet and the line would
  // otherwise look empty.
  if (isLoading) return <Placeholder className="my-1 h-3.5 w-60" />;
  // An empty line, so that the tiles below stay where they are.
  if (!data) return <p>&nbsp;</p>;
  const { orderCount, netKurus } = data.current.sales;
  return (
    <p className="text-dim">{t('launcher.todayLine', { count: orderCount, total: formatMoney(netKurus) })}</p>
  );
}
