import { withSaved } from '@core/reservations/day-list';
import { useLatest } from '@screens/kit/use-latest';
import { usePress } from '@screens/kit/use-press';
import type { SavedReservation } from './reservation-requests';
import { useReservations } from './use-reservations';

// A day's reservations, and the one change of them that can be under way.
export function useReservationDay(day: string) {
  const { data, errorKey, refresh, replace } = useReservations(day, { forgets: true });
  const { toast, showToast, send, isBusy } = usePress();
  const shown = useLatest({ day, data, refresh, replace });

  // A refusal is told here.
  async function change(work: () => Promise<SavedReservation | null>, onDone: () => void) {
    const answer = await send('change', async () => {
      const saved = (await work()) ?? { ok: true as const, data: null };
      if (saved.ok) onDone();
      return saved;
    });
    // By now staff may look at another day.
    const { day, data, refresh, replace } = shown.current;
    if (answer?.data && data) replace(withSaved(data, answer.data, day));
    refresh();
  }

  return { reservations: data, errorKey, change, isBusy: isBusy('change'), toast, showToast };
}
