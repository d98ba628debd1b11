import {
  applyCourierLocation,
  BOARD_POLL_MS,
  type CourierLocation,
  parseCourierLocation,
} from '@core/dispatch/dispatch-rules';
import { bridge } from '@screens/base/bridge';
import { useCloudRead } from '@screens/base/cloud-read';
import { useKeepReading } from '@screens/base/keep-reading';
import { oneAtATime } from '@screens/base/one-at-a-time';
import { type DispatchBoard, dispatchBoardSchema } from '@shared/records/dispatch/dispatch-board';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { type Assignment, withAssignment } from './assignments';
import { useFeedStatus } from './use-feed-status';

const boardRecord = dispatchBoardSchema.catch(({ error }) => {
  console.warn('[dispatch] dropped invalid board response', error);
  throw error;
});

type Locations = Readonly<Record<string, CourierLocation>>;

// The cloud's newest board, and over it what it doesn't tell yet: where couriers have been seen since, and what staff have
// just pressed. So nothing ever jumps back, however late an answer comes.
export function useDispatchBoard() {
  const { data, errorKey, refresh } = useCloudRead('/dispatch/board', boardRecord);
  const isLive = useFeedStatus();
  const locations = useCourierLocations();
  const [pressed, setPressed] = useState<readonly Assignment[]>([]);
  const accepted = useRef(new Set<Assignment>());

  const takeOff = useCallback((gone: readonly Assignment[]) => {
    for (const assignment of gone) accepted.current.delete(assignment);
    if (gone.length > 0) setPressed((all) => all.filter((assignment) => !gone.includes(assignment)));
  }, []);

  const load = useMemo(
    () =>
      oneAtATime(async () => {
        const known = [...accepted.current];
        const failure = await refresh();
        // A board that was asked for after the cloud had agreed shows it by itself.
        if (failure === null) takeOff(known);
      }),
    [refresh, takeOff],
  );

  useKeepReading(load, { onFocus: true, pushes: [bridge.dispatch.onChanged, bridge.orders.onChanged] });
  useKeepReading(load, { everyMs: BOARD_POLL_MS }, !isLive || errorKey !== null);
  // What happened while the feed was down was told to nobody.
  useEffect(() => {
    if (isLive) load();
  }, [isLive, load]);

  // Shows an assignment until the cloud's board does. The answered function hears whether the cloud agreed.
  const show = useCallback(
    (assignment: Assignment) => {
      setPressed((all) => [...all, assignment]);
      return (isAccepted: boolean) => {
        if (isAccepted) accepted.current.add(assignment);
        else takeOff([assignment]);
      };
    },
    [takeOff],
  );

  const board = useMemo(
    () => data && pressed.reduce(withAssignment, withLocations(data, locations)),
    [data, locations, pressed],
  );
  return { board, hasFailed: errorKey !== null, isLive, isAssigning: pressed.length > 0, load, show };
}

export type BoardReading = ReturnType<typeof useDispatchBoard>;

const withLocations = (board: DispatchBoard, locations: Locations) =>
  Object.values(locations).reduce(applyCourierLocation, board);

function useCourierLocations(): Locations {
  const [locations, setLocations] = useState<Locations>({});
  useEffect(
    () =>
      bridge.dispatch.onCourierLocation((payload) => {
        const location = parseCourierLocation(payload);
        if (!location) return;
        setLocations((known) => {
          const last = known[location.courierId];
          const isNews = !last || Date.parse(location.recordedAt) > Date.parse(last.recordedAt);
          return isNews ? { ...known, [location.courierId]: location } : known;
        });
      }),
    [],
  );
  return locations;
}
