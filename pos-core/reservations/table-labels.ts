import {
  type ReservationDto,
  type ReservationStatus,
  reservationTimeLabel,
  tableReservationHint,
} from '@shared/domain/reservations/reservation';

// What a table's tile says of the guests who are expected there: "20:30", 4.
export type TableReservation = { time: string; partySize: number };

// By table id. A table that expects nobody soon isn't in it.
export type TableLabels = ReadonlyMap<string, TableReservation & { status: ReservationStatus }>;

export function tableLabels(reservations: readonly ReservationDto[], now: Date): TableLabels {
  const tableIds = new Set(reservations.flatMap(({ tableId }) => tableId ?? []));
  return new Map(
    [...tableIds].flatMap((tableId) => {
      const next = tableReservationHint(reservations, tableId, now);
      if (!next) return [];
      const { startsAt, partySize, status } = next;
      return [[tableId, { time: reservationTimeLabel(startsAt), partySize, status }]];
    }),
  );
}

// Null: the tile says nothing. Guests who sit at the table already are its open bill.
export function tableReservation(
  labels: TableLabels,
  tableId: string,
  isOccupied: boolean,
): TableReservation | null {
  const label = labels.get(tableId);
  if (!label || (isOccupied && label.status === 'SEATED')) return null;
  return { time: label.time, partySize: label.partySize };
}
