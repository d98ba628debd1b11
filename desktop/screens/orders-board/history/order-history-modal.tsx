/*
 * Reads the history of one order when opened and shows it in a modal titled with the order's daily
 * number.
 */
import { rowsOf, useCloudRead } from '@screens/base/cloud-read';
import { ListStates } from '@screens/kit/list-states';
import { Modal } from '@screens/kit/modal';
import { orderHistoryDtoSchema, orderHistoryEventDtoSchema } from '@shared/domain/orders/order-history';
import { useTranslation } from 'react-i18next';
import { HistoryList } from './history-list';

/**
 * The events are read row by row, so one unreadable event is left out and the rest of the history
 * still shows. A plain array schema would refuse the whole answer.
 */
const historySchema = orderHistoryDtoSchema.extend({ events: rowsOf(orderHistoryEventDtoSchema) });

type OrderHistoryModalProps = { orderId: string; dailyNumber: number; onClose: () => void };

export function OrderHistoryModal({ orderId, dailyNumber, onClose }: OrderHistoryModalProps) {
  const { t } = useTranslation();
  // Until there is data the list is null and not empty, so a pending read isn't taken for an order
  // without events. Any error key shows the same general text.
  const { data, errorKey } = useCloudRead(`/orders/${encodeURIComponent(orderId)}/history`, historySchema);
  return (
    <Modal title={t('audit.historyTitle', { number: dailyNumber })} onClose={onClose}>
      <ListStates
        list={data?.events ?? null}
        error={errorKey && t('common.serverError')}
        empty={t('audit.empty')}
      >
        {(events) => <HistoryList events={events} />}
      </ListStates>
    </Modal>
  );
}
