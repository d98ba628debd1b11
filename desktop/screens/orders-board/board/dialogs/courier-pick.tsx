/*
 * Reads a restaurant's couriers when the dialog opens and lets staff choose one of those on shift,
 * take the order from its courier, or go on without one. It changes nothing itself: each choice
 * goes to a callback, and the caller decides when to close and says through `busy` that a request
 * is running. Loading, a failed read and an empty shift are told apart, so staff do not take a
 * broken line for a shift without couriers.
 */
import { readCloud, rowsOf } from '@screens/base/cloud-read';
import { queryClient } from '@screens/base/query-client';
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { ListStates } from '@screens/kit/list-states';
import { ActionRow, Modal } from '@screens/kit/modal';
import { dispatchCourierSchema } from '@shared/records/dispatch/dispatch-board';
import { useQuery } from '@tanstack/react-query';
import { useTranslation } from 'react-i18next';
import * as z from 'zod';

// Of the board only what is shown: staff must get an order out whatever else is wrong there.
const courierRecord = dispatchCourierSchema.pick({
  id: true,
  name: true,
  activeLoad: true,
  deliveredToday: true,
  onShift: true,
});
/**
 * Only `couriers` is named, and zod passes over keys that an object schema does not name. An order
 * on the same board that can't be read therefore does not fail the whole answer.
 */
const couriersRecord = z.object({ couriers: rowsOf(courierRecord) });

function useCouriersOnShift(restaurantId?: string) {
  // The restaurant is part of the key, so the couriers of one are not shown for an order of
  // another. With `gcTime` 0 the answer is dropped once no dialog uses it, and the next opening
  // does not start from old loads.
  const { data, isError } = useQuery(
    {
      queryKey: ['couriers to pick', restaurantId],
      queryFn: () => readCloud('/dispatch/board', couriersRecord, restaurantId),
      gcTime: 0,
    },
    queryClient,
  );
  // Null stands for no answer yet as well as for a failed first read; `isError` tells the two
  // apart. An empty array means that the read worked and nobody is on shift.
  return { couriers: data?.couriers.filter(({ onShift }) => onShift) ?? null, isError };
}

type CourierPickModalProps = {
  // The day's number of the order.
  orderNumber: number;
  /**
   * Picking does not close the dialog, so it can stay open when the request is refused.
   */
  onPick: (courierId: string) => void;
  // Takes the order from its courier.
  onUnassign?: () => void;
  // Goes on without a courier.
  onSkip?: () => void;
  onClose: () => void;
  /**
   * Disables the couriers, unassigning and skipping. Cancelling stays possible, so staff are not
   * locked in by a slow answer.
   */
  busy: boolean;
  // Set when the order belongs to another restaurant of the account.
  restaurantId?: string;
};

export function CourierPickModal(props: CourierPickModalProps) {
  const { orderNumber, onPick, onUnassign, onSkip, onClose, busy, restaurantId } = props;
  const { t } = useTranslation();
  const { couriers, isError } = useCouriersOnShift(restaurantId);
  // On an error the list is withheld even if an earlier answer is still there, so staff don't pick
  // from a list that could not be renewed. The buttons for unassigning and skipping appear only
  // when their callbacks are given.
  return (
    <Modal title={t('home.courierPick.title', { number: orderNumber })} onClose={onClose}>
      <ListStates
        list={isError ? null : couriers}
        error={isError ? t('common.serverError') : null}
        empty={t('home.courierPick.empty')}
      >
        {(onShift) => (
          <ul className="flex flex-col gap-2">
            {onShift.map(({ id, name, activeLoad, deliveredToday }) => (
              <li key={id}>
                <Button
                  variant="outline"
                  className="h-auto w-full flex-col items-start gap-0 px-4 py-2.5 text-left"
                  disabled={busy}
                  onClick={() => onPick(id)}
                >
                  <span className="text-lg wrap-anywhere whitespace-normal">{name}</span>
                  <span className="text-sm font-normal text-dim">
                    {t('home.courierPick.load', { count: activeLoad })} ·{' '}
                    {t('home.courierPick.delivered', { count: deliveredToday })}
                  </span>
                </Button>
              </li>
            ))}
          </ul>
        )}
      </ListStates>
      <ActionRow>
        <CancelButton onClick={onClose} />
        {onUnassign && (
          <Button variant="destructive" disabled={busy} onClick={onUnassign}>
            {t('home.courierPick.unassign')}
          </Button>
        )}
        {onSkip && (
          <Button disabled={busy} onClick={onSkip}>
            {t('home.courierPick.skip')}
          </Button>
        )}
      </ActionRow>
    </Modal>
  );
}
