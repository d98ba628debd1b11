import type { OrderDto } from '@shared/domain/orders/order';

export type SyncState = 'pending' | 'failed' | 'discarded' | 'synced';

// `provisional`: the number on the order is this device's own, until the cloud has confirmed one.
export type LocalOrder = { order: OrderDto; syncState: SyncState; provisional: boolean };
