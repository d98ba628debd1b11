/*
 * Compares what a day should have brought in with what was counted, line by line, and adds the
 * differences up. Handovers are summed per courier first, because those sums serve twice: together
 * they belong to the shop's drawer, and singly they are what each courier is held to have paid in.
 * A difference is counted minus expected, so missing money is negative, and dayCloseVerdict puts
 * the total into a word.
 */
import type { CourierCashHandoverDto, DayCloseCourierInput, DayCloseExpected } from './day-close';

// What staff have counted so far. Null is not counted yet, which is something else than 0.
export type DayCloseCount = {
  openingCashKurus: number;
  cashKurus: number | null;
  cardKurus: number | null;
  courierCards: readonly DayCloseCourierInput[];
};

export type DayCloseContext = {
  handovers: readonly CourierCashHandoverDto[];
  previousCloseKurus: number | null;
};

// A line without a courier is the shop's own.
export type DayCloseLine = {
  key: string;
  kind: 'opening' | 'cash' | 'card';
  courierId: string | null;
  expectedKurus: number;
  countedKurus: number | null;
  differenceKurus: number;
};

/**
 * Several handovers by one courier add up: 5000 and 3000 give 8000. A courier without any has no
 * entry, so callers must supply the 0 themselves.
 */
export function handedCashByCourier(handovers: readonly CourierCashHandoverDto[]): Map<string, number> {
  const handed = new Map<string, number>();
  for (const { courierId, amountKurus } of handovers) {
    handed.set(courierId, (handed.get(courierId) ?? 0) + amountKurus);
  }
  return handed;
}

export function dayCloseLines(expected: DayCloseExpected, count: DayCloseCount, context: DayCloseContext) {
  const handed = handedCashByCourier(context.handovers);
  // If a courier is entered twice, the later card total wins.
  const cards = new Map(count.courierCards.map(({ courierId, cardKurus }) => [courierId, cardKurus]));

  // The drawer takes in the handovers of couriers who are missing from `expected.couriers` too,
  // though they get no lines of their own.
  const lines = [
    ...shopLines(expected, count, context.previousCloseKurus, sum([...handed.values()])),
    ...expected.couriers.flatMap((courier) =>
      courierLines(courier, handed.get(courier.courierId) ?? 0, cards.get(courier.courierId) ?? null),
    ),
  ];
  return { lines, differenceKurus: sum(lines.map((line) => line.differenceKurus)) };
}

function shopLines(
  { shop, cashExpenseKurus }: DayCloseExpected,
  { openingCashKurus, cashKurus, cardKurus }: DayCloseCount,
  previousCloseKurus: number | null,
  handedKurus: number,
): DayCloseLine[] {
  // Counts what couriers handed over, not what they collected, so a shortfall shows once, on the
  // courier's line. Opening 50000, shop cash 120000, handed 30000 and expenses 20000 expect
  // 180000.
  const drawerKurus = openingCashKurus + shop.cashKurus + handedKurus - cashExpenseKurus;
  const counted = [
    compare('cash', null, drawerKurus, cashKurus),
    compare('card', null, shop.cardKurus, cardKurus),
  ];
  // Without an earlier close there is nothing to hold the opening cash against. An earlier close
  // of 0 is still compared.
  return previousCloseKurus === null
    ? counted
    : [compare('opening', null, previousCloseKurus, openingCashKurus), ...counted];
}

// A courier is judged only once the card total is in, for the cash as well.
function courierLines(
  { courierId, cashKurus, cardKurus }: DayCloseExpected['couriers'][number],
  handedKurus: number,
  countedCardKurus: number | null,
): DayCloseLine[] {
  const cash = compare('cash', courierId, cashKurus, handedKurus);
  const card = compare('card', courierId, cardKurus, countedCardKurus);
  // The handed cash stays visible as counted; just its difference waits. With 10000 expected and
  // 8000 handed over, -2000 appears once the card total is in.
  return [countedCardKurus === null ? { ...cash, differenceKurus: 0 } : cash, card];
}

/**
 * Not counted yet gives 0 and leaves the total alone, while a counted 0 against 5000 gives -5000.
 */
const compare = (
  kind: DayCloseLine['kind'],
  courierId: string | null,
  expectedKurus: number,
  countedKurus: number | null,
): DayCloseLine => ({
  key: courierId === null ? `shop:${kind}` : `courier:${courierId}:${kind}`,
  kind,
  courierId,
  expectedKurus,
  countedKurus,
  differenceKurus: countedKurus === null ? 0 : countedKurus - expectedKurus,
});

/**
 * The starting 0 lets an empty list add up to 0; without it `reduce` would throw.
 */
const sum = (amounts: readonly number[]) => amounts.reduce((total, kurus) => total + kurus, 0);

// One kuruş either way decides.
export function dayCloseVerdict(differenceKurus: number): 'short' | 'over' | 'even' {
  if (differenceKurus === 0) return 'even';
  return differenceKurus < 0 ? 'short' : 'over';
}
