import { bridge } from '@screens/frame/bridge';
import { rereadCloud, useCloudRead } from '@screens/frame/cloud-read';
import { oneAtATime } from '@screens/frame/one-at-a-time';
import { dispatchBoardSchema } from '@shared/records/dispatch/dispatch-board';
import { useEffect, useMemo } from 'react';

const PATH = '/dispatch/board';

export const refreshCourierNames = oneAtATime(() => rereadCloud(PATH));

// Who brings which order, by the order's id.
export function useCourierNames(): ReadonlyMap<string, string> {
  const { data } = useCloudRead(PATH, dispatchBoardSchema);
  useEffect(() => bridge.orders.onChanged(refreshCourierNames), []);
  return useMemo(
    () => new Map(data?.orders.flatMap(({ id, courierName }) => (courierName ? [[id, courierName]] : []))),
    [data],
  );
}
