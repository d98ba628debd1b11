import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { callLog } from '../calls/calls';
import { groupBy } from '../core/group-by';
import { isIn } from '../core/periods';
import type { Report } from './report';

const dayOf = (instant: string) => istanbulBusinessDate(new Date(instant));

export const callReport: Report = {
  file({ restaurant, range }) {
    const isAskedFor = isIn(range);
    const calls = callLog(restaurant).filter(({ calledAt }) =>
      isAskedFor({ createdAt: calledAt, orderDate: dayOf(calledAt) }),
    );
    return [
      ['Gün', 'Arama', 'Cevapsız'],
      ...[...groupBy(calls, ({ calledAt }) => dayOf(calledAt))].map(([day, group]) => [
        day,
        group.length,
        group.filter(({ outcome }) => outcome === 'MISSED').length,
      ]),
    ];
  },
};
