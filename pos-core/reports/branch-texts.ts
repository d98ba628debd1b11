import { type BranchFigures, fulfilmentSharePct } from '@shared/domain/branches/branches';

const withComma = (value: number) => String(value).replace('.', ',');

// How much was delivered, eaten at a table and fetched: "%33,3", in every language.
export const shareCells = ({ orderCount, deliveryCount, dineInCount, pickupCount }: BranchFigures) =>
  [deliveryCount, dineInCount, pickupCount].map((count) =>
    orderCount > 0 ? `%${withComma(fulfilmentSharePct(count, orderCount))}` : '—',
  );

// "23,5 dk"
export const minutesText = (minutes: number | null, unit: string) =>
  minutes === null ? '—' : `${withComma(minutes)} ${unit}`;
