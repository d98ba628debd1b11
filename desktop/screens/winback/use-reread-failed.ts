import type { CloudRead } from '@screens/base/cloud-read';
import { reconnected, useKeepReading } from '@screens/base/keep-reading';

const RETRY_MS = 30_000;

// Only what couldn't be read: the rest stays as it is under the hand.
export const useRereadFailed = (...reads: readonly Pick<CloudRead<unknown>, 'errorKey' | 'refresh'>[]) =>
  useKeepReading(() => Promise.all(reads.map((read) => read.errorKey && read.refresh())), {
    everyMs: RETRY_MS,
    pushes: [reconnected],
  });
