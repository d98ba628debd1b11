import { NETWORK_ERROR_KEY } from '@core/error-key';
import { readCloudOrNull, useCloudRead } from '@screens/base/cloud-read';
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

const PATH = '/whatsapp/settings';

// What the cloud's bot says by itself.
export function useBotSettings(showToast: ShowToast) {
  const { t } = useTranslation();
  const { data, errorKey, replace } = useCloudRead(PATH, whatsAppSettingsDtoSchema, { forgets: true });
  const { run, isBusy } = useRunOnce();
  const [failure, setFailure] = useState<string | null>(null);

  // The change is made in the newest settings. Null: it isn't stored.
  async function save(change: (newest: WhatsAppSettingsDto) => WhatsAppSettingsPatch) {
    setFailure(null);
    const saved = await run('save', async () => {
      const newest = await readCloudOrNull(PATH, whatsAppSettingsDtoSchema);
      return newest && whatsAppApi.updateSettings(change(newest));
    });
    if (saved?.ok) {
      replace(saved.data);
      showToast(t('whatsapp.admin.save.saved'));
      return saved.data;
    }
    setFailure(saved ? saved.failure.errorKey : NETWORK_ERROR_KEY);
    showToast(t('whatsapp.admin.saveFailed'), 'err');
    return null;
  }

  return { settings: data, loadError: errorKey, failure, isSaving: isBusy('save'), save };
}
