import { type QueryKey, useInfiniteQuery } from '@tanstack/react-query';
import { useCallback, useMemo } from 'react';
import type * as z from 'zod';
import { sendCloud } from './cloud-send';
import { queryClient } from './query-client';
import { useSession } from './session';

export type CloudPage<Row> = { rows: readonly Row[]; hasMore: boolean };

type Pages<Row> = { pages: CloudPage<Row>[]; pageParams: number[] };

class FailedPage extends Error {}

// A list that the cloud gives page by page, from 0. A path for another filter or period begins another list.
//   const page = stockMovementListDtoSchema.transform(({ movements, hasMore }) => ({ rows: movements, hasMore }));
//   const { rows, errorKey, hasMore, isLoading, more } = useCloudPages((page) => `/stock/movements?page=${page}`, page);
export function useCloudPages<Row extends { id: string }>(
  pathOf: (page: number) => string,
  record: z.ZodType<CloudPage<Row>>,
  // While another list loads, the last one stays on screen.
  { keepsLast = false }: { keepsLast?: boolean } = {},
) {
  const { isKnown, user } = useSession();
  const path = pathOf(0);
  const queryKey = useMemo(
    () => ['cloud pages', user?.id, user?.restaurantId, path],
    [user?.id, user?.restaurantId, path],
  );
  const { data, error, isFetching, hasNextPage, fetchNextPage, refetch } = useInfiniteQuery(
    {
      queryKey,
      queryFn: async ({ pageParam }) => {
        const answer = await sendCloud('GET', pathOf(pageParam), undefined, record);
        if (!answer.ok) throw new FailedPage(answer.errorKey);
        return answer.data;
      },
      initialPageParam: 0,
      getNextPageParam: ({ hasMore }: CloudPage<Row>, _, page) => (hasMore ? page + 1 : null),
      enabled: isKnown,
      // Whoever opens the list again begins at its first page.
      gcTime: 0,
      placeholderData: (last: Pages<Row> | undefined, from) =>
        keepsLast && isSameReader(from?.queryKey, queryKey) ? last : undefined,
    },
    queryClient,
  );

  // A new row at the top pushes the last one of a page onto the next page.
  const rows = useMemo(() => {
    if (!data) return null;
    const byId = new Map<string, Row>();
    for (const row of data.pages.flatMap((page) => page.rows)) if (!byId.has(row.id)) byId.set(row.id, row);
    return [...byId.values()];
  }, [data]);

  // Takes over what a change made of a row, in place of reading again.
  const replace = useCallback(
    (changed: Row) =>
      queryClient.setQueryData<Pages<Row>>(
        queryKey,
        (known) =>
          known && {
            ...known,
            pages: known.pages.map((page) => ({
              ...page,
              rows: page.rows.map((row) => (row.id === changed.id ? changed : row)),
            })),
          },
      ),
    [queryKey],
  );

  return {
    // Null: not read yet.
    rows,
    // Why the newest read failed. What this list had before stays.
    errorKey: error?.message ?? null,
    hasMore: hasNextPage,
    isLoading: isFetching,
    // Both answer why they failed, null when all went well.
    more: async () => (await fetchNextPage({ cancelRefetch: false })).error?.message ?? null,
    refresh: async () => (await refetch()).error?.message ?? null,
    replace,
  };
}

const isSameReader = (key: QueryKey | undefined, [, userId, restaurantId]: QueryKey) =>
  key?.[1] === userId && key?.[2] === restaurantId;
