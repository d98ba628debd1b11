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
    kill();
    expect(await ended).toBe(1);

    rmSync(folder, { recursive: true });
  },
);
