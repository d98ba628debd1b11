/*
 * Lists the parked orders in a window, a row for each, and sends what is pressed there to the root
 * store as a change of its state. The rows are read from that same store, so an order that leaves
 * the list takes its row with it.
 */
import { Button } from '@screens/kit/button';
import { Modal } from '@screens/kit/modal';
import { useTranslation } from 'react-i18next';
import { openParkedList, type ParkedOrder, resumeParkedOrder } from './navigation';
import { go, useRoot } from './root';

export function ParkedOrders() {
  const { t } = useTranslation();
  const { parkedOrders } = useRoot();
  return (
    <Modal title={t('order.parked.title')} onClose={() => go(openParkedList, false)}>
      <p className="text-sm text-dim">{t('order.parked.hint')}</p>
      <ul className="divide-y">
        {parkedOrders.map((order) => (
          <ParkedRow key={order.seq} order={order} />
        ))}
      </ul>
    </Modal>
  );
}

/**
 * The press passes on seq and its own time rather than the order, and go applies the change to the
 * latest state, not to the list as it was drawn. A null or undefined customer gets the anonymous
 * label; an empty name would be shown as it is.
 */
function ParkedRow({ order: { seq, customer, parkedAt } }: { order: ParkedOrder }) {
  const { t } = useTranslation();
  return (
    <li className="flex items-center gap-3 py-2.5">
      <span className="min-w-0 flex-1 truncate">
        {customer ?? t('order.parked.anonymous')} · {PARKING_TIME.format(parkedAt)}
      </span>
      <Button size="sm" variant="secondary" onClick={() => go(resumeParkedOrder, seq, Date.now())}>
        {t('order.parked.resume')}
      </Button>
    </li>
  );
}

// By this computer's own clock, in both languages.
const PARKING_TIME = new Intl.DateTimeFormat('tr-TR', { hour: '2-digit', minute: '2-digit' });
