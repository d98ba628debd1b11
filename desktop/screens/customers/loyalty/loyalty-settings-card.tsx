import { changeRestaurantSettings } from '@screens/base/restaurant-settings';
import type { ShowToast } from '@screens/base/show-toast';
import { afterPress } from '@screens/kit/after-press';
import { Card, CardTitle } from '@screens/kit/card';
import { defaultLoyaltySettings, type LoyaltySettings } from '@shared/domain/customers/loyalty';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { LoyalCustomersSection } from './loyal-customers-section';
import { StampSection } from './stamp-section';

type LoyaltySettingsCardProps = {
  // Null until they are known.
  settings: RestaurantSettingsDto | null;
  readOnly: boolean;
  now: number;
  showToast: ShowToast;
};

// Each choice is saved at once, and shown as soon as the cloud has it.
export function LoyaltySettingsCard({ settings, readOnly, now, showToast }: LoyaltySettingsCardProps) {
  const { t } = useTranslation();
  const [saves, setSaves] = useState(0);
  const loyalty = settings?.loyalty ?? defaultLoyaltySettings;
  const isLocked = saves > 0 || readOnly || settings === null;

  async function save(change: (newest: LoyaltySettings) => LoyaltySettings) {
    const answer = await changeRestaurantSettings((newest) => ({ loyalty: change(newest.loyalty) }));
    if (!answer.ok) showToast(t('settings.saveFailed'), 'err');
  }

  // Until the answer the choice still shows what was stored: the card rests, so that nobody chooses again. The press that led
  // on from a list to another choice arrives there first.
  async function saveChoice(change: Parameters<typeof save>[0]) {
    afterPress(() => setSaves((count) => count + 1));
    await save(change);
    setSaves((count) => count - 1);
  }

  return (
    <Card className="max-w-240 shrink-0 gap-0 py-0">
      <CardTitle className="px-5 py-4 max-xl:px-4 max-xl:py-3">{t('loyalty.settings.title')}</CardTitle>
      <LoyalCustomersSection
        loyalty={loyalty}
        now={now}
        isLocked={isLocked}
        ownerOnly={readOnly}
        onChange={(rule) => saveChoice((newest) => ({ ...newest, ...rule }))}
      />
      <StampSection
        loyalty={loyalty}
        isLocked={isLocked}
        ownerOnly={readOnly}
        onSave={saveChoice}
        onSaveAmount={save}
      />
    </Card>
  );
}
