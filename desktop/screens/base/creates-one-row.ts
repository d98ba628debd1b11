import { type CloudAnswer, isUnanswered } from './cloud-send';

// `Made` is what the cloud answers when it has made or changed a row.
export type NewRow<Row, Made = Row> = {
  make: () => Promise<CloudAnswer<Made>>;
  // What the cloud made of a press whose answer was lost. Undefined: nothing.
  find: () => Promise<CloudAnswer<Row | undefined>>;
  // Staff may have gone on typing since that press.
  change: (found: Row) => Promise<CloudAnswer<Made>>;
};

// However often "Kaydet" is pressed over a bad line, one row is made: what was lost is looked for at once, and again before
// anything is sent anew.
export function createsOneRow<Row, Made = Row>() {
  let findLost: NewRow<Row>['find'] | null = null;

  async function send({ make, find, change }: NewRow<Row, Made>): Promise<CloudAnswer<Made | Row>> {
    const lost = await findLost?.();
    if (lost && !lost.ok) return lost;
    if (lost?.data) return change(lost.data);
    const answer = await make();
    if (!isUnanswered(answer)) return answer;
    findLost = find;
    const found = await find();
    return found.ok && found.data ? { ok: true, data: found.data } : answer;
  }

  async function create(row: NewRow<Row, Made>) {
    const answer = await send(row);
    if (answer.ok) findLost = null;
    return answer;
  }

  return Object.assign(create, {
    // For whoever leaves the form: what a press has made whose answer was lost. Null: nothing, or nobody knows yet. Once that
    // is known, what they make next is another row.
    async settle(): Promise<Row | null> {
      const asked = findLost;
      const lost = await asked?.();
      if (lost?.ok === false) return null;
      // Another press may have got lost while this one was looked for.
      if (findLost === asked) findLost = null;
      return lost?.data ?? null;
    },
  });
}
