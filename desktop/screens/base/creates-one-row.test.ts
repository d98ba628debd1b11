/*
 * Runs one `createsOneRow` guard through two lost presses whose lookups overlap, with an array as
 * the cloud's rows. The late answer about the first press must not wipe out what is remembered of
 * the second.
 */
import { expect, test } from 'vitest';
import type { CloudAnswer } from './cloud-send';
import { createsOneRow } from './creates-one-row';

const LOST = { ok: false, status: 0, errorKey: 'error.network' } as const;

test('a press that gets lost while the one before it is still looked for makes no second row', async () => {
  const rows: string[] = [];
  let isDown = true;
  const find = (name: string) => async (): Promise<CloudAnswer<string | undefined>> =>
    isDown ? LOST : { ok: true, data: rows.find((row) => row === name) };
  const press = (name: string, arrives: boolean) =>
    create({
      async make() {
        if (arrives) rows.push(name);
        // The line drops together with the answer, so the lookup that `send` makes right after
        // this fails too.
        isDown = true;
        return LOST;
      },
      find: name === 'first' ? () => look() : find(name),
      change: async (row) => ({ ok: true, data: row }),
    });
  const create = createsOneRow<string>();
  let look = find('first');
  await press('first', false);

  // Whoever leaves the form waits for a slow answer, and has begun the next row by then.
  let answer = (_: CloudAnswer<undefined>) => {};
  look = () => new Promise((resolve) => (answer = resolve));
  const left = create.settle();
  // `settle` already waits on the promise above, so this quick "nothing" reaches only the second
  // press and lets it go on to `make`.
  look = async () => ({ ok: true, data: undefined });
  await press('second', true);
  answer({ ok: true, data: undefined });
  await left;

  // Had `settle` cleared the newer lookup, this press would call `make` and push "second" twice.
  isDown = false;
  expect(await press('second', true)).toEqual({ ok: true, data: 'second' });
  expect(rows).toEqual(['second']);
});
