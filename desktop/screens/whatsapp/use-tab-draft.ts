import type { DraftSpec } from '@core/settings-draft';
import { useErrorText } from '@screens/base/error-text';
import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import type { ShowToast } from '@screens/base/show-toast';
import { SAVE_FAILED, useSettingsDraft } from '@screens/kit/settings-draft/use-settings-draft';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';

// What is typed in a tab of settings; it outlives a change of tab.
export function useTabDraft<Draft>(spec: DraftSpec<Draft>, isShown: boolean, showToast: ShowToast) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const draft = useSettingsDraft(useRestaurantSettings(), spec, () =>
    showToast(t('whatsapp.admin.save.saved')),
  );
  const { status } = draft;
  // Why it was refused stands in the tab's own bar, which staff may have left by then.
  const tellElsewhere = useEffectEvent((errorKey: string) => {
    if (!isShown) showToast(errorText(errorKey, SAVE_FAILED), 'err');
  });
  useEffect(() => {
    if (status.kind === 'failed') tellElsewhere(status.errorKey);
  }, [status]);
  return draft;
}
