import { changedFields } from '@core/changed-fields';
import { readMenu } from '@screens/base/menu';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { SettingsCard } from '@screens/kit/settings-card';
import { SwitchRow } from '@screens/kit/switch-row';
import { TextArea } from '@screens/kit/text-area';
import { useDraftOf } from '@screens/kit/use-draft-of';
import { type SettingsCardInputs, useSettingsCard } from '@screens/kit/use-settings-card';
import type {
  RestaurantSettingsDto,
  RestaurantSettingsPatch,
} from '@shared/domain/settings/restaurant-settings';
import { RECEIPT_SECTIONS, RECEIPT_TEXT_MAX } from '@shared/records/settings-blocks/receipt-sections';
import { useTranslation } from 'react-i18next';

type ReceiptCustomCardProps = SettingsCardInputs & { onSaved: (message: string) => void };

// What the customer's receipt says besides the order.
export function ReceiptCustomCard({ onSaved, ...inputs }: ReceiptCustomCardProps) {
  const { t } = useTranslation();
  const { settings, isLocked, save } = useSettingsCard(inputs);
  const [receiptHeader, setHeader] = useDraftOf(settings.receiptHeader);
  const [receiptFooter, setFooter] = useDraftOf(settings.receiptFooter);
  const stored = { receiptHeader: settings.receiptHeader, receiptFooter: settings.receiptFooter };
  const changed = changedFields(stored, { receiptHeader, receiptFooter });

  // The service prints from its copy of the menu, which carries these too.
  async function saveReceipt(change: (newest: RestaurantSettingsDto) => RestaurantSettingsPatch) {
    const isSaved = await save(change);
    if (isSaved) readMenu(true).catch(() => {});
    return isSaved;
  }

  async function saveTexts() {
    if (await saveReceipt(() => changed)) onSaved(t('settings.receipt.saved'));
  }

  return (
    <SettingsCard title={t('settings.receipt.title')}>
      <Form onSubmit={saveTexts} className="gap-3 py-2.5">
        <Field label={t('settings.receipt.header')}>
          <TextArea
            rows={2}
            maxLength={RECEIPT_TEXT_MAX}
            placeholder={t('settings.receipt.headerPlaceholder')}
            disabled={isLocked}
            value={receiptHeader}
            onChange={setHeader}
          />
        </Field>
        <Field label={t('settings.receipt.footer')}>
          <TextArea
            rows={2}
            maxLength={RECEIPT_TEXT_MAX}
            placeholder={t('settings.receipt.footerPlaceholder')}
            disabled={isLocked}
            value={receiptFooter}
            onChange={setFooter}
          />
        </Field>
        <SubmitButton
          variant="outline"
          size="sm"
          disabled={isLocked || Object.keys(changed).length === 0}
          className="self-end"
        >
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
              disabled={isLocked}
              onCheckedChange={(isOn) =>
                saveReceipt(({ receiptSections }) => ({
                  receiptSections: { ...receiptSections, [key]: isOn },
                }))
              }
            />
          ))}
        </div>
      </fieldset>
    </SettingsCard>
  );
}
