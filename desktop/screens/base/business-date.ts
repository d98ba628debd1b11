import { businessDateAt } from '@shared/domain/time/istanbul';
import { useRestaurantSettings } from './restaurant-settings';
import { useMinuteClock } from './use-minute-clock';

// The business day that goes on now. Null while the restaurant's settings aren't known: at night it may be yesterday's.
export function useBusinessDate(): string | null {
  const now = useMinuteClock();
  const settings = useRestaurantSettings();
  return settings && businessDateAt(now, settings.businessDayStartHour);
}
