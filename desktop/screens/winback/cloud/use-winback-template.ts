/*
 * Reads the winback template, submits it for approval and derives the cloud state from the read. A
 * successful submit puts its answer straight into the read data, so the views change without
 * another request.
 */
import { cloudState, templateSubmitted } from '@core/winback/cloud-sending';
import { untilKnown, useCloudRead } from '@screens/base/cloud-read';
import { sendCloud } from '@screens/base/cloud-send';
import type { ShowToast } from '@screens/base/show-toast';
import { useSend } from '@screens/base/use-send';
import { useTellFailure } from '@screens/base/whatsapp/failure-text';
import { whatsAppLive } from '@screens/base/whatsapp/live-store';
import { winbackTemplateDtoSchema } from '@shared/records/winback/winback-template';
import { useEffect, useMemo } from 'react';
import { useTranslation } from 'react-i18next';

const PATH = '/whatsapp/winback/template';

// The message that Meta must approve before the cloud can send it.
export function useWinbackTemplate(showToast: ShowToast) {
  const { t } = useTranslation();
  const { data, errorKey, refresh, replace } = useCloudRead(PATH, winbackTemplateDtoSchema, untilKnown);
  const { send, isBusy } = useSend(useTellFailure(showToast));
  // Reads again whenever the live store reports an account event. The arrow returns what
  // `onAccount` gives back, which React takes as the effect's cleanup.
  useEffect(() => whatsAppLive.onAccount(() => void refresh()), [refresh]);

  async function submit() {
    const submitted = await send('submit', async () => {
      const answer = await sendCloud('POST', PATH, undefined, winbackTemplateDtoSchema);
      // A refused one may be at Meta already, and so may one without an answer.
      if (!answer.ok) await refresh();
      return answer;
    });
    // A failed send ends here, without a success toast.
    if (!submitted) return;
    replace(submitted.data);
    const { status } = submitted.data;
    // An answer can succeed and still carry a rejection, which is then told as a warning.
    showToast(t(templateSubmitted(status).key), status === 'REJECTED' ? 'warn' : 'ok');
  }

  // Keeps the same object until the data or the error changes, so users of `cloud` can compare it
  // by identity.
  const cloud = useMemo(() => cloudState({ data, errorKey }), [data, errorKey]);
  return { template: data, errorKey, cloud, refresh, submit, isSubmitting: isBusy('submit') };
}

export type WinbackTemplate = ReturnType<typeof useWinbackTemplate>;
