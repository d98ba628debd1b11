import { saveRestaurantSettings } from '@screens/frame/restaurant-settings';
import type { AutoAdvance } from '@shared/records/settings-blocks/auto-advance';

export const saveAutoAdvance = async (autoAdvance: AutoAdvance): Promise<boolean> =>
  (await saveRestaurantSettings({ autoAdvance })).ok;
