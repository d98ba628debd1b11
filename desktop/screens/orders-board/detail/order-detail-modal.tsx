import { Modal } from '@screens/kit/modal';
import type { OrderDto } from '@shared/domain/orders/order';
import { useTranslation } from 'react-i18next';

export type OrderDetailModalProps = {
  order: OrderDto;
  onClose: () => void;
  onReprint: (orderId: string, doc: 'receipt') => void;
  // Opens the order for a full edit, where the screen around it can.
  onEdit?: (order: OrderDto) => void;
  // Gets the order as it is after a change made here.
  onEdited?: (order: OrderDto) => void;
  // Set when the order belongs to another restaurant of the account.
  restaurantId?: string;
};

export function OrderDetailModal({ order, onClose }: OrderDetailModalProps) {
  const { t } = useTranslation();
  return (
    <Modal title={t('home.detail.title', { number: order.dailyNumber })} onClose={onClose} wide fixed>
      {null}
    </Modal>
  );
}
