import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import { businessDateAt } from '@shared/domain/time/istanbul';
import type { ZReport } from '@shared/records/reports/z-report';
import { useState } from 'react';

// The business day of the Z report: today's until staff pick another, which stays while the reports are open.
export function useZDay() {
  const startHour = useRestaurantSettings()?.businessDayStartHour;
  const today = businessDateAt(Date.now(), startHour);
  const [picked, setPicked] = useState<string | null>(null);
  const [loaded, setLoaded] = useState<ZReport | null>(null);
  const day = picked ?? today;
  return {
    today,
    day,
    pick: setPicked,
    // Null while it loads and when it could not be read, so that nothing prints the day before.
    report: loaded?.businessDate === day ? loaded : null,
    setLoaded,
  };
}

export type ZDay = ReturnType<typeof useZDay>;
