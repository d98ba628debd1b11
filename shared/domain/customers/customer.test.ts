/*
 * Checks birthdays, address details and the reading of stored customers. The cases pin down the
 * difference between an empty, a null and an absent value, on which changes to an address depend.
 */
import { listIssues } from '@shared/fields/issues';
import { expect, test } from 'vitest';
import {
  addressDetailParts,
  addressDetailsLine,
  birthdayInputSchema,
  customerAddressPatchSchema,
  customerDtoSchema,
} from './customer';

test.each([
  { day: 29, month: 2, accepted: true },
  { day: 30, month: 2, accepted: false },
  { day: 31, month: 4, accepted: false },
  { day: 31, month: 12, accepted: true },
])('a birthday on $day.$month: $accepted', ({ day, month, accepted }) => {
  const { error } = birthdayInputSchema.safeParse({ day, month });
  expect(error ? listIssues(error) : []).toEqual(
    accepted ? [] : [{ path: 'day', message: 'customers.invalid_birthday' }],
  );
});

test('a month that does not exist is the only thing wrong with its birthday', () => {
  // Month 13 has no length, so the day check would fail too and blame the day. The range check
  // aborts before it runs, which leaves one issue.
  const { error } = birthdayInputSchema.safeParse({ day: 12, month: 13 });
  expect(listIssues(error!).map(({ path }) => path)).toEqual(['month']);
});

test('an emptied address detail is cleared, an absent one stays as it was', () => {
  expect(customerAddressPatchSchema.parse({ building: '   ', door: ' 4 ' })).toEqual({
    building: null,
    door: '4',
  });
  // One character over the limit of 20.
  expect(customerAddressPatchSchema.safeParse({ floor: 'x'.repeat(21) }).success).toBe(false);
});

test('address details are told in the order in which one reaches the door', () => {
  // The keys stand in another order than the expected output, and the blank floor has to vanish
  // from it.
  const details = { door: '4', floor: ' ', building: '12/A' };

  expect(addressDetailParts(details, { separator: ': ' })).toEqual(['Bina No: 12/A', 'Kapı No: 4']);
  expect(addressDetailsLine(details)).toBe('Bina No 12/A · Kapı No 4');
  // Nothing to tell gives null, not an empty text.
  expect(addressDetailsLine({ floor: null })).toBeNull();
});

test('a customer that an older version stored still reads', () => {
  const id = '0197a3c2-5b1e-7f00-9d3a-2c4b6a8e0f12';
  const address = { id, label: 'Ev', fullText: 'Deniz Mah. Çınar Sok.', district: null, directions: null };
  const stored = {
    id,
    name: 'Ayşe Yılmaz',
    phone: '+905320000000',
    note: null,
    orderCount: 3,
    lastOrderAt: '2026-12-20T17:05:00.000Z',
    addresses: [address],
  };

  // Fields that the stored record lacks come back as null, in the customer and inside its
  // addresses.
  expect(customerDtoSchema.parse(stored)).toEqual({
    ...stored,
    birthDay: null,
    birthMonth: null,
    archivedAt: null,
    addresses: [{ ...address, building: null, floor: null, door: null, lat: null, lng: null }],
  });
});
