/*
 * Asks before a courier is deleted and closes only once `change` reports success.
 */
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { useTranslation } from 'react-i18next';
import type { CourierDialogProps } from './dialog-props';
import { hasLeft } from './use-courier-admin';

export function DeleteCourier({ courier: { id, name }, isBusy, change, onClose }: CourierDialogProps) {
  const { t } = useTranslation();
  return (
    <ConfirmModal
      title={t('couriers.deleteTitle', { name })}
      message={t('couriers.deleteHint')}
      confirmLabel={t('couriers.delete')}
      danger
      pending={isBusy}
      onClose={onClose}
      onConfirm={async () => {
        // `hasLeft(id)` lets a lost answer still count as success when the newest list lacks the
        // courier. Otherwise the question stays open for another try.
        if (await change('deleted', 'DELETE', `/${id}`, undefined, hasLeft(id))) onClose();
      }}
    />
  );
}
