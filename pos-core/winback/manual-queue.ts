import type { WinbackRow } from '@shared/records/winback/winback-lists';

export type ChatCustomer = Pick<WinbackRow, 'customerId' | 'name' | 'phone' | 'optOut' | 'lastContactAt'>;

// Customers whom staff write to one after the other, from their own WhatsApp.
type ManualQueue = {
  items: readonly ChatCustomer[];
  index: number;
  opened: number;
  skipped: number;
};

export const startManualQueue = (items: readonly ChatCustomer[]): ManualQueue => ({
  items: [...items],
  index: 0,
  opened: 0,
  skipped: 0,
});

// Null at its end.
export const currentCustomer = ({ items, index }: ManualQueue): ChatCustomer | null => items[index] ?? null;

export const advanceQueue = (queue: ManualQueue, how: 'opened' | 'skipped'): ManualQueue =>
  currentCustomer(queue) ? { ...queue, index: queue.index + 1, [how]: queue[how] + 1 } : queue;
