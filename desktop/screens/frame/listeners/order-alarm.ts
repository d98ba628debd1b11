import { alertChime } from '@screens/alerts/alert-chime';
import { armIncoming, reconcileIncoming } from '@screens/alerts/incoming-alerts';
import { bridge } from '@screens/base/bridge';
import { todayOrders } from '@screens/base/today-orders';
import { announceCancelled, changeIncoming, orderAlerts } from './order-alerts';

// Rings for as long as an incoming or cancelled order waits for staff, on whichever screen they are.
export function startOrderAlarm(): () => void {
  const ends = [
    bridge.integrations.onIncoming(({ id }) => {
      changeIncoming((incoming) => armIncoming(incoming, id));
      // It may have been accepted by itself, and read, before this was heard.
      todayOrders.refresh();
    }),
    bridge.integrations.onCancelled(announceCancelled),
    // After every reading, also of the same orders: what was announced meanwhile may have been accepted elsewhere.
    todayOrders.store.subscribe(({ orders }) => {
      const current = orders?.map(({ order }) => order) ?? [];
      changeIncoming((incoming) => reconcileIncoming(incoming, current));
    }),
    orderAlerts.subscribe(ring),
    alertChime.stopAll,
  ];
  return () => {
    for (const end of ends) end();
  };
}

function ring() {
  const { incoming, cancelled } = orderAlerts.getState();
  if (incoming.unacked.length > 0) alertChime.startIncoming();
  else alertChime.stopIncoming();
  if (cancelled.length > 0) alertChime.playCancelBurst();
  else alertChime.stopCancel();
}
