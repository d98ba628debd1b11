/*
 * Asks staff to confirm a message to somebody written to recently, with a wording that
 * recentContactQuestion chooses by the number of days.
 */
import { recentContactQuestion } from '@core/winback/contact-days';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';

/**
 * Taken from the modal's own props, so the two can't drift apart; whoever shows the question keeps
 * its pending state and handlers.
 */
type RecentContactQuestionProps = Pick<
  ComponentProps<typeof ConfirmModal>,
  'pending' | 'layered' | 'onClose' | 'onConfirm'
> & { days: number };

// Whoever was written to a few days ago isn't written to again without it.
export function RecentContactQuestion({ days, ...given }: RecentContactQuestionProps) {
  const { t } = useTranslation();
  const { key, values } = recentContactQuestion(days);
  return (
    <ConfirmModal
      opensByItself
      title={t('whatsapp.admin.winback.confirm.title')}
      message={t(key, values)}
      confirmLabel={t('whatsapp.admin.winback.confirm.send')}
      {...given}
    />
  );
}
