/*
 * Splits a bill's surcharge into the rows that a sheet shows, against one fixed set of table
 * charges.
 */
import { expect, test } from 'vitest';
import { surchargeRows } from './sheet-totals';

const tableCharges = {
  guests: 2,
  coverPerPersonKurus: 1500,
  coverKurus: 3000,
  servicePercent: 10,
  serviceKurus: 1000,
};

test.each([
  {
    name: 'cover, service and more',
    surchargeKurus: 4500,
    expected: ['cover 3000', 'service 1000', 'extra 500'],
  },
  { name: 'what staff typed over it', surchargeKurus: 3500, expected: ['extra 3500'] },
  { name: 'nothing', surchargeKurus: 0, expected: [] },
])('a surcharge is made of $name', ({ surchargeKurus, expected }) => {
  // 4500 less 3000 and 1000 leaves 500 extra. 3500 is below those 4000, so it stays whole as
  // extra.
  const rows = surchargeRows({ surchargeKurus, tableCharges });
  expect(rows.map(({ kind, kurus }) => `${kind} ${kurus}`)).toEqual(expected);
});
