import type { DoubledHandover, TypedCount } from '@core/accounting/day-count';
import { isSameMoment } from '@shared/domain/time/moments';
import type { DayCloseDto } from '@shared/records/accounting/day-close';
import { createStore, useStore } from 'zustand';

type DayCounts = {
  // By day: what staff have typed and not saved yet, and the close that they correct with it. Null: the day was still open.
  typedFor: Readonly<Record<string, { count: TypedCount; closedAt: string | null }>>;
  // Until staff have seen it: a count for a day that another till had closed by then.
  late: { date: string; count: TypedCount } | null;
  // Likewise: cash of a day that another till has taken in in the same moment.
  doubled: (DoubledHandover & { date: string }) | null;
};

// Taking a call closes the screen, not what is kept here.
export const dayCounts = createStore<DayCounts>(() => ({ typedFor: {}, late: null, doubled: null }));

const NOTHING: TypedCount = {};

const closeOf = ({ saved }: DayCloseDto) => saved?.closedAt ?? null;

// What is typed stays with its day. Once that is closed, here or at another till, it shows what was saved.
function typedCount({ typedFor }: DayCounts, day: DayCloseDto): TypedCount {
  const typed = typedFor[day.businessDate];
  return typed && isSameMoment(typed.closedAt, closeOf(day)) ? typed.count : NOTHING;
}

export const useTypedCount = (day: DayCloseDto | null): TypedCount =>
  useStore(dayCounts, (counts) => (day ? typedCount(counts, day) : NOTHING));

export const typeCount = (day: DayCloseDto, change: (count: TypedCount) => TypedCount) =>
  dayCounts.setState((counts) => {
    const typed = { count: change(typedCount(counts, day)), closedAt: closeOf(day) };
    return { typedFor: { ...counts.typedFor, [day.businessDate]: typed } };
  });
