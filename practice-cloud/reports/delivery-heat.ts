import { type Report, totalsBy } from './report';

export const deliveryHeatReport: Report = {
  file: totalsBy('İlçe', ({ addressDistrict }) => addressDistrict),
};
