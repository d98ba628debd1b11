/*
 * Runs a shell script in place of the browser and checks which code `ended` gives when the script
 * has to be killed. The script writes its events to descriptor 4, closes its ends of the pipe in
 * some cases, then sleeps until the kill that startBrowser has scheduled.
 */
import { chmodSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, vi } from 'vitest';
import { unixTest } from '../../tests/unix-test';
import { startBrowser } from './browser';

/**
 * The script's printf turns the written \0 into the zero byte that ends a message.
 */
const told = (method: string, params: object) => `${JSON.stringify({ method, params })}\\0`;
const windowCloses =
  told('Target.attachedToTarget', { sessionId: 'page', targetInfo: { targetId: 'window' } }) +
  told('Target.detachedFromTarget', { targetId: 'window' });

const leaves = 'exec 3<&- 4>&-';

unixTest.each([
  { name: 'can no longer be reached counts as gone', tells: '', ends: leaves, code: 1 },
  {
    name: 'still goes on after its window was closed counts as closed',
    tells: windowCloses,
    ends: leaves,
    code: 0,
  },
  { name: 'hangs as soon as its window was closed counts as closed', tells: windowCloses, ends: '', code: 0 },
])('a browser that $name', async ({ tells, ends, code }) => {
  const folder = mkdtempSync(join(tmpdir(), 'tarlemo-browser-'));
  const program = join(folder, 'browser');
  writeFileSync(program, `#!/bin/sh\nprintf '${tells}' >&4\n${ends}\nexec sleep 60\n`);
  chmodSync(program, 0o755);
  // Set before the start, so that the timer can't be missed.
  const later = vi.spyOn(globalThis, 'setTimeout');

  const { ended } = startBrowser(program, []);
  const end = vi.fn();
  void ended.then(end);
  // It is given five seconds to end by itself. Whatever else runs in this process has timers, too.
  const [kill] = await vi.waitFor(() => {
    const timer = later.mock.calls.find(([, ms]) => ms === 5000);
    expect(timer).toBeDefined();
    return timer!;
  });
  expect(end).not.toHaveBeenCalled();
  // SIGKILL leaves no exit code: null || 1 gives 1, unless the closed window has set isEnding,
  // which gives 0.
  kill();
  expect(await ended).toBe(code);

  rmSync(folder, { recursive: true });
});
