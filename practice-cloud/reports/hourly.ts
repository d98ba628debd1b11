import type { OrderDto } from '@shared/domain/orders/order';
import { istanbulClock } from '@shared/domain/time/istanbul';
import { type Report, totalsBy } from './report';

const hourOf = ({ createdAt }: OrderDto) =>
  String(Math.floor(istanbulClock(new Date(createdAt)).minutes / 60)).padStart(2, '0');

export const hourlyReport: Report = {
  file(asked) {
    const [heading = [], ...rows] = totalsBy('Saat', hourOf)(asked);
    return [heading, ...rows.sort(([a], [b]) => String(a).localeCompare(String(b)))];
  },
};

export const heatmapReport: Report = {};
