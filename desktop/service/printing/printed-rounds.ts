const REMEMBERED_LINES = 2000;

// A phone names a table's round by its first line, and all that follows on the bill counts as the round. When two waiters
// send in the same moment, the second one's dishes follow there already.
export class PrintedRounds {
  // Each line, and the first line of the round with which it is printed.
  readonly #roundOf = new Map<string, string>();

  // Another till may print that one.
  begins(roundId: string): void {
    if (!this.#roundOf.has(roundId)) this.#roundOf.set(roundId, roundId);
  }

  notYetPrinted(lineIds: readonly string[]): string[] {
    const rounds = this.#roundsOf(lineIds);
    return lineIds.filter((_, index) => rounds[index] === lineIds[0]);
  }

  // A line that came out with the round before belongs to its own from now on: whoever asks again wants it again.
  note(lineIds: readonly string[]): void {
    const own = lineIds[0]!;
    for (const [index, round] of this.#roundsOf(lineIds).entries()) {
      if (round === own || !lineIds.includes(round)) this.#roundOf.set(lineIds[index]!, own);
    }
    for (const id of this.#roundOf.keys()) {
      if (this.#roundOf.size <= REMEMBERED_LINES) break;
      this.#roundOf.delete(id);
    }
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
