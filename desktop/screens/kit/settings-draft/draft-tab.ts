import type { ShowToast } from '@screens/base/show-toast';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import type { ReactNode } from 'react';
import type { SettingsDraft } from './use-settings-draft';

// What a tab is given whose settings wait for its save bar. The screen around it holds the draft, which so outlives a
// change of tab.
export type DraftTabProps<Draft> = {
  settings: RestaurantSettingsDto;
  draft: SettingsDraft<Draft>;
  // Staff may look only.
  readOnly: boolean;
  // In ms, new at every full minute.
  now: number;
  showToast: ShowToast;
  // Tells staff why they can't change anything: the tab shows it first.
  notice: ReactNode;
  // Belongs at the end of what scrolls.
  saveBar: ReactNode;
};
