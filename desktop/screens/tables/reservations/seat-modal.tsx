/*
 * Asks where booked guests will sit and hands the answer to the parent, which sends it. The choice
 * starts at the reserved table and lives in local state until the form is submitted. The tables
 * come from the board, with the reserved one added when the board doesn't list it, so guests can
 * be seated even while the board can't be read.
 */
import { CancelButton } from '@screens/kit/cancel-button';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { NamedOptions } from '@screens/kit/options';
import { Select } from '@screens/kit/select';
import type { ReservationDto } from '@shared/domain/reservations/reservation';
import type { BoardArea } from '@shared/records/tables/tables-board';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

type SeatModalProps = {
  reservation: ReservationDto;
  // Null: not read yet, or not readable.
  areas: readonly BoardArea[] | null;
  areasError: string | null;
  /**
   * Blocks the submit handler as well as both buttons.
   */
  isBusy: boolean;
  // Without a place the guests sit where they have reserved.
  onSeat: (place: { tableId?: string | null }) => Promise<unknown>;
  onClose: () => void;
};

export function SeatModal({ reservation, areas, areasError, isBusy, onSeat, onClose }: SeatModalProps) {
  const { t } = useTranslation();
  // Null when no table was reserved, which the select shows as its empty option. Later changes to
  // the reservation don't reset it.
  const [tableId, setTableId] = useState(reservation.tableId);
  const tables = seats(areas ?? [], reservation);
  // Submitting the reserved table unchanged sends an empty place. Another table sends its id, and
  // the empty option sends null, which gives the reservation up to no table. The field is left out
  // only when the board was read and there is no table to offer.
  return (
    <Modal title={t('reservations.seatTitle', { name: reservation.name })} onClose={onClose}>
      <Form onSubmit={() => !isBusy && onSeat(tableId === reservation.tableId ? {} : { tableId })}>
        <p className="text-dim">{t('reservations.seatSummary', { count: reservation.partySize })}</p>
        {(!areas || tables.length > 0) && (
          <Field label={t('reservations.field.table')} error={areas ? null : areasError}>
            <Select value={tableId ?? ''} onChange={(id) => setTableId(id || null)}>
              <option value="">{t('reservations.noTable')}</option>
              <NamedOptions rows={tables} />
            </Select>
          </Field>
        )}
        <ActionRow>
          <CancelButton disabled={isBusy} onClick={onClose} />
          <SubmitButton disabled={isBusy}>{t('reservations.action.seat')}</SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}

// The reserved table is offered even when it's out of service, or while no others are known.
function seats(areas: readonly BoardArea[], { tableId, tableName, areaName }: ReservationDto) {
  // Tables of all areas share one list, so each name carries its area, as in "Bahçe · Masa 7".
  const tables = areas.flatMap((area) =>
    area.tables
      .filter(({ id, active }) => active || id === tableId)
      .map(({ id, name }) => ({ id, name: `${area.name} · ${name}` })),
  );
  // Nothing to add without a reserved table, or when the board already lists it; a second entry
  // would repeat its id.
  if (!tableId || tables.some(({ id }) => id === tableId)) return tables;
  // The names come from the reservation itself. Without an area name the filter leaves just "Masa
  // 7", with no separator in front.
  return [{ id: tableId, name: [areaName, tableName].filter(Boolean).join(' · ') }, ...tables];
}
