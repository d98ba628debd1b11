import type { Requests } from '@bridge/contract';

// A till as the faults see it: it starts, is called as its page would call it, and dies.
export interface Till {
  readonly dataFolder: string;
  // What its service wrote to the terminal.
  readonly output: string;
  start(): Promise<void>;
  // Rejects with `TillDied` when it dies before it has answered.
  call<Channel extends keyof Requests>(
    channel: Channel,
    ...args: Parameters<Requests[Channel]>
  ): Promise<ReturnType<Requests[Channel]>>;
  kill(): Promise<void>;
}

export class TillDied extends Error {}

export async function untilItDies(work: () => Promise<unknown>) {
  try {
    await work();
  } catch (error) {
    if (!(error instanceof TillDied)) throw error;
  }
}
