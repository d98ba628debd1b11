import { chmodSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { startBrowser } from './browser';

test.runIf(process.platform !== 'win32')(
  'a browser that can no longer be reached counts as gone, though it goes on',
  async () => {
    const folder = mkdtempSync(join(tmpdir(), 'tarlemo-browser-'));
    const program = join(folder, 'browser');
    writeFileSync(program, '#!/bin/sh\nexec 3<&- 4>&-\nexec sleep 60\n');
    chmodSync(program, 0o755);
    vi.useFakeTimers({ toFake: ['setTimeout'] });

    const { ended } = startBrowser(program, []);
    const end = vi.fn();
    void ended.then(end);
    await vi.waitFor(() => expect(vi.getTimerCount()).toBe(1));
    expect(end).not.toHaveBeenCalled();
    vi.runAllTimers();
    expect(await ended).toBe(1);

    vi.useRealTimers();
    rmSync(folder, { recursive: true });
  },
);
