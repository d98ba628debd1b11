/*
 * Shows the modal in which staff confirm a cloud run, with the number of messages, their cost,
 * today's count against the daily cap and a sample of the message. All data comes from the plan
 * passed in, and the two callbacks hand the decision back to the caller. The component sends
 * nothing and keeps no state of its own.
 */
import { runCost } from '@core/winback/cloud-sending';
import type { RunPlan } from '@core/winback/runs';
import { localeOf } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { Hint } from '@screens/kit/hint';
import { ActionRow, Modal } from '@screens/kit/modal';
import { TriangleAlert } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { TemplateSample } from './template-sample';

type RunConfirmProps = {
  /**
   * Narrowed to the cloud variant, so `count`, `sentToday` and `dailyCap` can be read without
   * checking `kind` again.
   */
  plan: Extract<RunPlan, { kind: 'cloud' }>;
  // The cloud sends by the saved settings.
  hasUnsaved: boolean;
  /**
   * While true, both buttons are disabled and the modal's own close request is swallowed, so the
   * dialog stays up until the caller takes it away.
   */
  isBusy: boolean;
  onClose: () => void;
  onConfirm: () => void;
};

// The last word before messages go out that cost money. It opens only when the newest list is there, so it may meet a second press.
export function RunConfirm({
  plan: { count, sentToday, dailyCap },
  hasUnsaved,
  isBusy,
  onClose,
  onConfirm,
}: RunConfirmProps) {
  const { t, i18n } = useTranslation();
  // Yields a translation key with its values, not finished text; the language picks the locale.
  const cost = runCost(count, localeOf(i18n.language));
  return (
    <Modal
      title={t('whatsapp.admin.winback.sending.confirm.title')}
      onClose={() => !isBusy && onClose()}
      opensByItself
    >
      <div className="flex flex-col gap-0.5">
        <p className="font-semibold">{t('whatsapp.admin.winback.sending.confirm.lead', { count })}</p>
        <p>{t(cost.key, cost.values)}</p>
        <p className="text-sm text-dim">
          {t('whatsapp.admin.winback.sending.confirm.today', { sent: sentToday, cap: dailyCap })}
        </p>
      </div>
      <TemplateSample />
      <Hint>{t('whatsapp.admin.winback.sending.confirm.charge')}</Hint>
      {hasUnsaved && (
        <p className="flex items-center gap-2 text-sm font-medium text-warn">
          <TriangleAlert aria-hidden className="shrink-0" />
          {t('whatsapp.admin.winback.sending.confirm.unsaved')}
        </p>
      )}
      <ActionRow>
        <CancelButton disabled={isBusy} onClick={onClose} />
        <Button disabled={isBusy} onClick={onConfirm}>
          {t('whatsapp.admin.winback.sending.confirm.send')}
        </Button>
      </ActionRow>
    </Modal>
  );
}
