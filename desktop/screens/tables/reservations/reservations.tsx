/*
 * Shows the reservations of one day by tab and runs the dialogs that add, change, seat or end
 * them. The day's hook supplies the rows and a change function through which every request passes,
 * so one busy flag covers the list and the dialogs. The dialog on show is plain state: buttons set
 * it, an answered request clears it, and so does news that another till has moved the same guests.
 * The tables board is read separately, for the dialogs' choice of place.
 */
import { istanbulToday } from '@core/day-clock';
import { RESERVATION_TABS, type ReservationTab, reservationsOfTab } from '@core/reservations/day-list';
import { useCloudRead } from '@screens/base/cloud-read';
import { useErrorText } from '@screens/base/error-text';
import { useShownDay } from '@screens/base/shown-day';
import { Button } from '@screens/kit/button';
import { Card } from '@screens/kit/card';
import { IconButton } from '@screens/kit/icon-button';
import { ListStates } from '@screens/kit/list-states';
import { Toast } from '@screens/kit/toast';
import { BarTabs } from '@screens/kit/top-bar/bar-tabs';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import type { ReservationDto, ReservationStatusInput } from '@shared/domain/reservations/reservation';
import { tablesBoardSchema } from '@shared/records/tables/tables-board';
import { Plus } from 'lucide-react';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { DayHead } from './day-head';
import { OpenReservationDialog, type ReservationDialog } from './open-reservation-dialog';
import { ReservationList } from './reservation-list';
import { moveReservation } from './reservation-requests';
import { useReservationDay } from './use-reservation-day';

export default function Reservations() {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const today = istanbulToday();
  const { date: day, choose: setDay, hands } = useShownDay(today);
  const [tab, setTab] = useState<ReservationTab>('open');
  const [dialog, setDialog] = useState<ReservationDialog | null>(null);
  const { reservations, errorKey, change, isBusy, toast, showToast } = useReservationDay(day);
  // An error of this read goes to the dialog alone; the list of guests doesn't wait for the board.
  const board = useCloudRead('/tables/board', tablesBoardSchema);
  // Null until the day has been read, which differs from an empty list: only the latter says that
  // nobody has booked.
  const listed = reservations && reservationsOfTab(reservations, tab);
  // Decides where a read error appears. With rows on screen they stay and the error goes to the
  // day's head; without rows it takes the place of the list.
  const hasRows = listed !== null && listed.length > 0;
  const error = errorKey && errorText(errorKey);

  function show(next: ReservationDialog) {
    // Tables may have come or gone since.
    board.refresh();
    setDialog(next);
  }
  // A null reservation opens the edit dialog as an empty form. Both add buttons use it.
  const enterBooking = () => show({ kind: 'edit', reservation: null });

  // A row is completed without a dialog: by the time of the answer staff may be entering the next guests.
  const closeAnswered = () => setDialog((current) => (current === dialog ? null : current));

  // The dialog decides what is sent, and this adds what follows: the dialog closes and a toast
  // confirms.
  const save = (work: Parameters<typeof change>[0]) =>
    change(work, () => {
      closeAnswered();
      showToast(t('reservations.saved'));
    });

  // Serves the dialogs and the list's complete button alike. For a row completed with no dialog
  // open, closeAnswered remembers null; a form opened in the meantime differs from that and stays
  // open.
  const move = (reservation: ReservationDto, input: ReservationStatusInput) =>
    change(() => moveReservation(reservation, input), closeAnswered);

  // Another till has seated these guests, or they have cancelled there.
  const asked = isBusy || dialog?.kind === 'edit' ? undefined : dialog?.reservation.id;
  // While asked is undefined no row matches. That covers this screen's own running request, whose
  // new status isn't news, and the edit form, where typed text would be lost. Otherwise, with a
  // seat dialog open for guests whose row now reads SEATED, this is that row.
  const movedElsewhere = reservations?.find(({ id, status }) => id === asked && status !== 'BOOKED');
  // An effect event sees the current t without making the effect depend on it. The filter drops
  // the table for a status other than SEATED, or when there is none: seated guests give "Elif
  // Şimşek · Oturdu · Masa 7", cancelled ones only name and status.
  const tellMove = useEffectEvent(({ name, status, tableName }: ReservationDto) => {
    setDialog(null);
    const facts = [name, t(`reservations.status.${status}`), status === 'SEATED' && tableName];
    showToast(facts.filter(Boolean).join(' · '), 'warn');
  });
  // Closing the dialog clears asked and with it movedElsewhere, so the same move isn't told again
  // on the next render.
  useEffect(() => {
    if (movedElsewhere) tellMove(movedElsewhere);
  }, [movedElsewhere]);

  // The card's key joins day and tab, so a change of either builds a new card with its scroll
  // position at the top. A new read of the same day keeps the card and the place in it.
  return (
    <main {...hands} className="flex min-h-0 flex-1 flex-col gap-2 p-2 xl:gap-3 xl:p-4">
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
      <DayHead
        day={day}
        today={today}
        onChange={setDay}
        reservations={reservations ?? []}
        error={hasRows ? error : null}
      />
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
                <Button variant="outline" size="sm" onClick={enterBooking} className="text-ink">
                  {t('reservations.add')}
                </Button>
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
