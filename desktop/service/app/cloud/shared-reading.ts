// A list that takes long over a slow line. Whoever only needs it once waits for the one that is on its way.
export class SharedReading<Answer> {
  readonly #read: () => Promise<Answer>;
  #newest: Promise<Answer> | null = null;

  constructor(read: () => Promise<Answer>) {
    this.#read = read;
  }

  get onItsWay(): Promise<Answer> | null {
    return this.#newest;
  }

  // For whoever knows that the list has changed by now.
  anew(): Promise<Answer> {
    const reading = this.#read().finally(() => {
      if (this.#newest === reading) this.#newest = null;
    });
    this.#newest = reading;
    return reading;
  }

  once(): Promise<Answer> {
    return this.#newest ?? this.anew();
  }
}
