import { type CloudAnswer, isUnanswered } from '@screens/base/cloud-send';

type Desk<Input, Row> = {
  // What the cloud holds where a new one would appear.
  list: (input: Input) => Promise<CloudAnswer<readonly Row[]>>;
  create: (input: Input) => Promise<CloudAnswer<unknown>>;
  isSame: (row: Row, input: Input) => boolean;
};

type Sent<Input> = { input: Input; knownIds: ReadonlySet<string> };

// `isEarlier`: not this one was written down, but the one before it, whose answer had been lost.
export type Written<Input> = { input: Input; isEarlier: boolean };

// Money that is sent a second time counts twice: after a lost answer the cloud is asked first, at once and before the next
// one is sent. Staff may have typed something else by then, so the answer says what has arrived.
export function createOnce<Input, Row extends { id: string }>({ list, create, isSame }: Desk<Input, Row>) {
  let unsure: Sent<Input> | null = null;

  async function hasArrived({ input, knownIds }: Sent<Input>): Promise<CloudAnswer<boolean>> {
    const now = await list(input);
    return now.ok
      ? { ok: true, data: now.data.some((row) => !knownIds.has(row.id) && isSame(row, input)) }
      : now;
  }

  return async function send(input: Input): Promise<CloudAnswer<Written<Input>>> {
    if (unsure) {
      const earlier = unsure.input;
      const found = await hasArrived(unsure);
      if (!found.ok) return found;
      unsure = null;
      const isEarlier = JSON.stringify(earlier) !== JSON.stringify(input);
      if (found.data) return { ok: true, data: { input: earlier, isEarlier } };
    }
    const before = await list(input);
    if (!before.ok) return before;
    const answer = await create(input);
    const written = { ok: true, data: { input, isEarlier: false } } as const;
    if (answer.ok) return written;
    if (!isUnanswered(answer)) return answer;
    unsure = { input, knownIds: new Set(before.data.map(({ id }) => id)) };
    const found = await hasArrived(unsure);
    if (!found.ok || !found.data) return answer;
    unsure = null;
    return written;
  };
}
