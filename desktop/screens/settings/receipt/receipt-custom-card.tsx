/*
 * Draws the receipt's two texts and its section switches out of the state it is handed, and keeps
 * nothing itself. Typing only changes that state, and the texts go out when the form is submitted,
 * whereas a switch is saved by the press on it. That is why the switches stand outside the form.
 */
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { SettingsCard } from '@screens/kit/settings-card';
import { SwitchRow } from '@screens/kit/switch-row';
import { TextArea } from '@screens/kit/text-area';
import { RECEIPT_SECTIONS, RECEIPT_TEXT_MAX } from '@shared/records/settings-blocks/receipt-sections';
import { useTranslation } from 'react-i18next';
import type { ReceiptState } from './use-receipt';

// What the customer's receipt says besides the order.
export function ReceiptCustomCard({ receipt }: { receipt: ReceiptState }) {
  const { t } = useTranslation();
  // The two locks come from separate cards in useReceipt: isLocked closes the texts and their
  // button, areSectionsLocked only the switches, so one part can be closed while the other stays
  // open.
  const { settings, isLocked, areSectionsLocked, texts, isDirty, type, save, turnSection } = receipt;
  // The text areas show the stored words with unsaved edits over them. The switches read settings
  // directly and have no unsaved state, so they need no part in isDirty.
  return (
    <SettingsCard title={t('settings.receipt.title')}>
      <Form onSubmit={save} className="gap-3 py-2.5">
        <Field label={t('settings.receipt.header')}>
          <TextArea
            rows={2}
            maxLength={RECEIPT_TEXT_MAX}
            placeholder={t('settings.receipt.headerPlaceholder')}
            disabled={isLocked}
            value={texts.receiptHeader}
            onChange={(receiptHeader) => type({ receiptHeader })}
          />
        </Field>
        <Field label={t('settings.receipt.footer')}>
          <TextArea
            rows={2}
            maxLength={RECEIPT_TEXT_MAX}
            placeholder={t('settings.receipt.footerPlaceholder')}
            disabled={isLocked}
            value={texts.receiptFooter}
            onChange={(receiptFooter) => type({ receiptFooter })}
          />
        </Field>
        <SubmitButton variant="outline" size="sm" disabled={isLocked || !isDirty} className="self-end">
          {t('settings.receipt.save')}
        </SubmitButton>
      </Form>
      <fieldset className="pt-2.5">
        <legend className="float-left w-full pb-1 text-sm font-semibold text-dim">
          {t('settings.receipt.sections')}
        </legend>
        <div className="clear-both">
          {RECEIPT_SECTIONS.map((key) => (
            <SwitchRow
              key={key}
              label={t(`settings.receipt.section.${key}`)}
              checked={settings.receiptSections[key]}
              disabled={areSectionsLocked}
              onCheckedChange={(isOn) => turnSection(key, isOn)}
            />
          ))}
        </div>
      </fieldset>
    </SettingsCard>
  );
}
