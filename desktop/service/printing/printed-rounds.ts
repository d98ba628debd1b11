import type { OrderItemDto } from '@shared/domain/orders/order';

const REMEMBERED_LINES = 2000;

function keepNewest(lines: Map<string, unknown>) {
  for (const id of lines.keys()) {
    if (lines.size <= REMEMBERED_LINES) break;
    lines.delete(id);
  }
}

type Lines = readonly Pick<OrderItemDto, 'id' | 'qty'>[];

// A phone names a table's round by its first line, and all that follows on the bill counts as the round. When two waiters
// send in the same moment, the second one's dishes follow there already.
export class PrintedRounds {
  // Each line, and the first line of the round with which it is printed.
  readonly #roundOf = new Map<string, string>();
  // How many of each line. Some clouds put the same dish of a later round into the line that is there.
  readonly #qtyOf = new Map<string, number>();

  // Another till may print that one.
  begins(roundId: string): void {
    if (!this.#roundOf.has(roundId)) this.#roundOf.set(roundId, roundId);
  }

  // `lines` are those of the bill that are asked for, in its order.
  notYetPrinted(lineIds: readonly string[], lines: Lines): string[] {
    const rounds = this.#roundsOf(lineIds);
    // What a round has put into older lines is named after its own.
    const own = lines.findIndex(({ id }) => id === lineIds[0]);
    const grown = lines.filter(({ id, qty }, index) => index < own || qty > (this.#qtyOf.get(id) ?? qty));
    return [...lineIds.filter((_, index) => rounds[index] === lineIds[0]), ...grown.map(({ id }) => id)];
  }

  // A line that came out with the round before belongs to its own from now on: whoever asks again wants it again.
  note(lineIds: readonly string[], lines: Lines): void {
    const own = lineIds[0]!;
    for (const [index, round] of this.#roundsOf(lineIds).entries()) {
      if (round === own || !lineIds.includes(round)) this.#roundOf.set(lineIds[index]!, own);
    }
    for (const { id, qty } of lines) this.#qtyOf.set(id, qty);
    keepNewest(this.#roundOf);
    keepNewest(this.#qtyOf);
  }

  // A line that wasn't printed yet belongs to the last round that begins before it.
  #roundsOf(lineIds: readonly string[]): string[] {
    let last = lineIds[0]!;
    return lineIds.map((id) => {
      const round = this.#roundOf.get(id);
      if (round === id) last = id;
      return round ?? last;
    });
  }
}
