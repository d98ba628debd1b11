import { SERVER_ERROR_KEY } from '@core/error-key';
import type { TextKey } from '@core/translate';
import { useCloudRead } from '@screens/base/cloud-read';
import { useEffect, useEffectEvent } from 'react';
import type * as z from 'zod';
import type { Store } from './use-store';

const FAILED = 'integrations.store.failed';

// A list that can't be read is told, and closes its dialog.
export function useClosesUnread(errorKey: string | null, store: Store, onClose: () => void) {
  const giveUp = useEffectEvent((key: string) => {
    store.fail(key === SERVER_ERROR_KEY ? FAILED : key);
    onClose();
  });
  useEffect(() => {
    if (errorKey) giveUp(errorKey);
  }, [errorKey]);
}

// What a dialog shows of the platform is read anew each time it opens.
export function useStoreReading<Data>(
  store: Store,
  path: string,
  record: z.ZodType<Data>,
  onClose: () => void,
  // What is said of every failure, in place of its own reason.
  { errorKey }: { errorKey?: TextKey } = {},
) {
  const reading = useCloudRead(store.base + path, record, { forgets: true });
  useClosesUnread(reading.errorKey && (errorKey ?? reading.errorKey), store, onClose);
  return reading;
}
