/**
 * Counts the whole minutes since an order was created and tells whether they exceed a limit.
 */
const MS_PER_MINUTE = 60_000;

export function elapsedMinutes(createdAtIso: string, nowMs: number): number {
  const minutes = Math.floor((nowMs - Date.parse(createdAtIso)) / MS_PER_MINUTE);
  // An unreadable time gives NaN, which Math.max would pass on, so it becomes 0 first.
  return Math.max(0, minutes || 0);
}

// Without a limit, or with 0, nothing is late.
export const isOverdue = (
  createdAtIso: string,
  nowMs: number,
  limitMinutes: number | null | undefined,
  isClosed: boolean,
) => !isClosed && !!limitMinutes && limitMinutes > 0 && elapsedMinutes(createdAtIso, nowMs) > limitMinutes;
