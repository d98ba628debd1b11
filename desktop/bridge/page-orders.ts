import { createRowReader, type KnownRows } from './known-rows';
import type { OrdersAlong } from './wire';

// The page's half of today's orders. Every change of an order brings them along, so whoever asks for them on hearing of it
// has them at once.
export function receiveOrders(load: string, ask: () => Promise<KnownRows>) {
  const read = createRowReader();
  let atHand: unknown[] | null = null;

  return {
    list: async () => (atHand ? [...atHand] : read(await ask())),
    whileAtHand(along: OrdersAlong | undefined, tellListeners: () => void) {
      // Not what was sent to the page before a reload.
      atHand = along?.load === load ? read(along.rows) : null;
      tellListeners();
      atHand = null;
    },
  };
}
