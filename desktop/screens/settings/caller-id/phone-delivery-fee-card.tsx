import { phoneFeeTierRows } from '@core/orders/phone-delivery-fee';
import { formatMoney } from '@screens/base/format';
import { changeRestaurantSettings, useRestaurantSettings } from '@screens/base/restaurant-settings';
import { useRunOnce } from '@screens/base/run-once';
import { Card, CardContent, CardDescription, CardHeader, CardTitle } from '@screens/kit/card';
import { Hint } from '@screens/kit/hint';
import { Segmented } from '@screens/kit/segmented';
import { PHONE_DELIVERY_FEE_MODES, type PhoneDeliveryFeeMode } from '@shared/domain/pricing/delivery-fees';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import { useTranslation } from 'react-i18next';

type PhoneDeliveryFeeCardProps = {
  // Staff may look only.
  ownerOnly: boolean;
  onError: (message: string) => void;
};

// How an order that is taken on the phone gets its delivery fee.
export function PhoneDeliveryFeeCard({ ownerOnly, onError }: PhoneDeliveryFeeCardProps) {
  const { t } = useTranslation();
  const settings = useRestaurantSettings();
  const { run, isBusy } = useRunOnce();
  const current = settings?.phoneDeliveryFee.mode ?? 'flat';

  function choose(mode: PhoneDeliveryFeeMode) {
    if (mode === current) return;
    run('mode', async () => {
      const { ok } = await changeRestaurantSettings({ phoneDeliveryFee: { mode } });
      if (!ok) onError(t('settings.saveFailed'));
    });
  }

  return (
    <Card>
      <CardHeader>
        <CardTitle>{t('settings.phoneFee.title')}</CardTitle>
        {ownerOnly && <CardDescription>{t('settings.phoneFee.ownerOnly')}</CardDescription>}
      </CardHeader>
      <CardContent>
        <Segmented
          label={t('settings.phoneFee.title')}
          options={PHONE_DELIVERY_FEE_MODES.map((value) => ({
            value,
            label: t(`settings.phoneFee.mode.${value}`),
          }))}
          value={current}
          disabled={ownerOnly || !settings || isBusy('mode')}
          onChange={choose}
        />
        {settings && current === 'flat' && (
          <FeeRow label={t('settings.phoneFee.flatFee')} feeKurus={settings.defaultDeliveryFeeKurus} />
        )}
        {settings && current === 'distance' && <DistanceFees {...settings} />}
      </CardContent>
    </Card>
  );
}

type DistanceFeesProps = Pick<RestaurantSettingsDto, 'deliveryTiers' | 'defaultDeliveryFeeKurus'>;

function DistanceFees({ deliveryTiers, defaultDeliveryFeeKurus }: DistanceFeesProps) {
  const { t } = useTranslation();
  if (deliveryTiers.length === 0) return <Hint>{t('settings.phoneFee.noTiers')}</Hint>;
  return (
    <>
      <div className="divide-y">
        {phoneFeeTierRows(deliveryTiers, defaultDeliveryFeeKurus).map(({ key, range, feeKurus, isFlat }) => (
          <FeeRow key={key} label={range} feeKurus={feeKurus} isDimmed={isFlat} />
        ))}
      </div>
      <Hint>{t('settings.phoneFee.tiersWhere')}</Hint>
    </>
  );
}

const FeeRow = ({ label, feeKurus, isDimmed }: { label: string; feeKurus: number; isDimmed?: boolean }) => (
  <p className="flex justify-between gap-3 py-2">
    {label}
    <span className={isDimmed ? 'text-dim' : 'font-semibold'}>{formatMoney(feeKurus)}</span>
  </p>
);
