/*
 * Decides what can be done with an order from its row on the board. The allowed steps and the
 * right to cancel are worked out first, and the one main button is then chosen from those steps. A
 * new order that is not a platform's is handled apart and gets ACCEPT. Orders that are not synced,
 * are finished or belong to a table get no steps.
 */
import type { SyncState } from '@shared/device/local-order';
import type { OrderDto } from '@shared/domain/orders/order';
import type { OrderStatus } from '@shared/domain/vocabulary/enumerations';
import { canTransition, isTerminal } from '@shared/domain/vocabulary/order-status';
import { belongsToOrderScreen } from './bands';
import { isPlatformIncoming } from './incoming';

type RowOrder = Pick<OrderDto, 'status' | 'channel' | 'fulfilmentType' | 'deliveredByPlatform'>;

export type PrimaryAction = 'ACCEPT' | 'PREPARE' | 'MARK_READY' | 'SEND_OUT' | 'COMPLETE' | 'DELIVER';

const TRANSITION_OFFERS = ['PREPARING', 'READY', 'ON_THE_WAY', 'DELIVERED', 'COMPLETED'] as const;
// The platform's own courier reports these.
const COURIER_STEPS: readonly OrderStatus[] = ['ON_THE_WAY', 'DELIVERED'];

// Until the cloud has an order as this device has it, nothing can be done with it.
const isActionable = ({ status, channel }: RowOrder, syncState: SyncState) =>
  syncState === 'synced' && !isTerminal(status) && belongsToOrderScreen(channel);

export function orderRowActions(order: RowOrder, syncState: SyncState) {
  if (!isActionable(order, syncState)) return { nextSteps: [], cancellable: false };
  // The whole order goes along, because what may follow a status also depends on the channel and
  // the fulfilment type.
  const mayBecome = (status: OrderStatus) => canTransition(order.status, status, order);
  return {
    nextSteps: TRANSITION_OFFERS.filter(
      (status) => mayBecome(status) && !(order.deliveredByPlatform && COURIER_STEPS.includes(status)),
    ),
    // A platform's new order is rejected, not cancelled.
    cancellable: !isPlatformIncoming(order) && mayBecome('CANCELLED'),
  };
}

export function primaryFor(order: RowOrder, nextSteps: readonly OrderStatus[]): PrimaryAction | null {
  // An order that cannot be acted on arrives here with an empty list, so it gets no main button
  // whatever its status.
  if (nextSteps.length === 0) return null;
  const { status, fulfilmentType, deliveredByPlatform } = order;
  switch (status) {
    case 'ACCEPTED':
      return nextSteps.includes('PREPARING') ? 'PREPARE' : null;
    case 'PREPARING':
    case 'READY':
      if (deliveredByPlatform) return nextSteps.includes('READY') ? 'MARK_READY' : null;
      // This does not look for ON_THE_WAY in the steps: a delivery in PREPARING gets SEND_OUT too,
      // and transitionsToOnTheWay puts READY in between.
      return fulfilmentType === 'DELIVERY' ? 'SEND_OUT' : 'COMPLETE';
    case 'ON_THE_WAY':
      return nextSteps.includes('DELIVERED') ? 'DELIVER' : null;
    default:
      return null;
  }
}

/**
 * The switch in primaryFor has no case for NEW, so ACCEPT has to be decided here.
 */
const awaitsOnayla = (order: RowOrder, syncState: SyncState) =>
  syncState === 'synced' && order.status === 'NEW' && !isPlatformIncoming(order);

export function bandRowButtons(order: RowOrder, syncState: SyncState) {
  const { nextSteps, cancellable } = orderRowActions(order, syncState);
  const primary = awaitsOnayla(order, syncState) ? 'ACCEPT' : primaryFor(order, nextSteps);
  return { cancel: cancellable, primary };
}
