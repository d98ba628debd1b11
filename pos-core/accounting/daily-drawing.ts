/*
 * Turns daily amounts and the available room into the coordinates and SVG paths of a chart. The
 * peaks are first rounded up to axis tops, then the zero line and the column width are settled,
 * and after that each day gets its slot. Columns and the net line have separate scales but share
 * one zero line.
 */
import { niceAxisMax } from '@core/reports/chart-geometry';
import type { OverviewDayDto } from '@shared/records/accounting/expenses';
import { chartScale } from './daily-chart';

type ChartDay = Pick<OverviewDayDto, 'date' | 'revenueKurus' | 'expenseKurus'>;
type Room = { width: number; height: number };

const MIN_ROOM: Room = { width: 360, height: 208 };
const PAD = { top: 16, bottom: 26, left: 74, right: 64 };
// What the zero line leaves to the revenue, when anything is drawn below it.
const REVENUE_SHARE = 0.58;
const SPARSE_DAY_COUNT = 10;
const MAX_BAR_WIDTH = { sparse: 39, dense: 22 };
const DENSE_LABEL_WIDTH = 1200;
const MAX_CORNER = 4;

// Revenue stands above the zero line, expenses hang below it, and a line shows what is left of all days so far.
export function drawDays(days: readonly ChartDay[], room: Room) {
  // A smaller room is drawn at the minimum size, so the returned width and height can exceed what
  // was passed in.
  const width = Math.max(room.width, MIN_ROOM.width);
  const height = Math.max(room.height, MIN_ROOM.height);
  const { barPeakKurus, netPeakKurus, hasDownside } = chartScale(days);
  const barTopKurus = niceAxisMax(barPeakKurus);
  const netTopKurus = niceAxisMax(netPeakKurus);

  const top = PAD.top;
  const plot = { left: PAD.left, width: width - PAD.left - PAD.right, height: height - top - PAD.bottom };
  const bottom = top + plot.height;
  // Without a downside the zero line is the lower edge, and revenue gets the full height.
  const zero = hasDownside ? top + plot.height * REVENUE_SHARE : bottom;
  // Counting at least one day avoids a division by zero when the list is empty.
  const slotWidth = plot.width / Math.max(days.length, 1);
  const maxBarWidth = days.length <= SPARSE_DAY_COUNT ? MAX_BAR_WIDTH.sparse : MAX_BAR_WIDTH.dense;
  // The gap of 6 gives way before the column does: a slot of 2.22 still gets a column of 3, wider
  // than the slot itself.
  const barWidth = Math.max(3, Math.min(maxBarWidth, slotWidth - 6));
  const washWidth = Math.min(slotWidth, barWidth + 20);

  const netY = (kurus: number) => {
    // With a scale of 0 the division below would give NaN, so the line rests on zero.
    if (netTopKurus === 0) return zero;
    // Each side is scaled to its own room, so a loss and a gain of the same size reach differently
    // far, such as 84 down and 116 up in a plot of 200.
    const reach = kurus >= 0 ? zero - top : bottom - zero;
    return zero - (kurus / netTopKurus) * reach;
  };

  // Carried from one day to the next, so the days must come in date order.
  let netKurus = 0;
  const slots = days.map(({ date, revenueKurus, expenseKurus }, index) => {
    const left = plot.left + index * slotWidth;
    const middle = left + slotWidth / 2;
    const barLeft = middle - barWidth / 2;
    const rise = (revenueKurus / barTopKurus) * (zero - top);
    // The column starts 1 below the zero line, and the 1 taken off here keeps its end inside the
    // plot. At least 2 units remain, so that a tiny expense can still be seen.
    const fall = Math.max(2, (expenseKurus / barTopKurus) * (bottom - zero) - 1);
    netKurus += revenueKurus - expenseKurus;
    return {
      date,
      left,
      middle,
      washLeft: middle - washWidth / 2,
      revenue: revenueKurus > 0 ? column(barLeft, zero, barWidth, -rise) : null,
      expense: expenseKurus > 0 ? column(barLeft, zero + 1, barWidth, fall) : null,
      isLoss: expenseKurus > revenueKurus,
      netY: netY(netKurus),
    };
  });

  return {
    width,
    height,
    plot: { ...plot, top, bottom, zero },
    slotWidth,
    washWidth,
    slots,
    netLine: slots.map(({ middle, netY }) => `${middle.toFixed(2)},${netY.toFixed(2)}`).join(' '),
    barTopKurus,
    netTopKurus,
    hasDownside,
    labelsEveryDay: width >= DENSE_LABEL_WIDTH,
  };
}

// From its foot down or, with a reach below 0, up; its far end is rounded.
function column(left: number, foot: number, width: number, reach: number): string {
  // The corner can be no larger than half the width or the whole reach, or the curves would cross:
  // a column 3 wide gets 1.5.
  const corner = Math.min(MAX_CORNER, width / 2, Math.abs(reach));
  const end = foot + reach;
  const shoulder = end - Math.sign(reach) * corner;
  const right = left + width;
  return [
    `M${left} ${foot}`,
    `L${left} ${shoulder}`,
    `Q${left} ${end} ${left + corner} ${end}`,
    `L${right - corner} ${end}`,
    `Q${right} ${end} ${right} ${shoulder}`,
    `L${right} ${foot}Z`,
  ].join('');
}

// Under a long period only some days have room for their number.
export function isDayLabelled(date: string): boolean {
  // Labels the 1st and then the 5th, 10th and so on up to the 30th.
  const day = Number(date.slice(-2));
  return day === 1 || day % 5 === 0;
}
