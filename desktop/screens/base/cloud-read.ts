import { NETWORK_ERROR_KEY, SERVER_ERROR_KEY } from '@core/error-key';
import { CancelledError, type QueryKey, useQuery } from '@tanstack/react-query';
import { useCallback, useMemo } from 'react';
import * as z from 'zod';
import { apiRequest } from './api';
import { type CloudAnswer, sendCloud } from './cloud-send';
import { queryClient } from './query-client';
import { useSession } from './session';

class FailedRead extends Error {
  readonly errorKey: string;
  readonly status: number;

  constructor(errorKey: string, status = 0) {
    super(errorKey);
    this.errorKey = errorKey;
    this.status = status;
  }
}

// An answer that does not match its record is a failed call.
export async function readCloud<Data>(path: string, record: z.ZodType<Data>, restaurantId?: string | null) {
  const answer = await apiRequest('GET', path, undefined, restaurantId);
  if (!answer.ok) throw new FailedRead(answer.errorKey, answer.status);
  const parsed = record.safeParse(answer.body);
  if (!parsed.success) throw new FailedRead(SERVER_ERROR_KEY);
  return parsed.data;
}

// For what a screen can do without: null when it could not be read.
export const readCloudOrNull = <Data>(path: string, record: z.ZodType<Data>, restaurantId?: string | null) =>
  readCloud(path, record, restaurantId).catch(() => null);

export const errorKeyOf = (error: unknown) =>
  error instanceof FailedRead ? error.errorKey : SERVER_ERROR_KEY;

export const ASK_AGAIN_MS = 8_000;

const isForbiddenOrMissing = (status: number) => status === 403 || status === 404;

// For a press that needs what the restaurant may not have yet: some clouds refuse to tell of it then.
export async function readOrNone<Data>(
  path: string,
  record: z.ZodType<Data>,
  none: Data,
): Promise<CloudAnswer<Data>> {
  const answer = await sendCloud('GET', path, undefined, record);
  return !answer.ok && isForbiddenOrMissing(answer.status) ? { ok: true, data: none } : answer;
}

// Staff may not read it, an older cloud hasn't got it, or there is a reason.
const isRefusal = (error: Error) =>
  (error instanceof FailedRead && isForbiddenOrMissing(error.status)) ||
  ![NETWORK_ERROR_KEY, SERVER_ERROR_KEY].includes(errorKeyOf(error));

// For what staff can't do without, in `useCloudRead` and in any other query: after a failure it is read again, until it is
// known. A cloud that refuses has answered.
export const untilKnown = {
  refetchInterval: ({ state: { error } }: { state: { error: Error | null } }) =>
    error && !isRefusal(error) ? ASK_AGAIN_MS : false,
  // Other windows may cover this one.
  refetchIntervalInBackground: true,
};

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
  // What `data` answers. With `keepsLast` that can be another path than the one asked for: whatever is saved, printed or
  // exported then would go under the wrong day.
  dataPath: string | null;
  // Why the newest read failed.
  errorKey: string | null;
  // The first answer to this path is still on its way.
  isLoading: boolean;
  // Answers why it failed, null when all went well.
  refresh: () => Promise<string | null>;
  // Takes over what a change answered, in place of reading again.
  replace: (data: Data) => void;
};

type Options = Partial<typeof untilKnown> & {
  // Another restaurant of the same account.
  restaurantId?: string | null;
  // While another path (a period, a filter, a page) loads, the last answer stays on screen.
  keepsLast?: boolean;
  // For what nobody waits for as long as the call may take: after this time it counts as failed.
  giveUpAfterMs?: number;
  // An answer is forgotten with the last screen that shows it: whoever comes back waits for a new one. For what other tills
  // change by the minute and staff promise by, like free tables.
  forgets?: boolean;
};

const givenUp = (afterMs: number) =>
  new Promise<never>((_, fail) => {
    setTimeout(() => fail(new FailedRead(NETWORK_ERROR_KEY)), afterMs);
  });

// The cache keeps with each answer the path that it belongs to.
type Answered<Data> = { path: string; data: Data };

// `readNewest` is for a press that needs the newest answer itself; the screen shows it from then on.
export type AskedRead<Data> = CloudRead<Data> & { readNewest: () => Promise<CloudAnswer<Data>> };

