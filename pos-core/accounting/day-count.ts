import type {
  CourierCashHandoverDto,
  DayCloseDto,
  DayCloseInput,
} from '@shared/records/accounting/day-close';
import {
  type DayCloseCount,
  dayCloseLines,
  dayCloseVerdict,
  handedCashByCourier,
} from '@shared/records/accounting/day-close-lines';

export type DayCount = DayCloseCount & { note: string };

// What staff have typed for a day and not saved yet. Null: they emptied the field.
export type TypedCount = {
  openingCashKurus?: number;
  cashKurus?: number | null;
  cardKurus?: number | null;
  note?: string;
  courierCards?: Readonly<Record<string, number | null>>;
};

// A closed day shows what was saved; any other begins with the morning's count, or with last night's close.
function storedCount({ saved, opening, previousCashKurus }: DayCloseDto): DayCount {
  if (!saved) {
    const openingCashKurus = opening?.cashKurus ?? previousCashKurus ?? 0;
    return { openingCashKurus, cashKurus: null, cardKurus: null, courierCards: [], note: '' };
  }
  const { openingCashKurus, cashKurus, cardKurus, couriers, note } = saved;
  const courierCards = couriers.map(({ courierId, cardKurus }) => ({ courierId, cardKurus }));
  return { openingCashKurus, cashKurus, cardKurus, courierCards, note: note ?? '' };
}

// What was typed lies over the newest record, whatever another till has saved in between.
export function dayCount(day: DayCloseDto, typed: TypedCount): DayCount {
  const { openingCashKurus, courierCards: typedCards = {}, ...others } = typed;
  const stored = storedCount(day);
  const cards = new Map<string, number | null>(
    stored.courierCards.map(({ courierId, cardKurus }) => [courierId, cardKurus]),
  );
  for (const [courierId, cardKurus] of Object.entries(typedCards)) cards.set(courierId, cardKurus);
  return {
    ...stored,
    ...others,
    // With the close the morning's figure is settled.
    ...(openingCashKurus !== undefined && !day.saved && { openingCashKurus }),
    courierCards: [...cards].flatMap(([courierId, cardKurus]) =>
      cardKurus === null ? [] : { courierId, cardKurus },
    ),
  };
}

export function dayFigures(day: DayCloseDto, count: DayCount) {
  const { lines, differenceKurus } = dayCloseLines(day.expected, count, {
    handovers: day.handovers,
    previousCloseKurus: day.previousCashKurus,
  });
  const lineOf = (key: string) => lines.find((line) => line.key === key);
  const cash = lineOf('shop:cash')!;
  const card = lineOf('shop:card')!;
  const openingKurus = lineOf('shop:opening')?.differenceKurus ?? 0;
  const shopKurus = cash.differenceKurus + card.differenceKurus;
  const isCounted = count.cashKurus !== null || count.cardKurus !== null || count.courierCards.length > 0;
  return {
    lines,
    cash,
    card,
    differences: { openingKurus, shopKurus, couriersKurus: differenceKurus - shopKurus - openingKurus },
    differenceKurus,
    // Null while nothing of the evening is counted.
    verdict: isCounted || day.saved ? dayCloseVerdict(differenceKurus) : null,
    handedKurus: day.handovers.reduce((sum, { amountKurus }) => sum + amountKurus, 0),
  };
}

export type DayFigures = ReturnType<typeof dayFigures>;

// What a courier has still to hand in; below 0 it was too much.
export function cashLeftWith({ expected, handovers }: DayCloseDto, courierId: string): number {
  const courier = expected.couriers.find((each) => each.courierId === courierId);
  return (courier?.cashKurus ?? 0) - (handedCashByCourier(handovers).get(courierId) ?? 0);
}

type Handover = Pick<CourierCashHandoverDto, 'courierId' | 'amountKurus'>;

const handoversOf = ({ handovers }: DayCloseDto, courierId: string) =>
  handovers.filter((each) => each.courierId === courierId);

// Whether staff who take in a courier's cash have seen what it rests on. What customers have paid him since changes nothing
// for those who take in a part.
export function isHandoverAsShown(
  now: DayCloseDto,
  shown: DayCloseDto,
  { courierId, amountKurus }: Handover,
): boolean {
  const leftKurus = cashLeftWith(shown, courierId);
  const isTaken = handoversOf(now, courierId).length !== handoversOf(shown, courierId).length;
  return !isTaken && (amountKurus !== leftKurus || cashLeftWith(now, courierId) === leftKurus);
}

// Two tills may take in the same cash in the same moment: the later of both handovers, and the one before it that staff
// haven't seen. Both tills name the same one as the later.
export function doubledHandover(now: DayCloseDto, shown: DayCloseDto, { courierId, amountKurus }: Handover) {
  const seen = new Set(shown.handovers.map(({ id }) => id));
  const unseen = handoversOf(now, courierId).filter(({ id }) => !seen.has(id));
  const own = unseen.findLastIndex((each) => each.amountKurus === amountKurus);
  const [later, earlier] = [unseen[own], unseen[own - 1]];
  return later && earlier ? { later, earlier } : null;
}

export type DoubledHandover = NonNullable<ReturnType<typeof doubledHandover>>;

// Null until the till's cash and cards are counted.
export function closeInput(businessDate: string, count: DayCount): DayCloseInput | null {
  const { openingCashKurus, cashKurus, cardKurus, courierCards, note } = count;
  if (cashKurus === null || cardKurus === null) return null;
  const couriers = [...courierCards];
  return { businessDate, openingCashKurus, cashKurus, cardKurus, couriers, note: note.trim() || null };
}

// Whether the day was closed with exactly these figures.
export function isClosedWith({ saved }: DayCloseDto, input: DayCloseInput): boolean {
  if (!saved) return false;
  const cards = new Map(saved.couriers.map(({ courierId, cardKurus }) => [courierId, cardKurus]));
  return (
    saved.openingCashKurus === input.openingCashKurus &&
    saved.cashKurus === input.cashKurus &&
    saved.cardKurus === input.cardKurus &&
    (saved.note ?? null) === (input.note ?? null) &&
    cards.size === input.couriers.length &&
    input.couriers.every(({ courierId, cardKurus }) => cards.get(courierId) === cardKurus)
  );
}
