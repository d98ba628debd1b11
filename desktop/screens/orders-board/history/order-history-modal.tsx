import { Modal } from '@screens/kit/modal';
import { useTranslation } from 'react-i18next';

type OrderHistoryModalProps = { orderId: string; dailyNumber: number; onClose: () => void };

export function OrderHistoryModal({ dailyNumber, onClose }: OrderHistoryModalProps) {
  const { t } = useTranslation();
  return (
    <Modal title={t('audit.historyTitle', { number: dailyNumber })} onClose={onClose}>
      {null}
    </Modal>
  );
}
