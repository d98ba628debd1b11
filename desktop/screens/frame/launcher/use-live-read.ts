import { bridge } from '@screens/base/bridge';
import { useCloudRead } from '@screens/base/cloud-read';
import { oneAtATime } from '@screens/base/one-at-a-time';
import { useEffect, useState } from 'react';
import type * as z from 'zod';

const REFRESH_MS = 30_000;

// What the cloud says now, read again and again. Without an answer there is nothing: old figures would pass for live ones.
export function useLiveRead<Data>(path: string, record: z.ZodType<Data>) {
  const { data, errorKey, isLoading, refresh } = useCloudRead(path, record);
  // As long as nothing could be read, each attempt counts as loading; the placeholder is for the first one only.
  const [isAnswered, setIsAnswered] = useState(false);
  if (!isLoading && !isAnswered) setIsAnswered(true);

  useEffect(() => {
    // One read at a time, so that a slow cloud gets to answer however often the orders change.
    const keepUp = oneAtATime(refresh);
    const timer = setInterval(keepUp, REFRESH_MS);
    const unsubscribe = bridge.orders.onChanged(keepUp);
    return () => {
      clearInterval(timer);
      unsubscribe();
    };
  }, [refresh]);

  return { data: errorKey ? null : data, isLoading: !isAnswered };
}
