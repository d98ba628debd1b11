/*
 * Turns a saved close or a morning count into the time and name that translated sentences take,
 * with a dash where the name is null.
 */
import { formatInstant } from '@screens/base/format';
import type { DayCloseDto } from '@shared/records/accounting/day-close';

// "29 Ara 09:42"
const stamp = (instant: string, language: string) =>
  formatInstant(instant, language, {
    day: '2-digit',
    month: 'short',
    hour: '2-digit',
    minute: '2-digit',
  });

export const savedBy = ({ closedAt, closedByName }: NonNullable<DayCloseDto['saved']>, language: string) => ({
  time: stamp(closedAt, language),
  name: closedByName ?? '—',
});

export const countedBy = (
  { countedAt, countedByName }: NonNullable<DayCloseDto['opening']>,
  language: string,
) => ({ time: stamp(countedAt, language), name: countedByName ?? '—' });
