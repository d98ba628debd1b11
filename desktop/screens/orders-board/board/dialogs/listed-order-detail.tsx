import { useCloudRead } from '@screens/base/cloud-read';
import { useDraftOf } from '@screens/kit/use-draft-of';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import type { ComponentProps } from 'react';
import { OrderDetailModal } from '../../detail/order-detail-modal';
import { listedOrder } from '../orders/order-requests';

type ListedOrderDetailProps = ComponentProps<typeof OrderDetailModal> & {
  onEdited: (order: OrderDto) => void;
};

// Follows the board, where another till may have changed the order since it was opened.
export function ListedOrderDetail({ order: opened, onEdited, ...props }: ListedOrderDetailProps) {
  const listed = listedOrder(opened.id);
  // After midnight the list forgets an order of yesterday that was closed.
  const path = listed ? null : `/orders/${encodeURIComponent(opened.id)}`;
  const { data } = useCloudRead(path, orderDtoSchema, { restaurantId: props.restaurantId });
  const [order, setOrder] = useDraftOf(listed ?? data ?? opened);
  return (
    <OrderDetailModal
      {...props}
      order={order}
      onEdited={(edited) => {
        setOrder(edited);
        onEdited(edited);
      }}
    />
  );
}
