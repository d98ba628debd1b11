/*
 * Lets one pick a courier and a day, and replays that day below. The list of couriers is read
 * here; the track itself is read by `TrackReplay`, which gets the courier, a color and the date.
 * Until there is a courier, the page reports loading, an error or an empty list instead.
 */
import { COURIER_COLORS } from '@core/dispatch/dispatch-map';
import type { PeriodSelection } from '@core/reports/periods';
import { rowsOf, useCloudRead } from '@screens/base/cloud-read';
import { useErrorText } from '@screens/base/error-text';
import { useNow } from '@screens/base/use-now';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { NamedOptions } from '@screens/kit/options';
import { PeriodPicker } from '@screens/kit/period/period-picker';
import { ReportState } from '@screens/kit/report-state';
import { Select } from '@screens/kit/select';
import { Toolbar } from '@screens/kit/toolbar';
import { addIsoDays, istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { courierListRowSchema } from '@shared/records/dispatch/couriers';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { DispatchTabs } from '../dispatch-tabs';
import { TrackReplay } from './track-replay';

/**
 * With today at 23 December, the earliest day to pick is 23 November.
 */
const DAYS_BACK = 30;

/**
 * Made once, outside the component, so each render hands over the same schema.
 */
const courierRows = rowsOf(courierListRowSchema);

// The days of all couriers, one at a time.
export default function Track({ onSelectTab }: ScreenProps['dispatchTrack']) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { data: couriers, errorKey } = useCloudRead('/dispatch/couriers', courierRows);
  // Null until someone chooses; the first courier in the list is shown meanwhile.
  const [courierId, setCourierId] = useState<string | null>(null);
  const today = istanbulBusinessDate(useNow());
  // `today` is only the first value. If it changes while the page is open, the chosen day stays
  // and only the picker's limits move.
  const [period, setPeriod] = useState<PeriodSelection>({ mode: 'day', anchor: today });

  // Falls back to 0 when the list isn't there, when nobody is chosen, and when the chosen courier
  // is no longer in it, as `findIndex` then gives -1. An empty list still leaves `courier`
  // undefined. The place also picks the color, starting over when there are more couriers than
  // colors.
  const place = Math.max(0, couriers?.findIndex(({ id }) => id === courierId) ?? 0);
  const courier = couriers?.[place];
  return (
    <>
      <DispatchTabs active="track" onSelectTab={onSelectTab} />
      <main className="flex min-h-0 flex-1 flex-col gap-4 p-4 max-xl:gap-2 max-xl:p-2">
        <Toolbar className="gap-x-4">
          <Select
            size="sm"
            aria-label={t('dispatch.track.courier')}
            value={courier?.id ?? ''}
            disabled={!courier}
            onChange={setCourierId}
            className="w-60"
          >
            <NamedOptions rows={couriers ?? []} />
          </Select>
          <PeriodPicker
            modes={['day']}
            selection={period}
            onChange={setPeriod}
            today={today}
            min={addIsoDays(today, -DAYS_BACK)}
          />
        </Toolbar>
        {courier ? (
          <TrackReplay
            courier={courier}
            color={COURIER_COLORS[place % COURIER_COLORS.length]!}
            date={period.anchor}
          />
        ) : (
          <ReportState
            loading={!couriers && !errorKey}
            error={errorKey && errorText(errorKey)}
            empty={t('dispatch.track.noCouriers')}
          />
        )}
      </main>
    </>
  );
}
