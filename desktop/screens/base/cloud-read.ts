import { SERVER_ERROR_KEY } from '@core/error-key';
import { useQuery } from '@tanstack/react-query';
import { useCallback, useMemo } from 'react';
import * as z from 'zod';
import { apiRequest } from './api';
import { queryClient } from './query-client';
import { useSession } from './session';

class FailedRead extends Error {
  readonly errorKey: string;

  constructor(errorKey: string) {
    super(errorKey);
    this.errorKey = errorKey;
  }
}

// An answer that does not match its record is a failed call.
export async function readCloud<Data>(path: string, record: z.ZodType<Data>, restaurantId?: string | null) {
  const answer = await apiRequest('GET', path, undefined, restaurantId);
  if (!answer.ok) throw new FailedRead(answer.errorKey);
  const parsed = record.safeParse(answer.body);
  if (!parsed.success) throw new FailedRead(SERVER_ERROR_KEY);
  return parsed.data;
}

// A list whose broken rows are left out; a body that is no list is still a failed call.
export const rowsOf = <Row>(record: z.ZodType<Row>) =>
  z.array(z.unknown()).transform((rows) =>
    rows.flatMap((row) => {
      const parsed = record.safeParse(row);
      return parsed.success ? [parsed.data] : [];
    }),
  );

// Reads again what the screens show from this path, for those who change it from outside a component.
export const rereadCloud = (path: string): Promise<void> =>
  queryClient.refetchQueries({
    type: 'active',
    predicate: ({ queryKey }) => queryKey[0] === 'cloud' && queryKey.at(-1) === path,
  });

export type CloudRead<Data> = {
  // Null: not read yet. The last answer stays when a later one fails.
  data: Data | null;
  // Why the newest read failed.
  errorKey: string | null;
  // The first answer is still on its way.
  isLoading: boolean;
  refresh: () => Promise<void>;
  // Takes over what a change answered, in place of reading again.
  replace: (data: Data) => void;
};

// Nothing is asked while `path` is null. `restaurantId` names another restaurant of the same account.
// Screens that read the same path share its answer, so they give the same record.
export function useCloudRead<Data>(
  path: string | null,
  record: z.ZodType<Data>,
  { restaurantId = null }: { restaurantId?: string | null } = {},
): CloudRead<Data> {
  const { isKnown, user } = useSession();
  const userId = user?.id;
  const restaurant = restaurantId ?? user?.restaurantId;
  // Owners are told more than staff, so whoever signs in next starts without the last one's answers.
  const queryKey = useMemo(() => ['cloud', userId, restaurant, path], [userId, restaurant, path]);
  const { data, error, isPending } = useQuery(
    {
      queryKey,
      queryFn: () => readCloud(path ?? '', record, restaurantId),
      enabled: isKnown && path !== null,
    },
    queryClient,
  );

  const refresh = useCallback(async () => {
    // An answer that left the cloud before this moment may already be outdated.
    await queryClient.cancelQueries({ queryKey, exact: true });
    await queryClient.refetchQueries({ queryKey, exact: true });
  }, [queryKey]);

  const replace = useCallback(
    (newest: Data) => {
      queryClient.cancelQueries({ queryKey, exact: true });
      queryClient.setQueryData(queryKey, newest);
    },
    [queryKey],
  );

  return {
    data: data ?? null,
    errorKey: error && (error instanceof FailedRead ? error.errorKey : SERVER_ERROR_KEY),
    isLoading: path !== null && isPending,
    refresh,
    replace,
  };
}
