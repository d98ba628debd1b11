/*
 * Asks staff to confirm before an address is deleted, naming it in the message. It only reports
 * the answer; the parent deletes and closes. Label and text are joined only where present: 'Ev ·
 * Moda Cad.', or 'Moda Cad.' without a label.
 */
import { ConfirmModal } from '@screens/kit/confirm-modal';
import type { CustomerAddressDto } from '@shared/domain/customers/customer';
import { useTranslation } from 'react-i18next';

type DeleteAddressQuestionProps = {
  address: CustomerAddressDto;
  isDeleting: boolean;
  onConfirm: () => void;
  onClose: () => void;
};

export function DeleteAddressQuestion({
  address,
  isDeleting,
  onConfirm,
  onClose,
}: DeleteAddressQuestionProps) {
  const { t } = useTranslation();
  return (
    <ConfirmModal
      layered
      danger
      title={t('order.customer.deleteAddressTitle')}
      message={t('order.customer.deleteAddressBody', {
        address: [address.label, address.fullText].filter(Boolean).join(' · '),
      })}
      confirmLabel={t('order.customer.deleteAddressConfirm')}
      pending={isDeleting}
      onConfirm={onConfirm}
      onClose={onClose}
    />
  );
}
