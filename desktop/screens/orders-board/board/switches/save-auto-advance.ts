/*
 * Saves a partial change to the auto-advance rule, merged into the settings that
 * changeRestaurantSettings hands over, and answers whether that succeeded.
 */
import { nextAutoAdvance } from '@core/board/auto-advance';
import { changeRestaurantSettings } from '@screens/base/restaurant-settings';
import type { AutoAdvance } from '@shared/records/settings-blocks/auto-advance';

export const saveAutoAdvance = async (change: Partial<AutoAdvance>): Promise<boolean> => {
  const answer = await changeRestaurantSettings(({ autoAdvance }) => ({
    autoAdvance: nextAutoAdvance(autoAdvance, change),
  }));
  return answer.ok;
};
