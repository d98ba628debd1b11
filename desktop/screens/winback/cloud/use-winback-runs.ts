/*
 * Reads the list of winback runs, polls it while one is open and reports runs that have finished
 * since the last list. Each new list passes through one effect that compares it with the one
 * before, and a second effect sets the timer for the next look. `add` puts a just started run into
 * the same data, which sets the polling going.
 */
import { isOpenRun, newlyFinished, runPollDelay, withRun } from '@core/winback/runs';
import { untilKnown, useCloudRead } from '@screens/base/cloud-read';
import { WHATSAPP_NOT_MIGRATED } from '@shared/records/whatsapp/whatsapp-limits';
import {
  WINBACK_RUN_LIST_DEFAULT,
  type WinbackRunDto,
  winbackRunListSchema,
} from '@shared/records/winback/winback-runs';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';

const PATH = `/whatsapp/winback/runs?limit=${WINBACK_RUN_LIST_DEFAULT}`;
/**
 * One constant instead of a fresh `[]`, so `items` keeps its identity between renders and the
 * effects that depend on it stay quiet.
 */
const NO_RUNS: readonly WinbackRunDto[] = [];

// What the cloud has sent by itself. While a run is under way it is watched to its end.
export function useWinbackRuns(onFinished: (run: WinbackRunDto) => void) {
  const read = useCloudRead(PATH, winbackRunListSchema, { forgets: true, ...untilKnown });
  const { data, errorKey, refresh, replace, readNewest } = read;
  // This error is treated as an empty list: `items` becomes `NO_RUNS` and the error is not passed
  // on.
  const isAbsent = errorKey === WHATSAPP_NOT_MIGRATED;
  // Null: not read yet.
  const items = isAbsent ? NO_RUNS : (data?.items ?? null);
  const isRunning = items?.some(isOpenRun) ?? false;

  // Calls the latest `onFinished` without making it a dependency of the effect below.
  const tell = useEffectEvent(onFinished);
  const shown = useRef(NO_RUNS);
  useEffect(() => {
    if (!items) return;
    const finished = newlyFinished(shown.current, items);
    shown.current = items;
    for (const run of finished) tell(run);
  }, [items]);

  // Each look stores a new object, which reruns the effect and sets the next timer. Failures count
  // in a row: after two failed looks, a good one sets them back to 0.
  const [looks, setLooks] = useState({ count: 0, failures: 0 });
  useEffect(() => {
    if (!isRunning) return;
    const timer = setTimeout(async () => {
      const hasFailed = (await refresh()) !== null;
      setLooks(({ count, failures }) => ({ count: count + 1, failures: hasFailed ? failures + 1 : 0 }));
    }, runPollDelay(looks.failures));
    return () => clearTimeout(timer);
  }, [isRunning, looks, refresh]);

  const add = useCallback(
    (run: WinbackRunDto) => replace({ items: [...withRun(items ?? NO_RUNS, run)] }),
    [items, replace],
  );

  // Until then nobody knows whether a run is under way.
  const isUnread = items === null && errorKey === null;
  return { items, isUnread, isRunning, errorKey: isAbsent ? null : errorKey, refresh, add, readNewest };
}

export type WinbackRuns = ReturnType<typeof useWinbackRuns>;
