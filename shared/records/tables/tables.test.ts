/*
 * Checks the table schemas from the board and floor plan to opening, splitting, adjusting and
 * paying a bill. Most cases parse a small object and look at acceptance, defaults or issues; the
 * choice of the main payment method is tested as a plain function.
 */
import { newId } from '@shared/domain/ids/new-id';
import { listIssues } from '@shared/fields/issues';
import { describe, expect, test } from 'vitest';
import type * as z from 'zod';
import { AREA_PLAN_MAX_CHARS, areaPlanInputSchema, diningTablePatchSchema } from './table-areas';
import {
  dominantTenderMethod,
  type TenderPart,
  tableCloseInputSchema,
  tableLineAdjustInputSchema,
  tableOpenInputSchema,
  tableSplitInputSchema,
} from './table-bills';
import { tablesBoardSchema } from './tables-board';

/**
 * Gives an empty list for valid input, so accepted and refused cases can share one comparison.
 */
const issuesOf = (schema: z.ZodType, value: unknown) => {
  const { error } = schema.safeParse(value);
  return error ? listIssues(error) : [];
};

const [garden, table, bill, adana] = [newId(), newId(), newId(), newId()];

test('the board of an older cloud has neither plans nor shapes', () => {
  // The kitchen's ready time is left out too; it is optional without a default, so the parsed
  // order equals this object.
  const openOrder = {
    id: bill,
    dailyNumber: 14,
    grandTotalKurus: 64_000,
    openedAt: '2026-12-22T17:20:00.000Z',
    itemCount: 3,
  };
  const board = {
    areas: [
      {
        id: garden,
        name: 'Bahçe',
        sortOrder: 0,
        tables: [{ id: table, areaId: garden, name: 'Bahçe 4', sortOrder: 0, active: true, openOrder }],
      },
    ],
  };

  // Plan version and coordinates become null, the view GRID and the shape SQUARE, so readers of
  // the parsed board need not handle absent fields.
  expect(tablesBoardSchema.parse(board).areas).toMatchObject([
    {
      planVersion: null,
      boardView: 'GRID',
      tables: [{ planX: null, planY: null, shape: 'SQUARE', openOrder }],
    },
  ]);
});

test('a table’s new name leaves its place and its service alone', () => {
  // The patch is built from fields without defaults. With those of a new table, a rename would
  // also send sort order 0 and put the table back in service.
  expect(diningTablePatchSchema.parse({ name: ' Bahçe 5 ' })).toEqual({ name: 'Bahçe 5' });
});

const png = 'data:image/png;base64,';

// Padding counts the prefix, so the first image is exactly as long as the limit allows. "A" is a
// valid base64 character, which leaves length as the difference between the first two cases. The
// quote in the last case is outside the allowed characters, and the pattern must match up to the
// end of the text.
test.each([
  { name: 'the largest picture', image: png.padEnd(AREA_PLAN_MAX_CHARS, 'A'), accepted: true },
  { name: 'one letter more', image: png.padEnd(AREA_PLAN_MAX_CHARS + 1, 'A'), accepted: false },
  { name: 'no plan', image: null, accepted: true },
  { name: 'a GIF', image: 'data:image/gif;base64,R0lGODlh', accepted: false },
  { name: 'a picture with something behind it', image: `${png}AAAA" onload="x`, accepted: false },
])('floor plan: $name', ({ image, accepted }) => {
  expect(areaPlanInputSchema.safeParse({ image }).success).toBe(accepted);
});

test('a table opens with its first round and is paid in cash unless staff say otherwise', () => {
  const opening = { clientGeneratedId: bill, items: [{ productId: adana, qty: 2 }], guestCount: 2 };

  expect(tableOpenInputSchema.parse(opening)).toMatchObject({ paymentMethod: 'CASH', guestCount: 2 });
  // An empty first round is refused, so opening a table needs at least one item.
  expect(tableOpenInputSchema.safeParse({ ...opening, items: [] }).success).toBe(false);
});

// Lines are compared by id alone: one unit of a line and the whole of it still clash, although
// their quantities differ.
test.each([
  { name: 'a whole line', lines: [{ orderItemId: adana }], issues: [] },
  {
    name: 'one line twice',
    lines: [{ orderItemId: adana, qty: 1 }, { orderItemId: adana }],
    issues: [{ path: 'lines', message: 'Order item ids within one split must be unique' }],
  },
])('a split takes $name', ({ lines, issues }) => {
  expect(issuesOf(tableSplitInputSchema, { toTableId: table, lines })).toEqual(issues);
});

// A price of 0 is a real change, so the schema must test for undefined and not for a falsy value.
// A delta of 2 fails because a step is one unit up or down.
test.each([
  { change: { delta: -1 }, accepted: true },
  { change: { unitPriceKurus: 0 }, accepted: true },
  { change: { delta: 2 }, accepted: false },
  { change: {}, accepted: false },
])('a bill’s line changes by $change: $accepted', ({ change, accepted }) => {
  expect(tableLineAdjustInputSchema.safeParse(change).success).toBe(accepted);
});

describe('a bill paid in parts', () => {
  const paid = (method: TenderPart['method'], amountKurus: number) => ({ method, amountKurus });

  // Cash adds up to 500 + 300 = 800 and beats the single card payment of 700. At 500 each, the
  // method that came first stays, because a later sum must be strictly greater. Without parts
  // there is no method to name.
  test.each([
    { parts: [paid('CASH', 500), paid('CARD_AT_DOOR', 700), paid('CASH', 300)], main: 'CASH' },
    { parts: [paid('CARD_IN_STORE', 500), paid('CASH', 500)], main: 'CARD_IN_STORE' },
    { parts: [], main: null },
  ])('counts as $main', ({ parts, main }) => {
    expect(dominantTenderMethod(parts)).toBe(main);
  });

  test('has one to six parts', () => {
    // A count of 0 sends an empty list, which is refused, whereas leaving payments out altogether
    // is allowed.
    const close = (count: number) =>
      tableCloseInputSchema.safeParse({
        paymentMethod: 'CASH',
        payments: Array.from({ length: count }, () => paid('CASH', 100)),
      }).success;

    expect([0, 1, 6, 7].map(close)).toEqual([false, true, true, false]);
  });
});
