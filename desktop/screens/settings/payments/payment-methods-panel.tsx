/*
 * Joins the three payment cards to one settings state and one way of saving, so that a save in one
 * locks them all. A removal takes a detour: the card hands over a message and a change, the panel
 * asks, and only the confirmation runs that change.
 */
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { type SettingsCardInputs, useSettingsCard } from '@screens/kit/use-settings-card';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { CustomMethodsCard } from './custom-methods-card';
import { MealCardsCard } from './meal-cards-card';
import { MethodsCard } from './methods-card';
import type { PaymentCardProps, Removal } from './payment-rows';

// How guests can pay. Each change is made in the newest lists, since another till may have changed them too.
export function PaymentMethodsPanel({ ownerOnly, onError }: SettingsCardInputs) {
  const { t } = useTranslation();
  const { settings, isKnown, isLocked, save } = useSettingsCard({ ownerOnly, onError });
  // While this is set, the question is open; it holds all that the confirmation needs, whichever
  // card it came from.
  const [removal, setRemoval] = useState<Removal | null>(null);

  const change: PaymentCardProps['change'] = (next) => save(next, t('settings.payments.saveFailed'));

  // The question closes only after the save has ended, so its pending state can be seen meanwhile.
  // It closes also when nothing was stored.
  async function remove(removed: Removal) {
    await change(removed.change);
    setRemoval(null);
  }

  // Passing setRemoval as onRemove means that a press in a card changes nothing yet.
  const card = { settings, isLocked, isOwner: !ownerOnly, change, onRemove: setRemoval };
  return (
    <>
      <MethodsCard {...card} />
      <CustomMethodsCard {...card} isKnown={isKnown} onError={onError} />
      <MealCardsCard {...card} />
      {removal && (
        <ConfirmModal
          title={t('settings.payments.removeCustomTitle')}
          message={removal.message}
          confirmLabel={t('settings.payments.removeCustomConfirm')}
          danger
          pending={isLocked}
          onClose={() => setRemoval(null)}
          onConfirm={() => remove(removal)}
        />
      )}
    </>
  );
}
