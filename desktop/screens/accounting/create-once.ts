import { type CloudAnswer, isUnanswered } from '@screens/base/cloud-send';

type Desk<Input, Row> = {
  // What the cloud holds where a new one would appear.
  list: (input: Input) => Promise<CloudAnswer<readonly Row[]>>;
  create: (input: Input) => Promise<CloudAnswer<Row>>;
  isSame: (row: Row, input: Input) => boolean;
};

// Money that is sent a second time counts twice. When an answer is lost, what is new in the cloud and equals what was sent
// is taken for it, at once or at the next press.
export function createOnce<Input, Row extends { id: string }>({ list, create, isSame }: Desk<Input, Row>) {
  let unsure: { input: Input; knownIds: ReadonlySet<string> } | null = null;

  const arrived = (rows: readonly Row[], input: Input) =>
    rows.find((row) => unsure && !unsure.knownIds.has(row.id) && isSame(row, input));

  return async function send(input: Input): Promise<CloudAnswer<Row>> {
    const before = await list(input);
    if (!before.ok) return before;
    const earlier = unsure && JSON.stringify(unsure.input) === JSON.stringify(input);
    const found = earlier && arrived(before.data, input);
    if (found) {
      unsure = null;
      return { ok: true, data: found };
    }
    const answer = await create(input);
    unsure = isUnanswered(answer) ? { input, knownIds: new Set(before.data.map(({ id }) => id)) } : null;
    if (!unsure) return answer;
    const after = await list(input);
    const created = after.ok && arrived(after.data, input);
    if (!created) return answer;
    unsure = null;
    return { ok: true, data: created };
  };
}
