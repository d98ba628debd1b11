// Of two answers the one that was asked for later is the newer, whichever comes first.
export class NewestAnswer {
  #lastAsked = 0;
  #lastUsed = 0;

  // To be called when something is asked. What it gives tells whether that answer may still be used.
  ask(): () => boolean {
    this.#lastAsked += 1;
    const asked = this.#lastAsked;
    return () => {
      if (asked < this.#lastUsed) return false;
      this.#lastUsed = asked;
      return true;
    };
  }
}
