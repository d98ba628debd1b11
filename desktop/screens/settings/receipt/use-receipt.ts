import { changedFields } from '@core/changed-fields';
import { readMenu } from '@screens/base/menu';
import type { ShowToast } from '@screens/base/show-toast';
import { useSettingsCard } from '@screens/kit/use-settings-card';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import type { ReceiptSection } from '@shared/records/settings-blocks/receipt-sections';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

type ReceiptTexts = Pick<RestaurantSettingsDto, 'receiptHeader' | 'receiptFooter'>;

// What the receipt says besides the order, with the texts that are not saved yet.
export function useReceipt(ownerOnly: boolean, showToast: ShowToast) {
  const { t } = useTranslation();
  const inputs = { ownerOnly, onError: (message: string) => showToast(message, 'err') };
  const card = useSettingsCard(inputs);
  // Texts and sections don't wait for each other.
  const sections = useSettingsCard(inputs);
  const [edited, setEdited] = useState<Partial<ReceiptTexts>>({});
  const { receiptHeader, receiptFooter } = card.settings;
  const texts = { receiptHeader, receiptFooter, ...edited };
  const changed = changedFields<ReceiptTexts>({ receiptHeader, receiptFooter }, texts);

  // The service prints from its copy of the menu, which carries these too.
  async function renewed(save: Promise<boolean>) {
    const isSaved = await save;
    if (isSaved) readMenu(true).catch(() => {});
    return isSaved;
  }

  return {
    settings: card.settings,
    isLocked: card.isLocked,
    areSectionsLocked: sections.isLocked,
    texts,
    isDirty: Object.keys(changed).length > 0,
    type: (typed: Partial<ReceiptTexts>) => setEdited((current) => ({ ...current, ...typed })),

    // Tells whether it is stored.
    async save(): Promise<boolean> {
      if (!(await renewed(card.save(() => changed)))) return false;
      // What was typed meanwhile is still to be saved.
      setEdited((current) => (current === edited ? {} : current));
      showToast(t('settings.receipt.saved'));
      return true;
    },

    turnSection: (key: ReceiptSection, isOn: boolean) =>
      renewed(
        sections.save(({ receiptSections }) => ({ receiptSections: { ...receiptSections, [key]: isOn } })),
      ),
  };
}

export type ReceiptState = ReturnType<typeof useReceipt>;
