import { saveRestaurantSettings } from '@screens/base/restaurant-settings';
import type { AutoAdvance } from '@shared/records/settings-blocks/auto-advance';

export const saveAutoAdvance = async (autoAdvance: AutoAdvance): Promise<boolean> =>
  (await saveRestaurantSettings({ autoAdvance })).ok;
