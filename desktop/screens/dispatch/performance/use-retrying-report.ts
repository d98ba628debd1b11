import { RETRY_DELAY_MS, shouldRetry } from '@core/dispatch/courier-perf';
import { NETWORK_ERROR_KEY, SERVER_ERROR_KEY } from '@core/error-key';
import type { TextKey } from '@core/translate';
import { apiRequest } from '@screens/base/api';
import { useEffect, useState } from 'react';
import type * as z from 'zod';

const FORBIDDEN = 403;

type Held<Data> = {
  // The last figures that came, and what they answer.
  data: Data | null;
  dataPath: string | null;
  // What has been answered or refused since it was last asked for.
  answeredPath: string | null;
  errorKey: TextKey | null;
};

const NOTHING = { data: null, dataPath: null, answeredPath: null, errorKey: null };

function reportErrorKey(status: number): TextKey {
  if (status === FORBIDDEN) return 'dispatch.performance.ownerOnly';
  return status === 0 ? NETWORK_ERROR_KEY : SERVER_ERROR_KEY;
}

// Reads a report once for each path, and on its own again while the cloud can't answer: meanwhile the reason stays on
// screen. Nothing is asked while `path` is null.
export function useRetryingReport<Data>(path: string | null, record: z.ZodType<Data>) {
  const [held, setHeld] = useState<Held<Data>>(NOTHING);

  useEffect(() => {
    if (path === null) return;
    let isWanted = true;
    let timer: ReturnType<typeof setTimeout>;

    async function ask(attempt: number) {
      const answer = await apiRequest('GET', path ?? '').catch(() => ({ ok: false as const, status: 0 }));
      if (!isWanted) return;
      const parsed = answer.ok ? record.safeParse(answer.body) : null;
      if (parsed?.success) {
        setHeld({ data: parsed.data, dataPath: path, answeredPath: path, errorKey: null });
        return;
      }
      const failure = { answeredPath: path, errorKey: reportErrorKey(answer.status) };
      // Whoever may not see the figures doesn't keep those of before.
      setHeld((known) => ({ ...(answer.status === FORBIDDEN ? NOTHING : known), ...failure }));
      if (!answer.ok && shouldRetry(answer.status, attempt))
        timer = setTimeout(() => ask(attempt + 1), RETRY_DELAY_MS);
    }

    setHeld((known) => ({ ...known, answeredPath: null, errorKey: null }));
    ask(0);
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [path, record]);

  const isAnswered = held.answeredPath === path;
  return {
    data: held.data,
    // The figures are those that were asked for.
    isFresh: path !== null && held.dataPath === path,
    isLoading: path !== null && !isAnswered,
    errorKey: path !== null && isAnswered ? held.errorKey : null,
  };
}
