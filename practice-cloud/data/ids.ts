import { crc32 } from 'node:zlib';

// 1 is the practice restaurant, 2 its branch.
export type DataRestaurant = 1 | 2;

// Ids that stay the same on every run. Each area names its own kinds; the number can be read in the id.
export function dataId(restaurant: DataRestaurant, kind: string, number: number): string {
  const kindCode = crc32(kind).toString(16).padStart(8, '0');
  return `019b3f60-${kindCode.slice(0, 4)}-7000-8${restaurant}${kindCode.slice(4, 6)}-${String(number).padStart(12, '0')}`;
}
