import { useCloudRead } from '@screens/base/cloud-read';
import { useRunOnce } from '@screens/base/run-once';
import type { ShowToast } from '@screens/base/show-toast';
import {
  type WhatsAppSettingsDto,
  type WhatsAppSettingsPatch,
  whatsAppSettingsDtoSchema,
} from '@shared/records/whatsapp/assistant';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { whatsAppApi } from '../whatsapp-api';

// What the cloud's bot says by itself.
export function useBotSettings(showToast: ShowToast) {
  const { t } = useTranslation();
  const { data, errorKey, replace } = useCloudRead('/whatsapp/settings', whatsAppSettingsDtoSchema, {
    forgets: true,
  });
  const { run, isBusy } = useRunOnce();
  const [failure, setFailure] = useState<string | null>(null);

  // The change is made in the newest settings. All that follows comes also when staff have gone on to another tab.
  function save(change: (newest: WhatsAppSettingsDto) => WhatsAppSettingsPatch, onSaved: () => void) {
    setFailure(null);
    run('save', async () => {
      const newest = await whatsAppApi.settings();
      const saved = newest.ok ? await whatsAppApi.updateSettings(change(newest.data)) : newest;
      if (!saved.ok) {
        setFailure(saved.errorKey);
        return showToast(t('whatsapp.admin.saveFailed'), 'err');
      }
      replace(saved.data);
      onSaved();
      showToast(t('whatsapp.admin.save.saved'));
    });
  }

  return { settings: data, loadError: errorKey, failure, isSaving: isBusy('save'), save };
}
