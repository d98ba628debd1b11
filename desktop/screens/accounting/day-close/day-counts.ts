import type { DoubledHandover, TypedCount } from '@core/accounting/day-count';
import { createStore } from 'zustand';

export type ChosenDay = {
  date: string;
  // The business day that went on when staff chose it.
  chosenOn: string;
};

type DayCounts = {
  // The day that staff are closing. Null: today's, whichever that is.
  open: ChosenDay | null;
  typedFor: Readonly<Record<string, TypedCount>>;
  // Cash of a day that another till has taken in in the same moment, until staff have seen it.
  doubled: (DoubledHandover & { date: string }) | null;
};

// What staff have counted and not saved yet, or not seen yet: taking a call closes the screen, not this.
export const dayCounts = createStore<DayCounts>(() => ({ open: null, typedFor: {}, doubled: null }));
