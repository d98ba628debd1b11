/*
 * Renders one switch for each listed courier permission and saves every flip at once, without a
 * save button. The key of a switch picks its label, the field of `courierPolicy` that it reads and
 * the field that it writes.
 */
import { Card, CardTitle } from '@screens/kit/card';
import { Field } from '@screens/kit/field';
import { catchLostFocus } from '@screens/kit/focus';
import { Switch } from '@screens/kit/switch';
import { type SettingsCardInputs, useSettingsCard } from '@screens/kit/use-settings-card';
import type { CourierPolicy } from '@shared/records/dispatch/courier-policy';
import { useTranslation } from 'react-i18next';

/**
 * The order here is the order on screen. The type rejects unknown keys but does not notice a
 * missing one, so a new policy field gets no switch until it is added.
 */
const SWITCHES: readonly (keyof CourierPolicy)[] = [
  'allowPickupWithoutQr',
  'hideAddressUntilPickup',
  'hideAmount',
  'canCancel',
  'canChangePayment',
  'paymentReminder',
  'allowTransfer',
];

// What couriers may do on their phones.
export function PolicyCard(inputs: SettingsCardInputs) {
  const { t } = useTranslation();
  // `save` takes a function of the settings: the other permissions are copied from what it is
  // handed, and only the flipped key changes.
  const { settings, isLocked, save } = useSettingsCard(inputs);

  return (
    // Narrow, so that a switch stands near its words.
    <Card
      ref={catchLostFocus}
      tabIndex={-1}
      className="outline-none w-full max-w-160 shrink-0 gap-0 px-3 py-2 xl:px-4 xl:py-3"
    >
      <CardTitle className="pb-2">{t('settings.courierPolicy.title')}</CardTitle>
      {SWITCHES.map((key) => (
        <Field
          key={key}
          inline
          label={t(`settings.courierPolicy.${key}`)}
          className="min-h-10 border-t xl:min-h-11"
        >
          <Switch
            checked={settings.courierPolicy[key]}
            disabled={isLocked}
            onCheckedChange={(isOn) =>
              save(({ courierPolicy }) => ({ courierPolicy: { ...courierPolicy, [key]: isOn } }))
            }
          />
        </Field>
      ))}
    </Card>
  );
}
