const REMEMBERED_LINES = 2000;

// A phone names a table's round by its first line, and all that follows on the bill counts as the round. When two waiters
// send in the same moment, the second one's dishes follow there already.
export class PrintedRounds {
  // Each line, and the first line of the round with which it was printed.
  readonly #roundOf = new Map<string, string>();

  notYetPrinted(lineIds: readonly string[]): string[] {
    const [round] = lineIds;
    return lineIds.filter((id) => (this.#roundOf.get(id) ?? round) === round);
  }

  // A line that came out with the round before belongs to its own from now on: whoever asks again wants it again.
  note(lineIds: readonly string[]): void {
    for (const id of lineIds) {
      const printedWith = this.#roundOf.get(id);
      if (!printedWith || !lineIds.includes(printedWith)) this.#roundOf.set(id, lineIds[0]!);
    }
    for (const id of this.#roundOf.keys()) {
      if (this.#roundOf.size <= REMEMBERED_LINES) break;
      this.#roundOf.delete(id);
    }
  }
}
