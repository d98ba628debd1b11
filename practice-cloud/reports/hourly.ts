/*
 * Spreads sold orders over the hours of the day and over the hours of the week, by the Istanbul
 * time at which they were taken. The hourly report lists all 24 hours, while the heatmap lists
 * just the cells that have orders and adds how often each weekday occurs in the period.
 */
import { WEEKDAYS } from '@shared/domain/delivery/weekdays';
import { istanbulClock } from '@shared/domain/time/istanbul';
import type { Heatmap, HourlyRow } from '@shared/records/reports/daily-reports';
import { dayStart, daysBetween, type ReportRange } from '@shared/records/reports/report-period';
import { groupBy } from '../core/group-by';
import { bucket, hourlyRows, soldOf } from './figures';
import { type Asked, lira, type Report } from './report';

const hourly = ({ orders }: Asked): HourlyRow[] => hourlyRows(soldOf(orders));

export const hourlyReport: Report = {
  answer: hourly,
  file: (asked) => [
    ['Saat', 'Sipariş', 'Tutar'],
    ...hourly(asked).map(({ hour, orderCount, grandTotalKurus }) => [
      hour,
      orderCount,
      lira(grandTotalKurus),
    ]),
  ],
};

// How many Mondays, Tuesdays … lie in the period.
function weekdayCounts({ from, to }: ReportRange): number[] {
  const days = daysBetween(from, to) + 1;
  // getUTCDay starts at Sunday with 0; the shift makes Monday 0 and Sunday 6.
  const first = (dayStart(from).getUTCDay() + 6) % 7;
  // Ten days from a Wednesday: Wednesday is 0 days away, ceil(10 / 7) = 2; Monday is 5 away,
  // ceil(5 / 7) = 1.
  return WEEKDAYS.map((_, weekday) => Math.ceil((days - ((weekday - first + 7) % 7)) / 7));
}

function heatmap({ range, orders }: Asked): Heatmap {
  const cells = groupBy(soldOf(orders), ({ createdAt }) => {
    const { weekday, minutes } = istanbulClock(new Date(createdAt));
    // Weekday and hour share one number: Tuesday 13:20 is 1 * 24 + 13 = 37, taken apart again
    // below.
    return WEEKDAYS.indexOf(weekday) * 24 + Math.floor(minutes / 60);
  });
  return {
    range,
    cells: [...cells].map(([cell, group]) => {
      const { orderCount, totalKurus } = bucket(group);
      return { day: Math.floor(cell / 24), hour: cell % 24, orderCount, grandTotalKurus: totalKurus };
    }),
    weekdays: weekdayCounts(range),
  };
}

export const heatmapReport: Report = { answer: heatmap };
