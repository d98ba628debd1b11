import { vi } from 'vitest';
import { PATIENCE_MS } from '../practice/patience';

// Until what a test expects has become true.
export const soon = <Found>(check: () => Found | Promise<Found>): Promise<Found> =>
  vi.waitFor(check, { timeout: PATIENCE_MS });
