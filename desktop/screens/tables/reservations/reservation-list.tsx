/*
 * Shows one day's reservations as a table, with a heading row for each time and the guests who
 * come then below it. The list hands its callbacks and the busy flag unchanged through each row to
 * the row's buttons. Completing calls straight back with the reservation, while the other buttons
 * ask the parent to open a dialog of their kind. Nothing here sends a request or keeps state, so a
 * row changes only when the parent passes new reservations.
 */
import { groupsByTime, guestCount, reservationNote } from '@core/reservations/day-list';
import { displayPhone } from '@screens/base/format';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { IconButton } from '@screens/kit/icon-button';
import type { Tone } from '@screens/kit/status-dot';
import { Table, tableEdges } from '@screens/kit/table';
import type { ReservationDto, ReservationStatus } from '@shared/domain/reservations/reservation';
import { Armchair, CalendarX2, CircleCheck, Pencil, UserX } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { ReservationDialog } from './open-reservation-dialog';

/**
 * Travels as rest props from the list to the row and on to its buttons, so an action added here
 * reaches them without changes in between.
 */
type Actions = {
  isBusy: boolean;
  onOpen: (dialog: ReservationDialog) => void;
  onComplete: (reservation: ReservationDto) => void;
};

type ReservationListProps = Actions & { reservations: readonly ReservationDto[] };

/**
 * The time headings span the whole table with this. It has to match the number of th cells in the
 * head: a column added there is counted here too.
 */
const COLUMNS = 6;

/**
 * Keyed by the status type, so a status added there without a tone here fails the type check.
 * Booked and completed share the neutral tone and are told apart by their label.
 */
const TONES: Record<ReservationStatus, Tone> = {
  BOOKED: 'neutral',
  SEATED: 'ok',
  COMPLETED: 'neutral',
  CANCELLED: 'err',
  NO_SHOW: 'warn',
};

/**
 * flatMap gives tbody a single array in which headings are keyed by time and rows by reservation
 * id. Groups of two and one reservations come out as heading, row, row, heading, row. With a
 * wrapper around each group, React would build a row anew when its reservation moves to another
 * time, and the focus in it would be lost.
 */
export function ReservationList({ reservations, ...actions }: ReservationListProps) {
  const { t } = useTranslation();
  return (
    <Table className={classes(tableEdges, 'table-fixed [&_td]:h-14')}>
      <thead>
        <tr>
          <th className="w-46 xl:w-80">{t('reservations.col.guest')}</th>
          <th className="w-17 text-right">{t('reservations.col.party')}</th>
          <th className="w-31 xl:w-52 xl:pl-10">{t('reservations.col.table')}</th>
          <th className="w-31 xl:w-48">{t('reservations.col.status')}</th>
          <th>{t('reservations.col.note')}</th>
          <th aria-label={t('reservations.col.actions')} className="w-47 xl:w-48" />
        </tr>
      </thead>
      <tbody>
        {/* One list of rows: guests who come at another time keep theirs, and the keyboard's place in it. */}
        {groupsByTime(reservations).flatMap(({ time, reservations: group }) => [
          <tr key={time} className="bg-wash">
            <th colSpan={COLUMNS} scope="rowgroup" className="h-9.5 border-t text-left">
              <b className="text-lg font-semibold text-ink">{time}</b>
              <span className="ml-3 text-sm">
                {t('reservations.groupGuests', { count: guestCount(group) })}
              </span>
            </th>
          </tr>,
          ...group.map((reservation) => (
            <ReservationRow key={reservation.id} reservation={reservation} {...actions} />
          )),
        ])}
      </tbody>
    </Table>
  );
}

type RowProps = Actions & { reservation: ReservationDto };

/**
 * An empty name is replaced by a dimmed text, and a missing phone leaves out its line. For the
 * place the table comes first, then the area, then a dash: a reservation with both a table and an
 * area shows the table alone.
 */
function ReservationRow({ reservation, ...actions }: RowProps) {
  const { t } = useTranslation();
  const { name, phone, partySize, tableName, areaName, status } = reservation;
  // May be null; the title then becomes undefined, so the cell gets no tooltip. With a long note
  // the tooltip holds what the two-line clamp cuts off.
  const note = reservationNote(reservation);
  return (
    <tr>
      <td>
        <b className={classes('line-clamp-2 text-lg font-semibold wrap-break-word', !name && 'text-dim')}>
          {name || t('reservations.erased')}
        </b>
        {phone && <span className="block truncate text-dim">{displayPhone(phone)}</span>}
      </td>
      <td className="text-right text-lg font-semibold">{partySize}</td>
      <td className="xl:pl-10">
        {tableName ? (
          <Chip className="h-auto min-h-6.5 max-w-full">
            <span className="min-w-0 wrap-anywhere whitespace-normal">{tableName}</span>
          </Chip>
        ) : (
          <span className="block truncate text-dim">{areaName ?? '—'}</span>
        )}
      </td>
      <td>
        <Chip tone={TONES[status]}>{t(`reservations.status.${status}`)}</Chip>
      </td>
      <td title={note ?? undefined} className="text-dim">
        <span className="line-clamp-2">{note}</span>
      </td>
      <td>
        <RowActions reservation={reservation} {...actions} />
      </td>
    </tr>
  );
}

// The next step, and what else staff may want.
function RowActions({ reservation, isBusy, onOpen, onComplete }: RowProps) {
  const { t } = useTranslation();
  const { status } = reservation;
  const isBooked = status === 'BOOKED';
  // Completed, cancelled and no-show reservations get no buttons. Past this line the status is
  // either BOOKED or SEATED, which is why the branches below only ask for isBooked.
  if (!isBooked && status !== 'SEATED') return null;
  // Label and busy state for one action, spread into its button. While a request runs, the buttons
  // of all rows are disabled together, since isBusy belongs to the whole list.
  const button = (action: 'seat' | 'complete' | 'edit' | 'noShow' | 'cancel') => ({
    label: t(`reservations.action.${action}`),
    disabled: isBusy,
  });
  // A booked reservation gets seat, edit, no-show and cancel; a seated one gets complete and edit.
  return (
    <span className="flex items-center gap-1">
      {/* Keys: who has pressed "Oturt" doesn't find "Tamamla" under the same finger. */}
      {isBooked ? (
        <IconButton
          key="seat"
          {...button('seat')}
          variant="outline"
          onClick={() => onOpen({ kind: 'seat', reservation })}
        >
          <Armchair />
        </IconButton>
      ) : (
        <IconButton
          key="complete"
          {...button('complete')}
          variant="outline"
          onClick={() => onComplete(reservation)}
        >
          <CircleCheck />
        </IconButton>
      )}
      <IconButton {...button('edit')} onClick={() => onOpen({ kind: 'edit', reservation })}>
        <Pencil />
      </IconButton>
      {isBooked && (
        <>
          <IconButton {...button('noShow')} onClick={() => onOpen({ kind: 'noShow', reservation })}>
            <UserX />
          </IconButton>
          <IconButton
            {...button('cancel')}
            onClick={() => onOpen({ kind: 'cancel', reservation })}
            className="text-err/70 hover:text-err"
          >
            <CalendarX2 />
          </IconButton>
        </>
      )}
    </span>
  );
}
