import { type Report, totalsBy } from './report';

export const branchReport: Report = {
  file: ({ orders, restaurant }) => totalsBy('Şube', () => restaurant.profile.name)({ orders }),
};
