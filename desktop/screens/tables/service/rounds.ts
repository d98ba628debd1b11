import type { CartLine } from '@core/cart/cart-line';
import { isOffSaleRefusal } from '@core/cart/off-sale';
import { toOrderItems, toToldItems } from '@core/cart/order-items';
import { findTable } from '@core/tables/board-tables';
import {
  findJoinedRound,
  findRound,
  joinedLineIds,
  type LineBefore,
  roundLineIds,
} from '@core/tables/round-lines';
import { isUnanswered, sendCloud } from '@screens/base/cloud-send';
import { readRestaurantSettings } from '@screens/base/restaurant-settings';
import { newId } from '@shared/domain/ids/new-id';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import type { TableOpenInput, TableRoundInput } from '@shared/records/tables/table-bills';
import { followMerge } from './merged-bill';
import { createRoundPapers } from './round-papers';
import type { TableDesk } from './table-desk';
import type { TableMenu } from './table-menu';
import { tablePath } from './table-path';
import { isOpenAt, readBillAt, readOrder, type TableReadings } from './table-readings';
import type { SentRound, SheetEntry } from './table-service';

const LOOK_AGAIN_MS = 5000;
const LOOKS = 12;

type Found =
  | { kind: 'arrived' | 'missing'; order: OrderDto | null }
  // The cloud can't be asked, or its bill may hold the round, or another one like it.
  | { kind: 'unknown' | 'unsure'; errorKey: string };

const withNote = (line: CartLine, note: string): CartLine => ({
  ...line,
  note: [line.note.trim(), note].filter(Boolean).join(', '),
});

const idsOf = (lines: readonly { id: string }[]) => lines.map(({ id }) => id);

// The lines of a bill that came with this round; null: none did.
function arrivedLines({ id, items }: OrderDto, sent: SentRound): string[] | null {
  const { orderId, linesBefore, lines, isMissing } = sent;
  const before = linesBefore ?? [];
  const round = toOrderItems(lines);
  if (id === orderId) {
    const found = findRound(before, items, round);
    // What comes on the bill after it was missing may be another till's.
    if (found || isMissing) return found;
    const joined = findJoinedRound(before, items, round);
    return joined?.isSure ? joined.lineIds : null;
  }
  // Merged: only what stands behind the lines that came along is not the other table's own.
  const lastKnown = items.findLastIndex((item) => before.some(({ id }) => id === item.id));
  if (before.length > 0 && lastKnown < 0) return null;
  return findRound(before, items.slice(lastKnown + 1), round);
}

// The same on a bill that other guests have, with dishes of their own. Of two that are alike ours came last.
const linesAmongOthers = ({ items }: OrderDto, { linesBefore, lines }: SentRound) =>
  findRound(linesBefore ?? [], items.toReversed(), toOrderItems(lines).toReversed())?.toReversed();

const mayHold = ({ items }: OrderDto, { linesBefore, lines }: SentRound) =>
  findJoinedRound(linesBefore ?? [], items, toOrderItems(lines)) !== null;

