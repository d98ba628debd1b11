import type { OverviewDayDto } from '@shared/records/accounting/expenses';

type ChartDay = Pick<OverviewDayDto, 'date' | 'revenueKurus' | 'expenseKurus'>;

// Days that staff point at or picked, whether the chart shows them or not.
export type ChartFocus = { hovered: string | null; selected: string | null; today: string | null };

export const hasActivity = ({ revenueKurus, expenseKurus }: ChartDay) => revenueKurus > 0 || expenseKurus > 0;

const firstDrawn = (days: readonly ChartDay[], wanted: readonly (string | null)[]) =>
  wanted.find((day) => days.some(({ date }) => date === day));

// The day whose figures stand beside the chart.
export const readoutDay = (days: readonly ChartDay[], { hovered, selected, today }: ChartFocus) =>
  firstDrawn(days, [hovered, selected, today]) ?? days.findLast(hasActivity)?.date ?? null;

// The one day that the Tab key reaches.
export const rovingDay = (days: readonly ChartDay[], { selected, today }: Omit<ChartFocus, 'hovered'>) =>
  firstDrawn(days, [selected, today]) ?? (days.find(hasActivity) ?? days[0])?.date ?? null;

// The day that an arrow key moves to.
export function stepDay(days: readonly ChartDay[], from: string | null, delta: number): string | null {
  const index = days.findIndex(({ date }) => date === from);
  return index < 0 ? null : (days[index + delta]?.date ?? null);
}

export function chartScale(days: readonly ChartDay[]) {
  let runningKurus = 0;
  const nets = days.map(({ revenueKurus, expenseKurus }) => {
    runningKurus += revenueKurus - expenseKurus;
    return runningKurus;
  });
  return {
    barPeakKurus: Math.max(0, ...days.flatMap((day) => [day.revenueKurus, day.expenseKurus])),
    netPeakKurus: Math.max(0, ...nets.map(Math.abs)),
    // Expenses and a negative net are drawn below the zero line.
    hasDownside: days.some(({ expenseKurus }) => expenseKurus > 0) || nets.some((net) => net < 0),
  };
}
