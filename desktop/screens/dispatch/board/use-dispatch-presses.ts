/*
 * Turns presses on the dispatch board into cloud calls and tells staff how they went. A courier
 * tap gives or takes back the selected order, and without one it isolates the courier on the map.
 * A single assignment is shown before the cloud answers, while a suggestion is sent order by order
 * and appears once the board is read again. Sends run under a key, an order's id or a fixed word,
 * which also tells what is still busy.
 */
import { toggleIsolation } from '@core/dispatch/dispatch-map';
import { isAssignable, resolveCourierTap, toggleOrderSelection } from '@core/dispatch/dispatch-rules';
import type { DispatchSuggestion } from '@core/dispatch/suggestions';
import { useLatest } from '@screens/kit/use-latest';
import { usePress } from '@screens/kit/use-press';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';
import type { DispatchBoard } from '@shared/records/dispatch/dispatch-board';
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { sendAssignment, sendShift } from './assignments';
import type { BoardReading } from './use-dispatch-board';

const SUGGESTION = 'suggestion';
const SHIFT = 'shift';

type GivenOrder = { orderId: string; courierId: string };

// What staff do here: choose an order, give it to a courier or take it back, and send couriers on and off shift.
export function useDispatchPresses({ board, load, show }: BoardReading) {
  const { t } = useTranslation();
  const { toast, showToast, press, send, isBusy } = usePress();
  // Both are read after an await, where `toast` and `board` would still be those of the render in
  // which the press began.
  const latestToast = useLatest(toast);
  const latestBoard = useLatest(board);
  const [selectedId, setSelectedId] = useState<string | null>(null);
  const [isolatedId, setIsolatedId] = useState<string | null>(null);

  // Looked up again at each render, so an order that left the board or can't be assigned any more
  // stops being selected. Its id is cleared too, or it would be selected by itself if it came
  // back.
  const selected = board?.orders.find((order) => order.id === selectedId && isAssignable(order)) ?? null;
  // Delivered, cancelled or on its way meanwhile.
  if (selectedId !== null && !selected) setSelectedId(null);

  const selectOrder = useCallback(
    (order: DispatchOrder) => setSelectedId((current) => toggleOrderSelection(current, order)),
    [],
  );

  // One order may be given while another one's refusal is still being read.
  function tellSuccess(text: string) {
    if (latestToast.current?.variant !== 'err') showToast(text);
  }

  async function tapCourier(courierId: string) {
    if (!board) return;
    if (!selected) return setIsolatedId((isolated) => toggleIsolation(isolated, courierId));
    const tap = resolveCourierTap(board, selected.id, courierId);
    // Other orders can be given meanwhile: on a slow line nobody waits for the last one.
    if (tap.kind === 'none' || isBusy(tap.orderId)) return;
    // Cleared before sending, so the next order can be chosen while this one is under way.
    setSelectedId(null);
    const wanted = { orderId: tap.orderId, courierId: tap.kind === 'assign' ? courierId : null };
    const done = await send(tap.orderId, async () => {
      // `end(true)` has to come before the `load()` below, because a load takes off the presses
      // that were accepted when it started. `end(false)` takes this one off at once.
      const end = show({ ...wanted, at: new Date().toISOString() });
      const answer = await sendAssignment(wanted);
      end(answer.ok);
      return answer;
    });
    if (done) tellSuccess(t(tap.kind === 'assign' ? 'dispatch.assigned' : 'dispatch.unassigned'));
    load();
  }

  async function applySuggestion({ assignments }: DispatchSuggestion) {
    // A courier with two orders and another with one become three entries, sent one after the
    // other.
    const proposed = assignments.flatMap(({ courierId, orderIds }) =>
      orderIds.map((orderId) => ({ orderId, courierId })),
    );
    const done = await send(SUGGESTION, async () => {
      const given: GivenOrder[] = [];
      for (const assignment of proposed) {
        // Somebody may have given it by hand meanwhile.
        if (!isFree(latestBoard.current, assignment.orderId)) continue;
        const answer = await sendAssignment(assignment);
        // The first refusal stops the rest. What was given before it stays given, so the board is
        // read again here as well.
        if (!answer.ok) {
          load();
          return answer;
        }
        given.push(assignment);
      }
      await load();
      return { ok: true as const, given };
    });
    if (done?.given.length && board) tellSuccess(whoGotWhat(board, done.given));
  }

  // One key serves all couriers, so `isShiftBusy` doesn't tell whose shift is being sent. The
  // board is read again after a refusal too.
  async function setShift(courierId: string, on: boolean) {
    await press(SHIFT, async () => {
      const sent = await sendShift(courierId, on);
      if (!sent.ok) showToast(t('dispatch.courier.shiftFailed'), 'err');
      await load();
    });
  }

  return {
    toast,
    selected,
    selectOrder,
    tapCourier,
    // Whoever is not on the board can't stand alone on its map.
    isolatedId: board?.couriers.some(({ id }) => id === isolatedId) ? isolatedId : null,
    setIsolatedId,
    applySuggestion,
    isSuggestionBusy: isBusy(SUGGESTION),
    setShift,
    isShiftBusy: isBusy(SHIFT),
  };
}

/**
 * Without a board, or when the order is no longer on it, the answer is no.
 */
const isFree = (board: DispatchBoard | null, orderId: string) =>
  board?.orders.some(({ id, courierId }) => id === orderId && courierId === null) ?? false;

// "Hakan: #12, #14 · Ferhat: #13"
function whoGotWhat({ orders, couriers }: DispatchBoard, given: readonly GivenOrder[]) {
  const numbers = new Map(orders.map(({ id, dailyNumber }) => [id, `#${dailyNumber}`]));
  return [...new Set(given.map(({ courierId }) => courierId))]
    .map((id) => {
      // An order without a number on this board is left out of the text.
      const own = given.flatMap(({ courierId, orderId }) =>
        courierId === id ? (numbers.get(orderId) ?? []) : [],
      );
      return `${couriers.find((courier) => courier.id === id)?.name ?? '—'}: ${own.join(', ')}`;
    })
    .join(' · ');
}
