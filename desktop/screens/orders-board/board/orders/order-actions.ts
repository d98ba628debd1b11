import { classifyBand } from '@core/board/bands';
import { transitionsToApprove, transitionsToComplete, transitionsToOnTheWay } from '@core/board/status-steps';
import type { Translate } from '@core/translate';
import type { Press } from '@screens/kit/use-press';
import type { OrderDto } from '@shared/domain/orders/order';
import type { OrderStatus } from '@shared/domain/vocabulary/enumerations';
import { refreshCourierNames } from './courier-names';
import {
  branchOf,
  CONFLICT,
  changeOrder,
  latestOrder,
  moveOrder,
  type Refusal,
  refreshOrders,
} from './order-requests';
import { standingText } from './standing-text';

type Desk = Press & {
  t: Translate;
  // The alarm of these orders falls silent.
  acknowledge: (orderIds: readonly string[]) => void;
  reprint: (orderId: string, doc: 'receipt') => Promise<void>;
};

// What staff can do with an order. The cloud decides; the board then reads again what has become of it.
// `onDone` is called as soon as the cloud has agreed.
export function createOrderActions({ t, showToast, showError, press, acknowledge, reprint }: Desk) {
  function tell(refusal: Refusal | null) {
    if (refusal) showError(refusal.errorKey);
    return refusal;
  }

  // The order's buttons wait until the board shows the change, unless the cloud is away: then staff can try again.
  const act = (order: OrderDto, work: () => Promise<Refusal | null>) =>
    press(order.id, async () => {
      const before = latestOrder(order);
      const refusal = await work();
      const reread = refreshOrders();
      // The cloud's push is often quicker than reading all orders again.
      const isShown = latestOrder(order) !== before;
      if (!isShown && refusal?.status !== 0) await reread;
    });

  const askDispatch = async (order: OrderDto, action: string, courierId: string | null) => {
    const refusal = await changeOrder(
      order.id,
      `/dispatch/orders/${encodeURIComponent(order.id)}/${action}`,
      courierId === null ? undefined : { courierId },
      (now) => now.courierId === courierId,
    );
    refreshCourierNames();
    return refusal;
  };

  // Who is to bring an order may have been decided while its dialog was open.
  const giveTo = async (order: OrderDto, courierId: string) => {
    const refusal = await askDispatch(order, latestOrder(order).courierId ? 'reassign' : 'assign', courierId);
    // Another till has just taken it from its courier.
    return refusal?.errorKey === 'dispatch.not_assigned' ? askDispatch(order, 'assign', courierId) : refusal;
  };

  const changeCourier = (
    order: OrderDto,
    courierId: string | null,
    change: () => Promise<Refusal | null>,
    text: string,
    onDone: () => void,
  ) =>
    act(order, async () => {
      const known = latestOrder(order);
      const refusal = await change();
      if (!refusal) showToast(text);
      else if (refusal.now && isDecidedElsewhere(refusal.now, known, courierId)) {
        showToast(standingText(refusal.now, t), 'warn');
      } else return tell(refusal);
      onDone();
      return refusal;
    });

  return {
    move: (order: OrderDto, to: OrderStatus) =>
      act(order, async () => tell((await moveOrder(order.id, [to])).refusal)),

    accept: (order: OrderDto) =>
      act(order, async () => {
        const { moved, refusal } = await moveOrder(order.id, transitionsToApprove(order.channel));
        const isAccepted = moved > 0;
        if (isAccepted) acknowledge([order.id]);
        // With an accepted order, the kitchen may have been quicker than its next step.
        if (refusal && !(isAccepted && refusal.status === CONFLICT)) return tell(refusal);
        showToast(t('home.incoming.accepted', { number: order.dailyNumber }));
        return null;
      }),

    reject: (order: OrderDto, reason: string, onDone: () => void) =>
      act(order, async () => {
        const { refusal } = await moveOrder(order.id, ['REJECTED'], reason);
        if (refusal) return tell(refusal);
        acknowledge([order.id]);
        showToast(t('home.incoming.rejected', { number: order.dailyNumber }), 'warn');
        onDone();
        return null;
      }),

    cancel: (order: OrderDto, reason: string, onDone: () => void) =>
      act(order, async () => {
        const { refusal } = await moveOrder(order.id, ['CANCELLED'], reason);
        if (!refusal) onDone();
        return tell(refusal);
      }),

    // The customer asked to cancel, and the restaurant says no.
    declineCancelRequest: (order: OrderDto) =>
      act(order, async () => {
        const path = `/orders/${encodeURIComponent(order.id)}/cancel-request/reject`;
        const isDeclined = ({ cancelRequestedAt, status }: OrderDto) =>
          !cancelRequestedAt && classifyBand(status) !== 'closed';
        const refusal = await changeOrder(order.id, path, undefined, isDeclined);
        if (refusal) showError('home.orders.cancelRequest.rejectFailed');
        return refusal;
      }),

    complete: (order: OrderDto) =>
      act(order, async () => {
        const steps = transitionsToComplete(latestOrder(order).status);
        return tell((await moveOrder(order.id, orElse(steps, 'COMPLETED'))).refusal);
      }),

    sendOut: (order: OrderDto, courierId: string | null, onDone = () => {}) =>
      changeCourier(
        order,
        courierId,
        async () => {
          const stepsNow = () => transitionsToOnTheWay(latestOrder(order).status);
          // With an order that another till has sent out, its courier has left.
          const refusal = courierId && stepsNow().length > 0 && (await giveTo(order, courierId));
          if (refusal) return refusal;
          return (await moveOrder(order.id, orElse(stepsNow(), 'ON_THE_WAY'))).refusal;
        },
        t('home.courierPick.sent', { number: order.dailyNumber }),
        onDone,
      ),

    assignCourier: (order: OrderDto, courierId: string, onDone: () => void) =>
      changeCourier(
        order,
        courierId,
        () => giveTo(order, courierId),
        t('home.courierPick.assigned', { number: order.dailyNumber }),
        onDone,
      ),

    unassignCourier: (order: OrderDto, onDone: () => void) =>
      changeCourier(
        order,
        null,
        () => askDispatch(order, 'unassign', null),
        t('home.courierPick.unassigned', { number: order.dailyNumber }),
        onDone,
      ),

    async printReceipt(orderId: string) {
      const branch = branchOf(orderId);
      if (branch) return showToast(t('home.branch.printElsewhere', { name: branch.name }), 'warn');
      await reprint(orderId, 'receipt');
    },
  };
}

export type OrderActions = ReturnType<typeof createOrderActions>;

// An order that was closed meanwhile has no steps left: the cloud says so, instead of nobody.
const orElse = (steps: readonly OrderStatus[], last: OrderStatus) => (steps.length > 0 ? steps : [last]);

// Another till has sent the order out or ended it, or has given it to a third courier.
const isDecidedElsewhere = (now: OrderDto, known: OrderDto, courierId: string | null) =>
  classifyBand(now.status) !== classifyBand(known.status) ||
  ![null, known.courierId, courierId].includes(now.courierId);
