import { istanbulToday } from '@core/day-clock';
import { type TableLabels, tableLabels } from '@core/reservations/table-labels';
import { useMemo } from 'react';
import { useReservations } from './use-reservations';

const MS_PER_MINUTE = 60_000;

// What today's reservations say on the tiles of the tables; `tableReservation` reads it. `now` is the screen's own clock.
export function useTableLabels(now: number): TableLabels {
  const { data } = useReservations(istanbulToday());
  const minute = Math.floor(now / MS_PER_MINUTE);
  return useMemo(() => tableLabels(data ?? [], new Date(minute * MS_PER_MINUTE)), [data, minute]);
}
