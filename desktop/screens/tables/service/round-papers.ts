import { bridge } from '@screens/base/bridge';
import type { TableDesk } from './table-desk';
import { readOrder } from './table-readings';

// The receipt of the whole bill, and the round's own lines for the kitchen. Both print from the service's copy of the bill.
export async function printRound(desk: TableDesk, orderId: string, lineIds: readonly string[]) {
  let held = await heldLines(orderId, lineIds);
  if (held.length < lineIds.length) {
    // The service hears the answer too.
    await readOrder(orderId);
    held = await heldLines(orderId, lineIds);
  }
  // Without a list the kitchen would get the whole bill.
  if (held.length === 0) return desk.tellError('home.orders.reprintFailed');
  bridge.orders.printDocs(orderId, ['receipt']);
  bridge.orders.printKitchen(orderId, held);
}

async function heldLines(orderId: string, lineIds: readonly string[]): Promise<string[]> {
  const copy = await bridge.orders.get(orderId);
  const held = new Set(copy?.order.items.map(({ id }) => id));
  return lineIds.filter((id) => held.has(id));
}
