import { runInThisContext } from 'node:vm';

// Lets whoever runs it live ahead of this computer's clock. As a text, since windows run it too.
export const liveAhead = (ms: number) => `
  globalThis.aheadMs = ${ms};
  globalThis.Date = globalThis.PracticeDate ??= ((Real) => class Date extends Real {
    static now() { return Real.now() + globalThis.aheadMs; }
    constructor(...given) { super(...(given.length > 0 ? given : [Date.now()])); }
  })(Date);
  undefined`;

export const liveAheadHere = (ms: number) => void runInThisContext(liveAhead(ms));
