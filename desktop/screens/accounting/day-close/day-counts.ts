import type { TypedCount } from '@core/accounting/day-count';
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
};

// What staff have counted for each day and not saved yet: taking a call closes the screen, not this.
export const dayCounts = createStore<DayCounts>(() => ({ open: null, typedFor: {} }));
