/*
 * Makes up the closed days with which a practice restaurant starts, and hands out the map of days
 * of each restaurant. The days are built from the oldest to yesterday, and the cash counted in one
 * evening opens the next morning. Each day takes its figures from the orders and expenses of its
 * date. Callers add later days to the same map, so it is shared, changeable state.
 */
import { addIsoDays, istanbulInstant } from '@shared/domain/time/istanbul';
import type { CourierCashHandoverDto, DayCloseDto } from '@shared/records/accounting/day-close';
import { dayCloseLines } from '@shared/records/accounting/day-close-lines';
import { PRACTICE_TEAM } from '../core/accounts';
import { perRestaurant } from '../core/per-restaurant';
import { businessToday } from '../core/periods';
import type { Restaurant } from '../core/restaurant';
import { type DataRestaurant, dataId } from '../data/ids';
import { expectedOn } from './day-figures';

export type ClosedDay = Pick<DayCloseDto, 'opening' | 'saved' | 'handovers'>;

// The till never holds less in the evening: the next day pays its deliveries from it.
const LEAST_CASH_KURUS = 2_000_000;
// Of the days before today, oldest first.
const DIFFERENCES_KURUS = [0, -4_500, 0, 2_000, 0, 0, -15_000, 0];

/**
 * Takes an hour of the İstanbul day and passes it on in minutes: 22 becomes 1320.
 */
const at = (date: string, hour: number) => istanbulInstant(date, hour * 60).toISOString();

// By business day. The practice restaurants have closed the last days, some of them with a difference.
export const closedDays = perRestaurant((restaurant) => {
  const { practice } = restaurant;
  // Without a practice number there is no made-up past, and the map starts empty.
  if (practice === null) return new Map<string, ClosedDay>();
  // A trial run from an empty till shows how low the cash would sink. If the lowest evening is
  // -300,000, the real run opens with 2,300,000 and that evening ends at 2,000,000. This holds as
  // long as the opening cash is simply added to what the drawer should contain.
  const evenings = [...closeDays(restaurant, practice, 0).values()].map(({ saved }) => saved?.cashKurus ?? 0);
  return closeDays(restaurant, practice, LEAST_CASH_KURUS - Math.min(0, ...evenings));
});

function closeDays(restaurant: Restaurant, practice: DataRestaurant, firstCashKurus: number) {
  const days = new Map<string, ClosedDay>();
  const today = businessToday(restaurant);
  let cashKurus = firstCashKurus;
  for (const [index, differenceKurus] of DIFFERENCES_KURUS.entries()) {
    // With eight differences, index 0 is eight days ago and index 7 is yesterday, so today stays
    // open.
    const date = addIsoDays(today, index - DIFFERENCES_KURUS.length);
    const day = closedDay(restaurant, practice, date, cashKurus, differenceKurus);
    days.set(date, day);
    // What was counted goes on to the next day, difference included, so a shortage is carried
    // along and not made up.
    cashKurus = day.saved?.cashKurus ?? cashKurus;
  }
  return days;
}

function closedDay(
  restaurant: Restaurant,
  practice: DataRestaurant,
  date: string,
  openingCashKurus: number,
  differenceKurus: number,
): ClosedDay {
  // Asked without handovers first, because the handovers are made from the cash that each courier
  // should hold. The figures are worked out again below once they exist.
  const { couriers } = expectedOn(restaurant, date, []);
  const name = PRACTICE_TEAM[0].name;
  // Each courier hands in exactly what is expected, and one without cash gets no entry. The ids
  // come from date and position, so the order of the couriers matters for them.
  const handovers = couriers
    .filter(({ cashKurus }) => cashKurus > 0)
    .map(
      ({ courierId, cashKurus }, index): CourierCashHandoverDto => ({
        id: dataId(practice, `handover ${date}`, index + 1),
        courierId,
        amountKurus: cashKurus,
        note: null,
        receivedByName: name,
        createdAt: at(date, 22),
      }),
    );
  const expected = expectedOn(restaurant, date, handovers);
  // Only the expected drawer figure is read from the lines, so the counted cash can be 0 here. The
  // count is then derived from that figure plus the wanted difference.
  const count = { openingCashKurus, cashKurus: 0, cardKurus: expected.shop.cardKurus, courierCards: [] };
  const { lines } = dayCloseLines(expected, count, { handovers, previousCloseKurus: null });
  const drawerKurus = lines.find(({ key }) => key === 'shop:cash')?.expectedKurus ?? 0;
  return {
    opening: { cashKurus: openingCashKurus, countedAt: at(date, 10), countedByName: name },
    saved: {
      openingCashKurus,
      cashKurus: drawerKurus + differenceKurus,
      cardKurus: expected.shop.cardKurus,
      couriers: couriers.map(({ courierId, cashKurus, cardKurus }) => ({ courierId, cashKurus, cardKurus })),
      note: differenceKurus < -10_000 ? 'Bozuk para eksik, yarın tamamlanacak' : null,
      differenceKurus,
      closedAt: at(date, 23),
      closedByName: name,
    },
    handovers,
  };
}
