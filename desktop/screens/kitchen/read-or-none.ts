import { type CloudAnswer, sendCloud } from '@screens/base/cloud-send';
import { queryClient } from '@screens/base/query-client';
import { useSession } from '@screens/base/session';
import { useQuery } from '@tanstack/react-query';
import type * as z from 'zod';

// How some clouds answer for what a restaurant hasn't got yet.
const NONE_YET_STATUSES = [403, 404];

// `none` is what such an answer means. A lost one means nothing.
export async function readOrNone<Data>(
  path: string,
  record: z.ZodType<Data>,
  none: Data,
): Promise<CloudAnswer<Data>> {
  const answer = await sendCloud('GET', path, undefined, record);
  return !answer.ok && NONE_YET_STATUSES.includes(answer.status) ? { ok: true, data: none } : answer;
}

// The same for a screen. `data` null: not read yet; it stays when a later reading fails.
export function useReadOrNone<Data>(path: string, read: () => Promise<CloudAnswer<Data>>) {
  const { isKnown, user } = useSession();
  const queryKey = ['kitchen', user?.id, user?.restaurantId, path];
  const { data, error, refetch } = useQuery(
    {
      queryKey,
      async queryFn() {
        const answer = await read();
        if (!answer.ok) throw new Error(answer.errorKey);
        return answer.data;
      },
      enabled: isKnown,
    },
    queryClient,
  );
  return {
    data: data ?? null,
    errorKey: error?.message ?? null,
    refresh: refetch,
    replace(newest: Data) {
      queryClient.cancelQueries({ queryKey });
      queryClient.setQueryData(queryKey, newest);
    },
  };
}
