/*
 * Shows the cancelled order that has waited longest in a dialog over the current screen. Closing
 * the dialog and pressing its button do the same: they take this order off the shared queue, and
 * the next one moves up.
 */
import { Button } from '@screens/kit/button';
import { ActionRow, Modal } from '@screens/kit/modal';
import { useTranslation } from 'react-i18next';
import { dismissCancelAlert, useOrderAlerts } from './order-alerts';

// The kitchen must stop: this stands over everything until staff say that it has.
export function CancelledOrder() {
  const { t } = useTranslation();
  // Only the head of the queue is shown. The order's id is the dialog's key, so the next order
  // gets a new dialog and not the old one with changed text.
  const [order] = useOrderAlerts().cancelled;
  if (!order) return null;
  return (
    <Modal
      layered
      opensByItself
      key={order.id}
      title={t('alerts.cancelTitle', { number: order.dailyNumber })}
      onClose={dismissCancelAlert}
    >
      <p>
        <strong>{t(`channel.${order.channel}`)}</strong> — {t('alerts.cancelBody')}
      </p>
      {order.cancelReason && (
        <p>
          {t('alerts.cancelReason')}: {order.cancelReason}
        </p>
      )}
      <ActionRow>
        <Button onClick={dismissCancelAlert}>{t('alerts.cancelDismiss')}</Button>
      </ActionRow>
    </Modal>
  );
}
