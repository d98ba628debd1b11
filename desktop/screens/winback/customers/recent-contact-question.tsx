import { recentContactQuestion } from '@core/winback/contact-days';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { useTranslation } from 'react-i18next';
import type { CustomerActions } from './use-customer-actions';

// Whoever was written to a few days ago isn't written to again without it.
export function RecentContactQuestion({ actions }: { actions: CustomerActions }) {
  const { t } = useTranslation();
  const { question, busyId, dropQuestion, sendAnyway } = actions;
  if (!question) return null;
  const { key, values } = recentContactQuestion(question.days);
  return (
    <ConfirmModal
      opensByItself
      title={t('whatsapp.admin.winback.confirm.title')}
      message={t(key, values)}
      confirmLabel={t('whatsapp.admin.winback.confirm.send')}
      pending={busyId !== null}
      onClose={dropQuestion}
      onConfirm={sendAnyway}
    />
  );
}
