import type { HttpMethod } from '@bridge/contract';
import { apiRequest } from '@screens/base/api';
import { rowsOf, useCloudRead } from '@screens/base/cloud-read';
import { orDoneAnyway } from '@screens/base/done-anyway';
import { usePress } from '@screens/kit/use-press';
import { type CourierListRow, courierListRowSchema } from '@shared/records/dispatch/couriers';
import { dispatchBoardSchema } from '@shared/records/dispatch/dispatch-board';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';

const LIST = '/dispatch/couriers';
const couriers = rowsOf(courierListRowSchema);

export type CourierChange = (
  done: 'added' | 'updated' | 'deleted' | 'restored' | 'moved',
  method: HttpMethod,
  // Behind "/dispatch/couriers".
  path: string,
  body?: object,
  // Whether the newest list shows it, for an answer that was lost. No list shows a password.
  hasHappened?: (newest: readonly CourierListRow[]) => boolean,
) => Promise<boolean>;

export const hasLeft = (courierId: string) => (newest: readonly CourierListRow[]) =>
  newest.every(({ id }) => id !== courierId);

// The couriers of this restaurant, or of another one of its owner.
export function useCourierAdmin(restaurantId: string | null) {
  const { t } = useTranslation();
  const { toast, showToast, showError, send, isBusy } = usePress();
  const working = useCloudRead(LIST, couriers, { restaurantId });
  const deleted = useCloudRead(`${LIST}?deleted=1`, couriers, { restaurantId });
  const board = useCloudRead('/dispatch/board', dispatchBoardSchema, { restaurantId });
  const onDuty = useMemo(
    () =>
      new Map(board.data?.couriers.filter(({ onShift }) => onShift).map((courier) => [courier.id, courier])),
    [board.data],
  );

  async function readAgain() {
    const [failure] = await Promise.all([working.refresh(), deleted.refresh(), board.refresh()]);
    if (failure) showError(failure);
  }

  // One at a time, and what came of it is on screen before the next press.
  const change: CourierChange = async (done, method, path, body, hasHappened = () => false) => {
    async function ask() {
      const sent = await apiRequest(method, LIST + path, body, restaurantId);
      const answer = await orDoneAnyway(sent, LIST, couriers, hasHappened, restaurantId);
      // Why the lists can't be read again comes after it.
      if (answer.ok) showToast(t(`couriers.${done}`));
      return answer;
    }
    return (await send('change', ask, readAgain)) !== null;
  };

  return { working, deleted, onDuty, readAgain, change, isBusy: isBusy('change'), toast, showToast };
}
