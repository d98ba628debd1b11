import { bridge } from '@screens/base/bridge';
import { useCloudRead } from '@screens/base/cloud-read';
import { useKeepReading } from '@screens/base/keep-reading';
import { useState } from 'react';
import type * as z from 'zod';

const REFRESH_MS = 30_000;
const LOAD_TIMEOUT_MS = 8_000;

// What the cloud says now, read again and again. Without an answer there is nothing: old figures would pass for live ones.
export function useLiveRead<Data>(path: string, record: z.ZodType<Data>) {
  const { data, errorKey, isLoading, refresh } = useCloudRead(path, record, {
    giveUpAfterMs: LOAD_TIMEOUT_MS,
  });
  // As long as nothing could be read, each attempt counts as loading; the placeholder is for the first one only.
  const [isAnswered, setIsAnswered] = useState(false);
  if (!isLoading && !isAnswered) setIsAnswered(true);

  useKeepReading(refresh, { everyMs: REFRESH_MS, pushes: [bridge.orders.onChanged] });

  return { data: errorKey ? null : data, isLoading: !isAnswered };
}
