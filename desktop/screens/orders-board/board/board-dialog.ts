import type { LocalOrder } from '@shared/device/local-order';

// What stands open above the board, and for which order.
export type BoardDialog = {
  kind: 'detail' | 'cancel' | 'reject' | 'courier' | 'sendOut' | 'distance';
  row: LocalOrder;
  // What a reason begins with.
  reason?: string;
};

export type OpenDialog = (dialog: BoardDialog) => void;
