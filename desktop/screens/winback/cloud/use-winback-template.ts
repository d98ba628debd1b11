import { cloudState } from '@core/winback/cloud-sending';
import { useCloudRead } from '@screens/base/cloud-read';
import { sendCloud } from '@screens/base/cloud-send';
import { useRunOnce } from '@screens/base/run-once';
import { whatsAppLive } from '@screens/whatsapp/live-store';
import { winbackTemplateDtoSchema } from '@shared/records/winback/winback-template';
import { useEffect, useMemo } from 'react';

const PATH = '/whatsapp/winback/template';

// The message that Meta must approve before the cloud can send it.
export function useWinbackTemplate() {
  const { data, errorKey, refresh, replace } = useCloudRead(PATH, winbackTemplateDtoSchema);
  const { run, isBusy } = useRunOnce();
  useEffect(() => whatsAppLive.onAccount(() => void refresh()), [refresh]);

  const submit = () =>
    run('submit', async () => {
      const answer = await sendCloud('POST', PATH, undefined, winbackTemplateDtoSchema);
      if (answer.ok) replace(answer.data);
      // It may have reached Meta all the same.
      else refresh();
      return answer;
    });

  const cloud = useMemo(() => cloudState({ data, errorKey }), [data, errorKey]);
  return { template: data, errorKey, cloud, refresh, submit, isSubmitting: isBusy('submit') };
}

export type WinbackTemplate = ReturnType<typeof useWinbackTemplate>;
