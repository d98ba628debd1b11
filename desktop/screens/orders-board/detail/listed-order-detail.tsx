import { useCloudRead } from '@screens/base/cloud-read';
import { useDraftOf } from '@screens/kit/use-draft-of';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import type { ComponentProps } from 'react';
import { OrderDetailModal } from './order-detail-modal';

type ListedOrderDetailProps = ComponentProps<typeof OrderDetailModal> & {
  // The order as the list around it has it by now.
  listed: OrderDto | undefined;
  onEdited: (order: OrderDto) => void;
};

// Follows its list, where another till may have changed the order since it was opened.
export function ListedOrderDetail({ order: opened, listed, onEdited, ...props }: ListedOrderDetailProps) {
  // An order that was closed or corrected may have left the list.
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
