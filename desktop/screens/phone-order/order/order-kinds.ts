/**
 * Lists the kinds of order staff can take, each pairing a channel with a fulfilment.
 */
export const ORDER_KINDS = [
  { key: 'delivery', channel: 'PHONE', fulfilment: 'DELIVERY' },
  { key: 'pickup', channel: 'PHONE', fulfilment: 'PICKUP' },
  { key: 'counter', channel: 'WALK_IN', fulfilment: 'PICKUP' },
] as const;
export type OrderKind = (typeof ORDER_KINDS)[number];
