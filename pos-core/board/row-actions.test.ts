/*
 * Checks which buttons an order gets in its row, from its status, channel, fulfilment, courier and
 * sync state. Each case starts from one phone delivery and changes the fields that matter to it.
 * The wider list of steps and the marks of incoming orders are checked separately at the end.
 */
import type { SyncState } from '@shared/device/local-order';
import { expect, test } from 'vitest';
import { incomingRowMode } from './incoming';
import { bandRowButtons, orderRowActions } from './row-actions';

/**
 * Both types are taken from the function itself, so the cases follow its signature.
 */
type RowOrder = Parameters<typeof bandRowButtons>[0];
type Buttons = ReturnType<typeof bandRowButtons>;

const phoneDelivery: RowOrder = {
  status: 'NEW',
  channel: 'PHONE',
  fulfilmentType: 'DELIVERY',
  deliveredByPlatform: false,
};
/**
 * The platform brings this one with its own courier, so ON_THE_WAY and DELIVERED are not for the
 * till to set.
 */
const getirCourier: RowOrder = { ...phoneDelivery, channel: 'GETIR', deliveredByPlatform: true };
const pickup: RowOrder = { ...phoneDelivery, fulfilmentType: 'PICKUP' };
const counterDineIn: RowOrder = { ...phoneDelivery, channel: 'WALK_IN', fulfilmentType: 'DINE_IN' };

/**
 * A case without a syncState counts as synced. The pending phone order differs from the first case
 * in nothing else, and that alone takes both of its buttons away.
 */
const rows: { name: string; order: RowOrder; syncState?: SyncState; buttons: Buttons }[] = [
  { name: 'a new phone order', order: phoneDelivery, buttons: { cancel: true, primary: 'ACCEPT' } },
  {
    name: 'a phone order the cloud does not have yet',
    order: phoneDelivery,
    syncState: 'pending',
    buttons: { cancel: false, primary: null },
  },
  { name: 'a new platform order', order: getirCourier, buttons: { cancel: false, primary: null } },
  {
    name: 'an accepted order at the counter',
    order: { ...counterDineIn, status: 'ACCEPTED' },
    buttons: { cancel: true, primary: 'PREPARE' },
  },
  {
    name: 'a delivery in the kitchen',
    order: { ...phoneDelivery, status: 'PREPARING' },
    buttons: { cancel: true, primary: 'SEND_OUT' },
  },
  {
    name: "the kitchen's order for a platform courier",
    order: { ...getirCourier, status: 'PREPARING' },
    buttons: { cancel: true, primary: 'MARK_READY' },
  },
  {
    name: 'a ready order that waits for a platform courier',
    order: { ...getirCourier, status: 'READY' },
    buttons: { cancel: true, primary: null },
  },
  {
    name: 'a ready pickup',
    order: { ...pickup, status: 'READY' },
    buttons: { cancel: true, primary: 'COMPLETE' },
  },
  {
    name: 'a delivery on the road',
    order: { ...phoneDelivery, status: 'ON_THE_WAY' },
    buttons: { cancel: true, primary: 'DELIVER' },
  },
  {
    name: 'a platform courier on the road',
    order: { ...getirCourier, status: 'ON_THE_WAY' },
    buttons: { cancel: true, primary: null },
  },
  {
    name: 'a delivered order',
    order: { ...phoneDelivery, status: 'DELIVERED' },
    buttons: { cancel: false, primary: null },
  },
  {
    name: 'a table bill',
    order: { ...counterDineIn, channel: 'TABLE', status: 'ACCEPTED' },
    buttons: { cancel: false, primary: null },
  },
];

test.each(rows)('$name: cancel $buttons.cancel, then $buttons.primary', ({ order, syncState, buttons }) => {
  expect(bandRowButtons(order, syncState ?? 'synced')).toEqual(buttons);
});

test('the steps that a row offers', () => {
  const steps = (order: RowOrder) => orderRowActions(order, 'synced').nextSteps;
  // Both steps are allowed, yet the main button of this order is SEND_OUT, because primaryFor goes
  // by the fulfilment type here.
  expect(steps({ ...phoneDelivery, status: 'READY' })).toEqual(['ON_THE_WAY', 'COMPLETED']);
  // ON_THE_WAY is held back for the courier, and nothing else is left to offer.
  expect(steps({ ...getirCourier, status: 'READY' })).toEqual([]);
  // An order eaten at the counter may be completed without passing through the kitchen, though its
  // main button is still PREPARE.
  expect(steps({ ...counterDineIn, status: 'ACCEPTED' })).toEqual(['PREPARING', 'COMPLETED']);
});

// Both GETIR and WHATSAPP are tinted while new, but only the platform's order has to be answered
// with yes or no. Once accepted, a GETIR order loses both marks.
test.each([
  { channel: 'GETIR', status: 'NEW', mode: { rejectPair: true, tint: true } },
  { channel: 'WHATSAPP', status: 'NEW', mode: { rejectPair: false, tint: true } },
  { channel: 'PHONE', status: 'NEW', mode: { rejectPair: false, tint: false } },
  { channel: 'GETIR', status: 'ACCEPTED', mode: { rejectPair: false, tint: false } },
] as const)('$channel at $status: $mode', ({ mode, ...order }) => {
  expect(incomingRowMode(order)).toEqual(mode);
});