// Rounds on their way to the cloud. Each is written down before it goes, so that a lost answer, another press or a restart
// of this window neither loses nor doubles it.
export function createRounds(desk: TableDesk, readings: TableReadings, menu: TableMenu) {
  const { state, change } = desk;
  const papers = createRoundPapers(desk);
  // Their own answers may still come, and tell their lines for sure.
  const underway = new Set<SentRound>();

  // As soon as the bill shows a round's lines staff may change them, and nobody would know the round again.
  desk.store.subscribe(({ bill, drafts }, before) => {
    if (!bill || bill === before.bill) return;
    for (const [tableId, { sent }] of drafts) {
      if (sent?.orderId !== bill.id || sent.isMissing || underway.has(sent)) continue;
      const lineIds = arrivedLines(bill, sent);
      if (lineIds) arrive(tableId, sent, bill, lineIds);
    }
  });

  const isStillSent = (tableId: string, { lines }: SentRound) => desk.draftOf(tableId)?.sent?.lines === lines;

  // Whoever learns it first, by the answer or by the bill itself, does all that follows: once.
  function arrive(tableId: string, sent: SentRound, order: OrderDto, lineIds: readonly string[]) {
    if (!isStillSent(tableId, sent)) return;
    const gone = idsOf(sent.lines);
    const { lines = [], note: noteNow = '' } = desk.draftOf(tableId) ?? {};
    // Another one was typed since, for the next round.
    const note = noteNow.trim() === sent.note ? '' : noteNow;
    const isOpening = sent.linesBefore === null;
    papers.owe({ orderId: order.id, tableId, lineIds: [...lineIds] });
    desk.changeDraft(tableId, { lines: lines.filter(({ id }) => !gone.includes(id)), sent: null, note });
    if (isOpening) goOnWith(tableId, order);
    readings.takeBill(order);
    desk.tell(isOpening ? 'opened' : 'roundAdded', order);
    papers.printDue();
  }

  // The sheet that opened the table takes its next round.
  function goOnWith(tableId: string, order: OrderDto) {
    const { entry, board } = state();
    const table = findTable(board, tableId);
    if (entry?.tableId !== tableId || entry.kind !== 'open' || !table || !isOpenAt(tableId, order)) return;
    const { id, dailyNumber, grandTotalKurus, createdAt, items, kitchenReadyAt } = order;
    const openOrder = {
      id,
      dailyNumber,
      grandTotalKurus,
      openedAt: createdAt,
      itemCount: items.length,
      kitchenReadyAt,
    };
    change({ entry: { ...entry, kind: 'round', orderId: id }, table: { ...table, openOrder } });
  }

  // Asks the bill itself, then that of whoever sits at its table by now: the cloud puts a round on the one that is open there.
  async function lookFor(tableId: string, sent: SentRound): Promise<Found> {
    const answer = await readOrder(sent.orderId);
    if (!answer.ok && answer.status !== 404) return { kind: 'unknown', errorKey: answer.errorKey };
    const followed = answer.ok ? await followMerge(answer.data) : null;
    if (followed && !followed.ok) return { kind: 'unknown', errorKey: followed.errorKey };
    const order = followed?.data ?? null;
    // A bill with the id that its opening chose can't have come from anywhere else.
    const isOpening = sent.linesBefore === null;
    const opened = order?.id === sent.orderId ? addedLines(order, sent) : [];
    const lineIds = order && (arrivedLines(order, sent) ?? (isOpening ? opened : null));
    if (lineIds) {
      arrive(tableId, sent, order, lineIds);
      return { kind: 'arrived', order };
    }
    // Once it was missing staff may send the same for those guests.
    const mayBeWithOthers = !isOpening && !sent.isMissing && !(order && isOpenAt(tableId, order));
    const others = mayBeWithOthers ? await readBillAt(tableId) : null;
    if (others && !others.ok) return { kind: 'unknown', errorKey: others.errorKey };
    const theirs = others?.data;
    const lineIdsThere = theirs && linesAmongOthers(theirs, sent);
    if (lineIdsThere) {
      arrive(tableId, sent, theirs, lineIdsThere);
      // The sheet shows where it is.
      await readings.loadBoard();
      return { kind: 'arrived', order };
    }
    // Staff look themselves then, and their next press sends what they leave in the cart.
    const isUnsure = [order, theirs].some((bill) => bill && mayHold(bill, sent));
    if (isStillSent(tableId, sent))
      desk.changeDraft(tableId, { sent: isUnsure ? null : { ...sent, isMissing: true } });
    if (!isUnsure) return { kind: 'missing', order };
    await readings.loadChanged();
    return { kind: 'unsure', errorKey: 'tables.roundMaybeAdded' };
  }

  // Without a press. An operation that is under way at the table looks by itself.
  async function lookUnasked(tableId: string, sent: SentRound) {
    if (desk.isBusy(tableId)) return;
    const found = await lookFor(tableId, sent);
    if (found.kind === 'unsure') desk.tellError(found.errorKey, tableId);
    if (found.kind === 'arrived') await readings.loadChanged();
  }

  // While the line is down nobody knows whether the kitchen needs a ticket.
  async function lookAgain(tableId: string, sent: SentRound) {
    for (let look = 0; look < LOOKS; look += 1) {
      await new Promise((resolve) => setTimeout(resolve, LOOK_AGAIN_MS));
      if (!isStillSent(tableId, sent) || desk.draftOf(tableId)?.sent?.isMissing) return;
      await lookUnasked(tableId, sent);
    }
  }

  type Call = { call: 'open'; body: TableOpenInput } | { call: 'rounds'; body: TableRoundInput };

  // Answers the bill when the round is on it.
  async function deliver(tableId: string, sent: SentRound, { call, body }: Call): Promise<OrderDto | null> {
    const earlier = desk.draftOf(tableId)?.sent ?? null;
    underway.add(sent);
    await desk.changeDraft(tableId, { sent });
    const answer = await sendCloud('POST', tablePath(tableId, call), body, orderDtoSchema);
    underway.delete(sent);
    if (answer.ok) {
      const order = answer.data;
      // An opening that was given up for lost got there first, and this one was answered with its bill.
      const isRepeated = call === 'open' && earlier?.orderId === sent.orderId;
      const isLate = isRepeated && !arrivedLines(order, sent);
      if (isLate) desk.changeDraft(tableId, { sent: earlier });
      if (isLate) arrive(tableId, earlier, order, arrivedLines(order, earlier) ?? addedLines(order, earlier));
      else arrive(tableId, sent, order, addedLines(order, sent));
      await readings.loadChanged();
      return order;
    }
    const found = isUnanswered(answer) ? await lookFor(tableId, sent) : null;
    if (found?.kind !== 'arrived')
      desk.tellError(found?.kind === 'unsure' ? found.errorKey : answer.errorKey, tableId);
    if (isOffSaleRefusal(answer.errorKey)) menu.readAgain();
    if (found?.kind === 'unknown') lookAgain(tableId, sent);
    if (!found) desk.changeDraft(tableId, { sent: null });
    // Another till may have opened or closed the table.
    await readings.loadChanged();
    return found?.kind === 'arrived' ? found.order : null;
  }

  // Null: nothing is sent, since the bill can't be read, or has ended: by now others may sit there.
  async function linesOn(
    tableId: string,
    orderId: string,
    read: OrderDto | null,
  ): Promise<LineBefore[] | null> {
    const known = [read, state().bill].find((order) => order?.id === orderId);
    const answer = known ? { ok: true as const, data: known } : await readOrder(orderId);
    if (answer.ok && isOpenAt(tableId, answer.data))
      return answer.data.items.map(({ id, qty }) => ({ id, qty }));
    desk.tellError(answer.ok ? 'tables.not_open' : answer.errorKey, tableId);
    if (answer.ok) await readings.loadBoard();
    return null;
  }

  async function sendCart(pressed: SheetEntry): Promise<OrderDto | null> {
    const { tableId } = pressed;
    const { guests } = state();
    const house = desk.house();
    const pressedIds = idsOf(desk.draftOf(tableId)?.lines ?? []);
    // As they are by then: staff may have changed them since the press, or taken them off.
    const linesToSend = () =>
      (desk.draftOf(tableId)?.lines ?? []).filter(({ id }) => pressedIds.includes(id));

    const earlier = desk.draftOf(tableId)?.sent;
    const found = earlier ? await lookFor(tableId, earlier) : null;
    if (found && 'errorKey' in found) {
      desk.tellError(found.errorKey, tableId);
      return null;
    }
    const order = found?.order ?? null;
    if (linesToSend().length === 0) return order;
    const orderId = order && isOpenAt(tableId, order) ? order.id : shownBillId(pressed);
    const linesBefore = orderId ? await linesOn(tableId, orderId, order) : null;
    if (orderId && !linesBefore) return null;
    const settings = orderId ? null : (house?.settings ?? (await readRestaurantSettings()));

    const note = (desk.draftOf(tableId)?.note ?? '').trim();
    // Only an opening takes a note. Where another till was quicker, it goes on the lines.
    const lines = linesToSend().map((line) => (orderId ? withNote(line, note) : line));
    if (lines.length === 0) return order;
    const items = toToldItems(lines);
    if (orderId) {
      const sent = { orderId, lines, note, linesBefore, isMissing: false };
      return deliver(tableId, sent, { call: 'rounds', body: { items } });
    }

    const body = {
      // Sent again under its id, a table is opened once.
      clientGeneratedId:
        found?.kind === 'missing' && earlier?.linesBefore === null ? earlier.orderId : newId(),
      items,
      paymentMethod: 'CASH' as const,
      ...(note && { note }),
      ...(settings?.tableCharges.coverPerPersonKurus !== 0 && { guestCount: guests }),
    };
    const sent = { orderId: body.clientGeneratedId, lines, note, linesBefore: null, isMissing: false };
    return deliver(tableId, sent, { call: 'open', body });
  }

  // Another till may have opened the table since the press.
  function shownBillId(pressed: SheetEntry): string | null {
    const { entry } = state();
    const newest = entry?.tableId === pressed.tableId ? entry : pressed;
    return newest.kind === 'round' ? newest.orderId : null;
  }

  return {
    async confirmEntry(): Promise<OrderDto | null> {
      const { entry, cart } = state();
      if (!entry || cart.length === 0) return null;
      return readings.serve(entry.tableId, () => sendCart(entry));
    },

    // Rounds whose answer nobody has heard: this window was loaded anew, or the line was down for long.
    lookForRounds() {
      papers.printDue();
      for (const [tableId, { sent }] of state().drafts) {
        if (sent && !sent.isMissing) lookUnasked(tableId, sent);
      }
    },
  };
}

// The ids of a round's lines on the bill that answered it. Those of an opening come first, those of later rounds last, and
// then what has joined an older line.
function addedLines(order: OrderDto, { lines, linesBefore }: SentRound): string[] {
  const added = roundLineIds(linesBefore ?? [], order) ?? [];
  if (!linesBefore) return added.slice(0, lines.length);
  const own = added.slice(-lines.length);
  return [...own, ...joinedLineIds(own, order.items, toToldItems(lines))];
}
