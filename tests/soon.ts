import { vi } from 'vitest';
import { PATIENCE_MS } from './patience';

// Until what a test expects has become true.
export const soon = <Found>(check: () => Found | Promise<Found>): Promise<Found> =>
  vi.waitFor(check, { timeout: PATIENCE_MS });
