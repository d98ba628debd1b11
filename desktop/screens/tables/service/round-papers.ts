import { bridge } from '@screens/base/bridge';
import { readStoredJson } from '@screens/base/device-storage';
import { writeLasting } from '@screens/base/lasting-storage';
import * as z from 'zod';
import type { TableDesk } from './table-desk';
import { readOrder } from './table-readings';

export const DUE_PAPERS_STORAGE_KEY = 'dazazedere.tableDuePapers';

const LOOK_AGAIN_MS = 5000;
const LOOKS = 20;

const roundSchema = z.object({ orderId: z.string(), lineIds: z.array(z.string()) });
type Round = z.infer<typeof roundSchema>;

const isSame = (one: Round, other: Round) =>
  one.orderId === other.orderId && one.lineIds.join() === other.lineIds.join();

const readDue = (): Round[] =>
  z.array(roundSchema).safeParse(readStoredJson(DUE_PAPERS_STORAGE_KEY)).data ?? [];

const storeDue = (rounds: readonly Round[]) =>
  writeLasting(DUE_PAPERS_STORAGE_KEY, rounds.length === 0 ? null : JSON.stringify(rounds));

// The papers of rounds that are on a bill. They are written down until the service has them: this window may end before.
export function createRoundPapers(desk: TableDesk) {
  const inHand: Round[] = [];

  async function print(round: Round) {
    inHand.push(round);
    await printRound(desk, round);
    inHand.splice(inHand.indexOf(round), 1);
    storeDue(readDue().filter((each) => !isSame(each, round)));
  }

  return {
    owe: (round: Round) => storeDue([...readDue(), round]),
    printDue() {
      for (const round of readDue()) {
        if (!inHand.some((each) => isSame(each, round))) print(round);
      }
    },
  };
}

// The receipt of the whole bill, and the round's own lines for the kitchen. Both print from the service's copy of the bill.
async function printRound(desk: TableDesk, { orderId, lineIds }: Round) {
  let held = await heldLines(orderId, lineIds);
  for (let look = 0; held.length < lineIds.length && look < LOOKS; look += 1) {
    // The service hears the answer too.
    const { ok } = await readOrder(orderId);
    held = await heldLines(orderId, lineIds);
    if (ok || held.length > 0) break;
    await new Promise((resolve) => setTimeout(resolve, LOOK_AGAIN_MS));
  }
  const elsewhere = held.length < lineIds.length ? await linesElsewhere(orderId, lineIds) : [];
  // Without a list the kitchen would get the whole bill.
  if (held.length === 0 && elsewhere.length === 0) return desk.tellError('home.orders.reprintFailed');
  const tickets = held.length > 0 ? [{ orderId, lineIds: held }, ...elsewhere] : elsewhere;
  await Promise.all([
    bridge.orders.printDocs(tickets[0]!.orderId, ['receipt']),
    ...tickets.map((ticket) => bridge.orders.printKitchen(ticket.orderId, ticket.lineIds)),
  ]);
}

async function heldLines(orderId: string, lineIds: readonly string[]): Promise<string[]> {
  const copy = await bridge.orders.get(orderId);
  const held = new Set(copy?.order.items.map(({ id }) => id));
  return lineIds.filter((id) => held.has(id));
}

// Another till was quick to merge or split the bill, and this computer may not have heard yet where they are.
async function linesElsewhere(orderId: string, lineIds: readonly string[]): Promise<Round[]> {
  await bridge.orders.refresh();
  const today = await bridge.orders.listToday();
  return today.flatMap(({ order }) => {
    const held = order.items.flatMap(({ id }) => (lineIds.includes(id) ? id : []));
    return order.id !== orderId && held.length > 0 ? [{ orderId: order.id, lineIds: held }] : [];
  });
}
