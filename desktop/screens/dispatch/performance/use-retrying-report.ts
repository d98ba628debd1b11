import { RETRY_DELAY_MS, shouldRetry } from '@core/dispatch/courier-perf';
import { NETWORK_ERROR_KEY, SERVER_ERROR_KEY } from '@core/error-key';
import type { TextKey } from '@core/translate';
import { sendCloud } from '@screens/base/cloud-send';
import { queryClient } from '@screens/base/query-client';
import { useQuery } from '@tanstack/react-query';
import { useRef } from 'react';
import type * as z from 'zod';

const LOST = { ok: false, status: 0 } as const;
const OK = 200;
const FORBIDDEN = 403;

type Figures<Data> = { path: string; data: Data };

function reportErrorKey(status: number): TextKey {
  if (status === FORBIDDEN) return 'dispatch.performance.ownerOnly';
  return status === 0 ? NETWORK_ERROR_KEY : SERVER_ERROR_KEY;
}

// Reads a report once for each path, and on its own again while the cloud can't answer: meanwhile the reason stays on
// screen. Nothing is asked while `path` is null.
export function useRetryingReport<Data>(path: string | null, record: z.ZodType<Data>) {
  const known = useRef<Figures<Data>>(null);

  // A failure is an answer here: the query itself forgets why it has failed as soon as it tries again.
  async function ask({ signal }: { signal: AbortSignal }) {
    const asked = path ?? '';
    const answer = await sendCloud('GET', asked, undefined, record).catch(() => LOST);
    if (signal.aborted) return null;
    if (answer.ok) known.current = { path: asked, data: answer.data };
    // Whoever may not see the figures doesn't keep those of before.
    else if (answer.status === FORBIDDEN) known.current = null;
    return { path: asked, figures: known.current, status: answer.ok ? OK : answer.status };
  }

  const { data: answer } = useQuery(
    {
      queryKey: ['courier report', path],
      queryFn: ask,
      enabled: path !== null,
      gcTime: 0,
      placeholderData: (before) => before,
      refetchInterval: ({ state: { data, dataUpdateCount } }) =>
        data && shouldRetry(data.status, dataUpdateCount - 1) ? RETRY_DELAY_MS : false,
      refetchIntervalInBackground: true,
    },
    queryClient,
  );

  const isAnswered = path !== null && answer?.path === path;
  // The figures are those that were asked for.
  const isFresh = path !== null && answer?.figures?.path === path;
  return {
    data: answer?.figures?.data ?? null,
    isFresh,
    isLoading: path !== null && !isAnswered,
    errorKey: isAnswered && !isFresh ? reportErrorKey(answer.status) : null,
  };
}
