/*
 * Chooses the window for what is being done with a reservation: entering or editing, seating,
 * marking as not come, or cancelling. Editing gets the modal's props whole, while the other three
 * turn their answer into a change of status and send it through onMove. Nothing here closes the
 * window after such a change: onClose is only passed on.
 */
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { ReasonModal } from '@screens/kit/reason-modal';
import {
  RESERVATION_CANCEL_REASON_MAX,
  type ReservationDto,
  type ReservationStatusInput,
} from '@shared/domain/reservations/reservation';
import { useTranslation } from 'react-i18next';
import { ReservationModal, type ReservationModalProps } from './reservation-modal';
import { SeatModal } from './seat-modal';

/**
 * The kind decides whether the reservation may be null, so it has to be checked before the
 * reservation is used.
 */
export type ReservationDialog =
  // Without a reservation, a new one is entered.
  | { kind: 'edit'; reservation: ReservationDto | null }
  | { kind: 'seat' | 'noShow' | 'cancel'; reservation: ReservationDto };

/**
 * The reservation is left out because it comes with the dialog; given twice, the two could differ.
 */
type OpenReservationDialogProps = Omit<ReservationModalProps, 'reservation'> & {
  dialog: ReservationDialog;
  onMove: (reservation: ReservationDto, input: ReservationStatusInput) => Promise<unknown>;
};

export function OpenReservationDialog({ dialog, onMove, ...modal }: OpenReservationDialogProps) {
  const { t } = useTranslation();
  const { isBusy, onClose, areas, areasError } = modal;
  // Has to come first: after it the type no longer allows null, and the name can be read below
  // without a check.
  if (dialog.kind === 'edit') return <ReservationModal reservation={dialog.reservation} {...modal} />;

  const { kind, reservation } = dialog;
  const { name } = reservation;
  // Ties each change to the reservation that the window was opened for, so the cases name only the
  // new status and what goes with it.
  const move = (input: ReservationStatusInput) => onMove(reservation, input);
  // There is no default, so a further kind needs a case of its own here.
  switch (kind) {
    // The place is spread after the status, so a status inside it would win over SEATED.
    case 'seat':
      return (
        <SeatModal
          reservation={reservation}
          areas={areas}
          areasError={areasError}
          isBusy={isBusy}
          onSeat={(place) => move({ status: 'SEATED', ...place })}
          onClose={onClose}
        />
      );
    case 'noShow':
      return (
        <ConfirmModal
          title={t('reservations.noShowTitle')}
          message={t('reservations.noShowMessage', { name })}
          confirmLabel={t('reservations.action.noShow')}
          pending={isBusy}
          onConfirm={() => move({ status: 'NO_SHOW' })}
          onClose={onClose}
        />
      );
    // The only one of the three that sends a text: the reason travels in the same input as the
    // status.
    case 'cancel':
      return (
        <ReasonModal
          title={t('reservations.cancelTitle', { name })}
          label={t('reservations.cancelReason')}
          confirmLabel={t('reservations.cancelConfirm')}
          maxLength={RESERVATION_CANCEL_REASON_MAX}
          isBusy={isBusy}
          onConfirm={(reason) => move({ status: 'CANCELLED', reason })}
          onClose={onClose}
        />
      );
  }
}
