import { istanbulToday } from '@core/day-clock';
import {
  guestCount,
  RESERVATION_TABS,
  type ReservationTab,
  reservationsOfTab,
} from '@core/reservations/day-list';
import { useCloudRead } from '@screens/base/cloud-read';
import { useErrorText } from '@screens/base/error-text';
import { useNow } from '@screens/base/use-now';
import { Button } from '@screens/kit/button';
import { Card } from '@screens/kit/card';
import { IconButton } from '@screens/kit/icon-button';
import { ListStates } from '@screens/kit/list-states';
import { PeriodPicker } from '@screens/kit/period/period-picker';
import { Toast } from '@screens/kit/toast';
import { BarTabs } from '@screens/kit/top-bar/bar-tabs';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import type { ReservationDto, ReservationStatusInput } from '@shared/domain/reservations/reservation';
import { addIsoDays } from '@shared/domain/time/istanbul';
import { tablesBoardSchema } from '@shared/records/tables/tables-board';
import { Plus } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { OpenReservationDialog, type ReservationDialog } from './open-reservation-dialog';
import { ReservationList } from './reservation-list';
import { moveReservation } from './reservation-requests';
import { useReservationDay } from './use-reservation-day';

const DAYS_AHEAD = 365;

export default function Reservations() {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // Whoever leaves the screen open finds the new day under "today".
  useNow();
  const today = istanbulToday();
  const [day, setDay] = useState(today);
  const [tab, setTab] = useState<ReservationTab>('open');
  const [dialog, setDialog] = useState<ReservationDialog | null>(null);
  const { reservations, errorKey, change, isBusy, toast, showToast } = useReservationDay(day);
  const board = useCloudRead('/tables/board', tablesBoardSchema);
  const open = reservationsOfTab(reservations ?? [], 'open');
  const listed = reservations && reservationsOfTab(reservations, tab);
  const hasRows = listed !== null && listed.length > 0;
  const error = errorKey && errorText(errorKey);

  function show(next: ReservationDialog) {
    // Tables may have come or gone since.
    board.refresh();
    setDialog(next);
  }
  const enterBooking = () => show({ kind: 'edit', reservation: null });

  async function save(work: Parameters<typeof change>[0]) {
    if (!(await change(work))) return;
    setDialog(null);
    showToast(t('reservations.saved'));
  }

  async function move(reservation: ReservationDto, input: ReservationStatusInput) {
    if (await change(() => moveReservation(reservation, input))) setDialog(null);
  }

  const addButton = (
    <Button variant="outline" size="sm" onClick={enterBooking} className="text-ink">
      {t('reservations.add')}
    </Button>
  );

  return (
    <main className="flex min-h-0 flex-1 flex-col gap-2 p-2 xl:gap-3 xl:p-4">
      <BarTabs
        tabs={RESERVATION_TABS.map((value) => ({ value, label: t(`reservations.tab.${value}`) }))}
        value={tab}
        onChange={setTab}
      />
      <TopBarPortal slot="actions">
        <IconButton label={t('reservations.add')} withWord variant="default" onClick={enterBooking}>
          <Plus />
        </IconButton>
      </TopBarPortal>
      <div className="flex items-center gap-2">
        <p className="pl-2 text-lg font-semibold whitespace-nowrap xl:pl-1">
          {open.length > 0 && t('reservations.summary', { count: open.length, guests: guestCount(open) })}
        </p>
        {/* The list below is older than staff may believe. */}
        <p role="alert" className="mr-auto truncate text-sm text-err">
          {hasRows && error}
        </p>
        <Button variant="outline" size="sm" disabled={day === today} onClick={() => setDay(today)}>
          {t('reservations.today')}
        </Button>
        <PeriodPicker
          modes={['day']}
          selection={{ mode: 'day', anchor: day }}
          today={addIsoDays(today, DAYS_AHEAD)}
          onChange={({ anchor }) => setDay(anchor)}
        />
      </div>
      {/* Another list begins at its top. */}
      <Card
        key={`${day} ${tab}`}
        aria-label={t(`reservations.tab.${tab}`)}
        className="min-h-0 gap-0 overflow-y-auto py-0"
      >
        <ListStates
          // Nobody knows whether a day is still free when it can't be read.
          list={error && !hasRows ? null : listed}
          error={error}
          empty={
            tab === 'open' ? (
              <div className="flex flex-col items-center gap-3">
                {t('reservations.empty')}
                {addButton}
              </div>
            ) : (
              t('reservations.emptyClosed')
            )
          }
        >
          {(rows) => (
            <ReservationList
              reservations={rows}
              isBusy={isBusy}
              onOpen={show}
              onComplete={(reservation) => move(reservation, { status: 'COMPLETED' })}
            />
          )}
        </ListStates>
      </Card>
      {dialog && (
        <OpenReservationDialog
          dialog={dialog}
          day={day}
          today={today}
          areas={board.data?.areas ?? null}
          areasError={board.errorKey && errorText(board.errorKey)}
          isBusy={isBusy}
          onSave={save}
          onMove={move}
          // What is being saved stays in sight until it is: refused, it can be sent again.
          onClose={() => !isBusy && setDialog(null)}
        />
      )}
      <Toast toast={toast} />
    </main>
  );
}
