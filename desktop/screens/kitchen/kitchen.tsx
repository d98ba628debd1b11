/*
 * Shows the tickets that wait in the kitchen and lets the cook finish them. Today's orders are
 * narrowed to the cooked ones, which feed both the head's average and the tickets, these with the
 * line times stored on the device. A press goes through markReady, then the orders are read again,
 * and usePress puts a failure into the toast. Opening the screen also asks the cloud for the
 * newest orders.
 */
import { allTickets, averagePrepMinutes, cookedOrders, type KitchenTicket } from '@core/kitchen/tickets';
import { isUnanswered } from '@screens/base/cloud-send';
import { todayOrders, useTodayOrders } from '@screens/base/today-orders';
import { useNow } from '@screens/base/use-now';
import { ListStates } from '@screens/kit/list-states';
import { ScrollingMain } from '@screens/kit/scrolling-main';
import { Toast } from '@screens/kit/toast';
import { usePress } from '@screens/kit/use-press';
import type { OrderDto } from '@shared/domain/orders/order';
import { useEffect, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { readLineTimes } from './line-times';
import { markReady } from './mark-ready';
import { TicketCard } from './ticket-card';

// Without the cloud, the kitchen goes on with what this till knows.
const refreshOrders = () => todayOrders.refreshFromCloud().catch(() => {});

/**
 * Reads the store itself, because finish calls this after its waits, when the orders of its render
 * may be old. One line of the ticket that still waits is enough; a later round with other lines
 * does not count.
 */
const stillWaits = ({ key, lines }: KitchenTicket) =>
  allTickets(cookedOrders(todayOrders.store.getState().orders ?? [])).some(
    (ticket) => ticket.key === key && ticket.lines.some(({ id }) => lines.some((line) => line.id === id)),
  );

// What waits in the kitchen, for a display at the stove or the pass.
export default function Kitchen() {
  const { t } = useTranslation();
  const { toast, send, isBusy } = usePress();
  const now = useNow();
  const rows = useTodayOrders();
  const orders = useMemo(() => rows && cookedOrders(rows), [rows]);
  const tickets = useMemo(() => orders && allTickets(orders, readLineTimes()), [orders]);

  useEffect(() => {
    refreshOrders();
  }, []);

  // The ticket's key names the call, so a press locks its own card and leaves the others free.
  const finish = (ticket: KitchenTicket) =>
    send(ticket.key, async () => {
      const answer = await markReady(ticket, refreshOrders);
      // Has to come before the check below, which would otherwise find the ticket still in the old
      // list and report an error for a press that arrived.
      await refreshOrders();
      // Of a lost answer, the orders tell whether it arrived.
      return isUnanswered(answer) && !stillWaits(ticket) ? { ok: true as const } : answer;
    });

  return (
    <ScrollingMain>
      {orders && <KitchenHead ticketCount={tickets?.length ?? 0} orders={orders} />}
      <ListStates list={tickets} empty={t('kitchen.empty')}>
        {(waiting) => (
          <ul className="grid grid-cols-[repeat(auto-fill,minmax(17rem,1fr))] gap-2 xl:gap-3">
            {waiting.map((ticket) => (
              <TicketCard
                key={ticket.key}
                ticket={ticket}
                now={now}
                isBusy={isBusy(ticket.key)}
                onReady={finish}
              />
            ))}
          </ul>
        )}
      </ListStates>
      <Toast toast={toast} />
    </ScrollingMain>
  );
}

function KitchenHead({ ticketCount, orders }: { ticketCount: number; orders: readonly OrderDto[] }) {
  const { t } = useTranslation();
  const average = averagePrepMinutes(orders);
  return (
    <header className="flex flex-wrap items-baseline gap-x-4 px-1">
      <h1 className="text-lg font-semibold">{t('kitchen.count', { count: ticketCount })}</h1>
      <span className="text-sm text-dim">
        {average ? t('kitchen.prepAvg', average) : t('kitchen.prepNone')}
      </span>
    </header>
  );
}