// Nothing is asked while `path` is null.
// Screens that read the same path share its answer, so they give the same record.
export function useCloudRead<Data>(
  path: string | null,
  record: z.ZodType<Data>,
  // `none`: what a refusal means, as for `readOrNone`.
  { none, ...options }: Options & { none?: Data } = {},
): AskedRead<Data> {
  const { restaurantId } = options;
  const read = (asked: string) =>
    readCloud(asked, record, restaurantId).catch((error) => {
      if (none !== undefined && error instanceof FailedRead && isForbiddenOrMissing(error.status))
        return none;
      throw error;
    });
  const reading = useReading('cloud', path, read, options);
  const { replace } = reading;
  const readNewest = useCallback(async () => {
    const answer = await sendCloud('GET', path ?? '', undefined, record, restaurantId ?? undefined);
    if (answer.ok) replace(answer.data);
    return answer;
  }, [path, record, restaurantId, replace]);
  return { ...reading, readNewest };
}

const ROWS_AT_ONCE = 500;

// For lists of thousands, whose broken rows are left out: the screen stays usable while they are checked.
export const useLongCloudList = <Row>(path: string, record: z.ZodType<Row>): CloudRead<readonly Row[]> =>
  useReading('cloud list', path, (asked) => readLongList(asked, rowsOf(record)), { sharesParts: false });

async function readLongList<Row>(path: string, record: z.ZodType<Row[]>): Promise<readonly Row[]> {
  const rows = await readCloud(path, z.array(z.unknown()));
  const checked: Row[] = [];
  for (let start = 0; start < rows.length; start += ROWS_AT_ONCE) {
    if (start > 0) await new Promise((resolve) => setTimeout(resolve));
    checked.push(...record.parse(rows.slice(start, start + ROWS_AT_ONCE)));
  }
  return checked;
}

function useReading<Data>(
  kind: string,
  path: string | null,
  read: (path: string) => Promise<Data>,
  {
    restaurantId = null,
    keepsLast = false,
    giveUpAfterMs,
    forgets = false,
    // What two answers have in common stays the same object.
    sharesParts = true,
    ...again
  }: Options & { sharesParts?: boolean },
): CloudRead<Data> {
  const { isKnown, user } = useSession();
  const userId = user?.id;
  const restaurant = restaurantId ?? user?.restaurantId;
  // Owners are told more than staff, so whoever signs in next starts without the last one's answers.
  const queryKey = useMemo(() => [kind, userId, restaurant, path], [kind, userId, restaurant, path]);
  const { data, error, isPending, isPlaceholderData } = useQuery(
    {
      queryKey,
      queryFn: async (): Promise<Answered<Data>> => {
        const reading = read(path ?? '');
        const data = await (giveUpAfterMs ? Promise.race([reading, givenUp(giveUpAfterMs)]) : reading);
        return { path: path ?? '', data };
      },
      enabled: isKnown && path !== null,
      gcTime: forgets ? 0 : undefined,
      structuralSharing: sharesParts,
      ...again,
      placeholderData: (last: Answered<Data> | undefined, from) =>
        keepsLast && from && isSameReader(from.queryKey, queryKey) ? last : undefined,
    },
    queryClient,
  );

  const refresh = useCallback(async () => {
    // An answer that left the cloud before this moment may already be outdated. A read that begins from here on serves all who
    // ask at once.
    await queryClient.cancelQueries({ queryKey, exact: true });
    try {
      await queryClient.refetchQueries(
        { queryKey, exact: true },
        { throwOnError: true, cancelRefetch: false },
      );
      return null;
    } catch (error) {
      // A newer read has taken this one's place and tells for itself.
      return error instanceof CancelledError ? null : errorKeyOf(error);
    }
  }, [queryKey]);

  const replace = useCallback(
    (newest: Data) => {
      queryClient.cancelQueries({ queryKey, exact: true });
      queryClient.setQueryData(queryKey, { path, data: newest });
    },
    [queryKey, path],
  );

  return {
    data: data ? data.data : null,
    dataPath: data?.path ?? null,
    errorKey: error && errorKeyOf(error),
    isLoading: path !== null && (isPending || isPlaceholderData),
    refresh,
    replace,
  };
}

// Everything but the path: who asks, and about which restaurant.
const isSameReader = (key: QueryKey, other: QueryKey) =>
  key.slice(0, -1).every((part, index) => part === other[index]);
