const KINDS = [
  'category',
  'product',
  'variant',
  'group',
  'modifier',
  'customer',
  'address',
  'courier',
  'area',
  'table',
  'station',
  'platformAccount',
  'order',
  'priceRule',
] as const;

// Ids that stay the same on every run: 1 is the practice restaurant, 2 its branch. The number can be read in the id.
export type DataRestaurant = 1 | 2;

export function dataId(restaurant: DataRestaurant, kind: (typeof KINDS)[number], number: number): string {
  const kindCode = (KINDS.indexOf(kind) + 1).toString(16).padStart(2, '0');
  return `019b3f60-0000-7000-8${restaurant}${kindCode}-${String(number).padStart(12, '0')}`;
}
