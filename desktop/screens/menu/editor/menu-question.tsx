import { ConfirmModal } from '@screens/kit/confirm-modal';
import { useTranslation } from 'react-i18next';

type MenuQuestionProps = { message: string; isSaving: boolean; onClose: () => void; onConfirm: () => void };

// Asks before something goes.
export function MenuQuestion({ isSaving, ...question }: MenuQuestionProps) {
  const { t } = useTranslation();
  const confirm = t('common.confirm');
  return <ConfirmModal title={confirm} confirmLabel={confirm} danger pending={isSaving} {...question} />;
}
