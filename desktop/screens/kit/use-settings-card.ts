import { changeRestaurantSettings, useRestaurantSettings } from '@screens/base/restaurant-settings';
import { useRunOnce } from '@screens/base/run-once';
import {
  type RestaurantSettingsDto,
  type RestaurantSettingsPatch,
  restaurantSettingsDtoSchema,
} from '@shared/domain/settings/restaurant-settings';
import { useTranslation } from 'react-i18next';

export type SettingsCardInputs = {
  // Staff may look only.
  ownerOnly: boolean;
  onError: (message: string) => void;
};

// Shown while the restaurant's own are not known.
const DEFAULTS = restaurantSettingsDtoSchema.parse({});

// A card that saves each change at once. What it shows is always what is stored.
export function useSettingsCard({ ownerOnly, onError }: SettingsCardInputs) {
  const { t } = useTranslation();
  const settings = useRestaurantSettings();
  const { run, isBusy } = useRunOnce();

  // Tells whether it is stored, also to whoever looks at another tab by then.
  async function save(
    change: (newest: RestaurantSettingsDto) => RestaurantSettingsPatch | null,
    failure = t('settings.saveFailed'),
  ): Promise<boolean> {
    let isSaved = false;
    await run('card', async () => {
      isSaved = (await changeRestaurantSettings(change)).ok;
      if (!isSaved) onError(failure);
    });
    return isSaved;
  }

  return {
    settings: settings ?? DEFAULTS,
    isKnown: settings !== null,
    isLocked: ownerOnly || !settings || isBusy('card'),
    save,
  };
}
