/*
 * Tests the sharing of runs with a fake reading that copies `truth` into `known`, and then the
 * recovery after a rejected run.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import { expect, test } from 'vitest';
import { oneAtATime } from './one-at-a-time';

test('each asker gets what is true after asking, without two runs at once', async () => {
  let truth = 0;
  let known = 0;
  let runs = 0;
  let running = 0;
  const read = oneAtATime(async () => {
    runs += 1;
    expect(++running).toBe(1);
    const answer = truth;
    await sleep(1);
    running -= 1;
    known = answer;
  });

  // `map` starts all three before any wait ends: the first run has read 1 by the time 2 and 3 are
  // set, and the second run reads 3 for both later askers.
  const askers = [1, 2, 3].map(async (change) => {
    truth = change;
    await read();
    return known;
  });
  expect(await Promise.all(askers)).toEqual([1, 3, 3]);
  expect(runs).toBe(2);
});

test('a run that failed holds up nobody who asks after it', async () => {
  const answers = [Promise.reject(new Error('the database is locked')), Promise.resolve(), Promise.resolve()];
  const read = oneAtATime(() => answers.shift() ?? Promise.reject(new Error('one run too many')));
  const first = read();
  const second = read();
  await expect(first).rejects.toThrow('locked');
  await second;
  await read();
});
