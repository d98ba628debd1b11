import { NOT_CONNECTED, submittedOutcome } from '@core/whatsapp/order-message-templates';
import { useCloudRead } from '@screens/base/cloud-read';
import { isUnanswered } from '@screens/base/cloud-send';
import { useRunOnce } from '@screens/base/run-once';
import type { ShowToast } from '@screens/base/show-toast';
import { orderMessageTemplatesDtoSchema } from '@shared/records/whatsapp/order-messages';
import { WHATSAPP_NOT_MIGRATED } from '@shared/records/whatsapp/whatsapp-limits';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useFailureText } from '../failure-text';
import { whatsAppLive } from '../live-store';
import { whatsAppApi } from '../whatsapp-api';

const PATH = '/whatsapp/order-messages/templates';

// Whether Meta has approved the texts of the automatic messages.
export function useMessageTemplates(showToast: ShowToast) {
  const { t } = useTranslation();
  const failureText = useFailureText();
  const { run, isBusy } = useRunOnce();
  const { data, errorKey, isLoading, refresh, replace } = useCloudRead(PATH, orderMessageTemplatesDtoSchema);
  const isUnknown = errorKey === WHATSAPP_NOT_MIGRATED;
  useEffect(() => whatsAppLive.onAccount(() => void refresh()), [refresh]);

  const submit = () =>
    run('submit', async () => {
      const answer = await whatsAppApi.submitOrderMessages();
      if (answer.ok) {
        replace(answer.data);
        const outcome = submittedOutcome(answer.data);
        const tone = outcome === 'rejected' ? 'warn' : 'ok';
        return showToast(t(`whatsapp.admin.messages.submitted.${outcome}`), tone);
      }
      // They may be with Meta all the same.
      if (isUnanswered(answer)) await refresh();
      const { text, detail } = failureText(answer);
      showToast(detail ? `${text} · ${detail}` : text, 'err');
    });

  return {
    state: isUnknown ? NOT_CONNECTED : data,
    errorKey: isUnknown || data ? null : errorKey,
    isLoading,
    retry: refresh,
    submit,
    isSubmitting: isBusy('submit'),
  };
}

export type MessageTemplates = ReturnType<typeof useMessageTemplates>;
