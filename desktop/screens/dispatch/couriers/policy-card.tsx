import { changeRestaurantSettings, useRestaurantSettings } from '@screens/base/restaurant-settings';
import { useRunOnce } from '@screens/base/run-once';
import { Card, CardTitle } from '@screens/kit/card';
import { Field } from '@screens/kit/field';
import { catchLostFocus } from '@screens/kit/focus';
import { Switch } from '@screens/kit/switch';
import { type CourierPolicy, defaultCourierPolicy } from '@shared/records/dispatch/courier-policy';
import { useTranslation } from 'react-i18next';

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
export function PolicyCard({ isLocked, onError }: { isLocked: boolean; onError: (text: string) => void }) {
  const { t } = useTranslation();
  const settings = useRestaurantSettings();
  const { run, isBusy } = useRunOnce();
  const policy = settings?.courierPolicy ?? defaultCourierPolicy;

  async function turn(key: keyof CourierPolicy, isOn: boolean) {
    const answer = await run('save', () =>
      changeRestaurantSettings(({ courierPolicy }) => ({ courierPolicy: { ...courierPolicy, [key]: isOn } })),
    );
    if (answer && !answer.ok) onError(t('settings.saveFailed'));
  }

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
            checked={policy[key]}
            disabled={isLocked || !settings || isBusy('save')}
            onCheckedChange={(isOn) => turn(key, isOn)}
          />
        </Field>
      ))}
    </Card>
  );
}
