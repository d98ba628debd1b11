import type { CloudAnswer } from './cloud-send';
import { createsOneRow } from './creates-one-row';

type Desk<Input, Row> = {
  // What the cloud holds where a new one would appear.
  list: (input: Input) => Promise<CloudAnswer<readonly Row[]>>;
  create: (input: Input) => Promise<CloudAnswer<unknown>>;
  isSame: (row: Row, input: Input) => boolean;
};

// `isEarlier`: not this one was written down, but the one before it, whose answer had been lost.
export type Written<Input> = { input: Input; isEarlier: boolean };

// Money or goods sent a second time count twice, but two payments may also be alike: only what the cloud didn't hold before
// is the lost one. Staff may have typed something else by then, so the answer says what has arrived.
export function booksOnce<Input, Row extends { id: string }>({ list, create, isSame }: Desk<Input, Row>) {
  const createOne = createsOneRow<Written<Input>>();

  function book(input: Input) {
    const written = { input, isEarlier: false };
    let known: ReadonlySet<string> | null = null;
    return createOne({
      async make() {
        const before = await list(input);
        if (!before.ok) return before;
        known = new Set(before.data.map(({ id }) => id));
        const answer = await create(input);
        return answer.ok ? { ok: true, data: written } : answer;
      },
      async find() {
        // It was never sent.
        if (!known) return { ok: true, data: undefined };
        const now = await list(input);
        if (!now.ok) return now;
        const hasArrived = now.data.some((row) => !known?.has(row.id) && isSame(row, input));
        return { ok: true, data: hasArrived ? written : undefined };
      },
      async change({ input: earlier }) {
        const isEarlier = JSON.stringify(earlier) !== JSON.stringify(input);
        return { ok: true, data: { input: earlier, isEarlier } };
      },
    });
  }

  return Object.assign(book, { settle: async () => (await createOne.settle())?.input ?? null });
}
