import { useBusinessDate } from '@screens/base/business-date';
import type { ZReport } from '@shared/records/reports/z-report';
import { useState } from 'react';

// The business day of the Z report: today's until staff pick another, which stays while the reports are open.
export function useZDay() {
  const today = useBusinessDate();
  const [picked, setPicked] = useState<string | null>(null);
  const [loaded, setLoaded] = useState<ZReport | null>(null);
  const day = picked ?? today;
  return {
    // Null while it isn't known.
    today,
    day,
    pick: setPicked,
    // Null while it loads and when it could not be read, so that nothing prints the day before.
    report: loaded?.businessDate === day ? loaded : null,
    setLoaded,
  };
}

export type ZDay = ReturnType<typeof useZDay>;
