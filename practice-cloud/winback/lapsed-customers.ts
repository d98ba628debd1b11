/*
 * Works out from the closed orders who has ordered, how much and how long ago, and joins this with
 * what the contact book says of them. From these rows whomToWrite picks the audience that
 * campaigns and runs share, leaving out those who opted out or were written to too recently.
 */
import { istanbulDaysBetween } from '@shared/domain/time/istanbul';
import {
  WINBACK_OPT_OUT_CODE_ALPHABET,
  WINBACK_OPT_OUT_CODE_LENGTH,
  type WinbackOptOutRef,
} from '@shared/records/winback/opt-out';
import type { WinbackRow } from '@shared/records/winback/winback-lists';
import { groupBy } from '../core/group-by';
import { isClosed } from '../core/order-record';
import type { Restaurant } from '../core/restaurant';
import { createRandom } from '../data/random';
import { standingOf } from './contact-book';

// Everybody who has ordered, whoever came last first.
export function customersWhoOrdered(restaurant: Restaurant): WinbackRow[] {
  // Each group keeps the order of `restaurant.orders`, which must be oldest first: the last of a
  // group is taken as the latest order.
  const orders = groupBy(restaurant.orders.filter(isClosed), ({ customerId }) => customerId);
  const rows = restaurant.customers.flatMap(({ id, name, phone, archivedAt }): WinbackRow[] => {
    const theirs = orders.get(id);
    const lastOrderAt = theirs?.at(-1)?.createdAt;
    if (!theirs || !lastOrderAt || archivedAt) return [];
    // A last order dated in the future gives 0 days, not a negative number.
    return [
      {
        customerId: id,
        name,
        phone,
        orderCount: theirs.length,
        totalSpentKurus: theirs.reduce((sum, { grandTotalKurus }) => sum + grandTotalKurus, 0),
        lastOrderAt,
        daysSince: Math.max(0, istanbulDaysBetween(new Date(lastOrderAt), Date.now())),
        ...standingOf(restaurant, id),
        optOut: optOutOf(phone),
      },
    ];
  });
  return rows.sort((a, b) => b.lastOrderAt.localeCompare(a.lastOrderAt));
}

/**
 * The code is worked out from the phone, not stored. The last nine characters are the seed, so
 * phones that differ only before them share it.
 */
export function optOutOf(phone: string): WinbackOptOutRef {
  const random = createRandom(Number(phone.slice(-9)));
  const letters = Array.from({ length: WINBACK_OPT_OUT_CODE_LENGTH }, () =>
    random.pick([...WINBACK_OPT_OUT_CODE_ALPHABET]),
  );
  const code = letters.join('');
  return { code, url: `https://siparis.example/dur/${code}` };
}

type Audience = { isMeant: (row: WinbackRow) => boolean; cooldownDays: number };

// Who may be written to now, the best customers first.
export const whomToWrite = (restaurant: Restaurant, { isMeant, cooldownDays }: Audience): WinbackRow[] =>
  customersWhoOrdered(restaurant)
    .filter((row) => !row.optedOut && isMeant(row) && isRested(row, cooldownDays))
    .sort((a, b) => b.totalSpentKurus - a.totalSpentKurus);

/**
 * Never written to counts as rested. With a cooldown of 14, a message 14 Istanbul days ago allows
 * the next one, and 13 days ago does not.
 */
const isRested = ({ lastContactAt }: WinbackRow, cooldownDays: number) =>
  lastContactAt === null || istanbulDaysBetween(new Date(lastContactAt), Date.now()) >= cooldownDays;
