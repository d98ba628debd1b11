/*
 * Reads the approval state of the order message templates and submits them. The state is read
 * again at each account push, while a submission puts its own answer in place of the data and
 * tells the outcome in a toast.
 */
import { NOT_CONNECTED, submittedOutcome } from '@core/whatsapp/order-message-templates';
import { useCloudRead } from '@screens/base/cloud-read';
import type { ShowToast } from '@screens/base/show-toast';
import { useSend } from '@screens/base/use-send';
import { useTellFailure } from '@screens/base/whatsapp/failure-text';
import { whatsAppLive } from '@screens/base/whatsapp/live-store';
import { orderMessageTemplatesDtoSchema } from '@shared/records/whatsapp/order-messages';
import { WHATSAPP_NOT_MIGRATED } from '@shared/records/whatsapp/whatsapp-limits';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { whatsAppApi } from '../whatsapp-api';

const PATH = '/whatsapp/order-messages/templates';

// Whether Meta has approved the texts of the automatic messages.
export function useMessageTemplates(showToast: ShowToast) {
  const { t } = useTranslation();
  const { send, isBusy } = useSend(useTellFailure(showToast));
  const { data, errorKey, isLoading, refresh, replace } = useCloudRead(PATH, orderMessageTemplatesDtoSchema);
  // This one error is treated as a state: callers get `NOT_CONNECTED` and no error key, so the tab
  // doesn't offer a retry.
  const isUnknown = errorKey === WHATSAPP_NOT_MIGRATED;
  useEffect(() => whatsAppLive.onAccount(() => void refresh()), [refresh]);

  async function submit() {
    const submitted = await send('submit', whatsAppApi.submitOrderMessages, refresh);
    // Nothing came back, so the data stays as it is and no outcome is told.
    if (!submitted) return;
    replace(submitted.data);
    const outcome = submittedOutcome(submitted.data);
    const tone = outcome === 'rejected' ? 'warn' : 'ok';
    showToast(t(`whatsapp.admin.messages.submitted.${outcome}`), tone);
  }

  // An error key is passed on only while there is no data; with data at hand, that state stays in
  // use.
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
