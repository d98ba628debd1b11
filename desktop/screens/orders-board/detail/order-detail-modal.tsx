/*
 * Shows one order in a modal, where staff can print it or correct it in place. The order comes
 * from the props, and the modal's own state holds just the fields changed here, which are laid
 * over that order for LimitedEditForm. While the form is open it takes the place of the buttons. A
 * saved order isn't kept here but goes out through onEdited, so the parent has to pass it back as
 * order for it to show.
 */
import { changedFields } from '@core/changed-fields';
import { useRunOnce } from '@screens/base/run-once';
import { Button } from '@screens/kit/button';
import { ActionRow, Modal } from '@screens/kit/modal';
import { useCourierList } from '@screens/order-parts/couriers';
import { LoyaltyRow } from '@screens/order-parts/loyalty/loyalty-row';
import { useOrderPricing } from '@screens/order-parts/use-order-pricing';
import type { OrderDto } from '@shared/domain/orders/order';
import { Pencil, Printer } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { CustomerSection } from './customer-section';
import { ItemsTable } from './items-table';
import { editPath, type LimitedEdit, limitedEditOf } from './limited-edit';
import { LimitedEditForm } from './limited-edit-form';
import { OrderFigures } from './order-figures';
import { OrderInfoSection } from './order-info-section';
import { useOrderRating } from './order-rating';
import { statusTone } from './status-tone';

type OrderDetailModalProps = {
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

export function OrderDetailModal(props: OrderDetailModalProps) {
  const { order, onClose, onReprint, onEdit, onEdited, restaurantId } = props;
  const { t } = useTranslation();
  const pricing = useOrderPricing(order, restaurantId);
  const rating = useOrderRating(order, restaurantId);
  // Hooks can't be skipped, so an order that is no delivery says through isNeeded that it needs no
  // couriers. While the list is empty, editPath gives null where it would give 'courier', and the
  // button for changing the courier isn't there yet.
  const couriers = useCourierList({ isNeeded: order.fulfilmentType === 'DELIVERY', restaurantId });
  // What another till changes meanwhile stays as that till left it.
  const [changed, setChanged] = useState<Partial<LimitedEdit>>({});
  const [isEditing, setIsEditing] = useState(false);
  const { run, isBusy } = useRunOnce();
  // The key has to be the one given to run below; with another one the modal could be closed in
  // the middle of a save.
  const isSaving = isBusy('edit');
  const path = editPath(order, couriers.length > 0);
  // Worked out from the newest order in each render and used both ways: the form shows it with the
  // changed fields on top, and what the form returns is compared with it. When another till sets
  // the payment to CASH, the open form follows unless the payment was changed here.
  const stored = limitedEditOf(order);

  return (
    <Modal
      title={t('home.detail.title', { number: order.dailyNumber })}
      // Staff must see it when a correction is refused.
      onClose={() => !isSaving && onClose()}
      wide
      fixed
    >
      <OrderFigures order={order} pricing={pricing} />
      <div className="flex flex-wrap gap-x-8 gap-y-4 border-t pt-4 empty:hidden">
        <CustomerSection order={order} restaurantId={restaurantId} />
        <OrderInfoSection order={order} rating={rating} />
      </div>
      {!restaurantId && (
        <LoyaltyRow
          orderId={order.id}
          onOrderChange={onEdited}
          readOnlyReward={statusTone(order.status) !== 'warn'}
        />
      )}
      <ItemsTable order={order} />
      {isEditing ? (
        <LimitedEditForm
          order={order}
          edit={{ ...stored, ...changed }}
          onChange={(edit) => setChanged(changedFields(stored, edit))}
          isCourierOnly={path === 'courier'}
          couriers={couriers}
          creditSpentKurus={pricing?.creditSpentKurus ?? 0}
          restaurantId={restaurantId}
          run={(save) => run('edit', save)}
          onClose={() => setIsEditing(false)}
          onSaved={(saved) => {
            setIsEditing(false);
            // Without this, the old corrections would lie over the saved order when the form opens
            // again. Cancelling doesn't clear them, so a cancelled draft is still there on the
            // next opening.
            setChanged({});
            onEdited?.(saved);
          }}
        />
      ) : (
        <ActionRow>
          <EditButton
            path={path}
            onFullEdit={onEdit && (() => onEdit(order))}
            onOpen={() => setIsEditing(true)}
          />
          <Button onClick={() => onReprint(order.id, 'receipt')}>
            <Printer />
            {t('home.bands.print')}
          </Button>
        </ActionRow>
      )}
    </Modal>
  );
}

type EditButtonProps = {
  path: ReturnType<typeof editPath>;
  onFullEdit?: () => void;
  onOpen: () => void;
};

function EditButton({ path, onFullEdit, onOpen }: EditButtonProps) {
  const { t } = useTranslation();
  // A full edit needs a screen that passed onEdit. Without it there is no button at all, and no
  // fallback to the limited form; the limited and courier paths open the form in this modal.
  const onClick = path === 'full' ? onFullEdit : onOpen;
  if (!path || !onClick) return null;
  return (
    <Button variant="outline" onClick={onClick}>
      <Pencil />
      {t(path === 'courier' ? 'dayend.changeCourierAction' : 'home.detail.edit')}
    </Button>
  );
}
