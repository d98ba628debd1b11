import { bridge } from '@screens/base/bridge';
import { readStoredJson } from '@screens/base/device-storage';
import { writeLasting } from '@screens/base/lasting-storage';
import { isPaperOut } from '@screens/base/paper-out';
import * as z from 'zod';
import type { TableDesk } from './table-desk';
import { readOrder } from './table-readings';

export const DUE_PAPERS_STORAGE_KEY = 'dazazedere.tableDuePapers';

const LOOK_AGAIN_MS = 5000;

// Those of one round. Without a `paper`: all of them.
const dueSchema = z.object({
  orderId: z.string(),
  // Where it was sent from.
  tableId: z.string().default(''),
  lineIds: z.array(z.string()),
  paper: z.enum(['receipt', 'ticket']).optional(),
});
type Due = z.infer<typeof dueSchema>;
type Ticket = Pick<Due, 'orderId' | 'lineIds'>;

const isSame = (one: Due, other: Due) =>
  one.orderId === other.orderId && one.paper === other.paper && one.lineIds.join() === other.lineIds.join();

const readDue = (): Due[] => z.array(dueSchema).safeParse(readStoredJson(DUE_PAPERS_STORAGE_KEY)).data ?? [];

const storeDue = (due: readonly Due[]) =>
  writeLasting(DUE_PAPERS_STORAGE_KEY, due.length === 0 ? null : JSON.stringify(due));

// The papers of rounds that are on a bill. They are written down until the service has them: this window may end before.
export function createRoundPapers(desk: TableDesk) {
  const inHand: Due[] = [];

  async function print(due: Due, isRetry = false) {
    inHand.push(due);
    if (isRetry) await new Promise((resolve) => setTimeout(resolve, LOOK_AGAIN_MS));
    const left = await printDue(desk, due).catch(() => [due]);
    inHand.splice(inHand.indexOf(due), 1);
    storeDue([...readDue().filter((each) => !isSame(each, due)), ...left]);
    if (left.length > 0 && !isRetry) desk.tellError('tables.papersFailed', due.tableId);
    for (const each of left) print(each, true);
  }

  return {
    owe: (round: Omit<Due, 'paper'>) => storeDue([...readDue(), round]),
    printDue() {
      for (const due of readDue()) {
        if (!inHand.some((each) => isSame(each, due))) print(due);
      }
    },
  };
}

// The receipt of the whole bill, and the round's own lines for the kitchen. Both print from the service's copy of the bill.
// Answers what is still due.
async function printDue(desk: TableDesk, due: Due): Promise<Due[]> {
  const { orderId, tableId, lineIds, paper } = due;
  let held = await heldLines(orderId, lineIds);
  // The service hears the answer too.
  const now = held.length < lineIds.length ? await readOrder(orderId) : null;
  if (now) held = await heldLines(orderId, lineIds);
  const elsewhere = held.length < lineIds.length ? await linesElsewhere(orderId, lineIds) : [];
  const tickets = held.length > 0 ? [{ orderId, lineIds: held }, ...elsewhere] : elsewhere;
  // While the line is down or the disk is full, the service's copy stays behind. Another restaurant's bill never comes.
  const isOnBill = (id: string) =>
    now?.ok ? now.data.items.some((item) => item.id === id) : now?.status !== 404;
  const found = new Set(tickets.flatMap((ticket) => ticket.lineIds));
  const missing = lineIds.filter((id) => !found.has(id) && isOnBill(id));

  const [first] = tickets;
  if (!first) {
    if (missing.length > 0) return [due];
    // Without a list the kitchen would get the whole bill.
    desk.tellError('home.orders.reprintFailed', tableId);
    return [];
  }
  const papers: Due[] = [
    { ...first, tableId, paper: 'receipt' },
    ...tickets.map((ticket) => ({ ...ticket, tableId, paper: 'ticket' as const })),
  ];
  const asked = papers.filter((each) => !paper || each.paper === paper);
  const answers = await Promise.allSettled(asked.map(printPaper));
  const jobs = answers.flatMap((answer) => (answer.status === 'fulfilled' ? answer.value : []));
  tellIfWaiting(desk, first.orderId, jobs);
  const left = asked.filter((_, index) => answers[index]?.status === 'rejected');
  if (missing.length > 0 && paper !== 'receipt')
    left.push({ orderId, tableId, lineIds: missing, paper: 'ticket' });
  return left;
}

async function tellIfWaiting(desk: TableDesk, orderId: string, jobs: readonly string[]) {
  if (await isPaperOut(({ id }) => jobs.includes(id))) return;
  const copy = await bridge.orders.get(orderId);
  if (copy) desk.tell('paperWaits', copy.order);
}

const printPaper = ({ orderId, lineIds, paper }: Due) =>
  paper === 'receipt'
    ? bridge.orders.printDocs(orderId, ['receipt'])
    : bridge.orders.printKitchen(orderId, lineIds);

async function heldLines(orderId: string, lineIds: readonly string[]): Promise<string[]> {
  const copy = await bridge.orders.get(orderId);
  const held = new Set(copy?.order.items.map(({ id }) => id));
  return lineIds.filter((id) => held.has(id));
}

// Another till was quick to merge or split the bill, and this computer may not have heard yet where they are.
async function linesElsewhere(orderId: string, lineIds: readonly string[]): Promise<Ticket[]> {
  await bridge.orders.refresh();
  const today = await bridge.orders.listToday();
  return today.flatMap(({ order }) => {
    const held = order.items.flatMap(({ id }) => (lineIds.includes(id) ? id : []));
    return order.id !== orderId && held.length > 0 ? [{ orderId: order.id, lineIds: held }] : [];
  });
}
