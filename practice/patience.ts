// What hasn't come by then never comes. It ends what hangs; no test judges how fast a computer is.
export const PATIENCE_MS = 120_000;
