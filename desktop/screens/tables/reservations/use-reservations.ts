import { bridge } from '@screens/base/bridge';
import { useCloudRead } from '@screens/base/cloud-read';
import { useKeepReading } from '@screens/base/keep-reading';
import { reservationListDtoSchema } from '@shared/domain/reservations/reservation';

const READ_EVERY_MS = 60_000;

export const reservationsPath = (day: string) => `/reservations?from=${encodeURIComponent(day)}`;

// The reservations of one day, "2026-12-29", kept up to date.
export function useReservations(day: string, options?: { forgets: boolean }) {
  const read = useCloudRead(reservationsPath(day), reservationListDtoSchema, options);
  useKeepReading(read.refresh, {
    everyMs: READ_EVERY_MS,
    onFocus: true,
    // What was changed while the line was down is never announced again.
    pushes: [bridge.orders.onReservationsChanged, bridge.dispatch.onFeedStatus],
  });
  return read;
}
