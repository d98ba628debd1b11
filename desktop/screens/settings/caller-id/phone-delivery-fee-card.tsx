/*
 * Offers the modes of the phone delivery fee and shows below them the fees that the chosen mode
 * works with. Picking a mode saves it at once; the fees themselves are read-only here. Flat mode
 * shows the default fee, distance mode passes the settings to DistanceFees, and another mode adds
 * no rows.
 */
import { phoneFeeTierRows } from '@core/orders/phone-delivery-fee';
import { formatMoney } from '@screens/base/format';
import { Hint } from '@screens/kit/hint';
import { Segmented } from '@screens/kit/segmented';
import { SettingsCard } from '@screens/kit/settings-card';
import { type SettingsCardInputs, useSettingsCard } from '@screens/kit/use-settings-card';
import { PHONE_DELIVERY_FEE_MODES } from '@shared/domain/pricing/delivery-fees';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import { useTranslation } from 'react-i18next';

// How an order that is taken on the phone gets its delivery fee.
export function PhoneDeliveryFeeCard(inputs: SettingsCardInputs) {
  const { t } = useTranslation();
  // isKnown holds back the fee rows, so that figures not yet read do not pass for the restaurant's
  // own.
  const { settings, isKnown, isLocked, save } = useSettingsCard(inputs);
  const { mode } = settings.phoneDeliveryFee;
  // Pressing the mode that is already chosen saves nothing, because next is compared with mode
  // first.
  return (
    <SettingsCard
      title={t('settings.phoneFee.title')}
      description={inputs.ownerOnly && t('settings.phoneFee.ownerOnly')}
    >
      <div className="py-2.5">
        <Segmented
          label={t('settings.phoneFee.title')}
          options={PHONE_DELIVERY_FEE_MODES.map((value) => ({
            value,
            label: t(`settings.phoneFee.mode.${value}`),
          }))}
          value={mode}
          disabled={isLocked}
          onChange={(next) => next !== mode && save(() => ({ phoneDeliveryFee: { mode: next } }))}
        />
      </div>
      {isKnown && mode === 'flat' && (
        <FeeRow label={t('settings.phoneFee.flatFee')} feeKurus={settings.defaultDeliveryFeeKurus} />
      )}
      {isKnown && mode === 'distance' && <DistanceFees {...settings} />}
    </SettingsCard>
  );
}

type DistanceFeesProps = Pick<RestaurantSettingsDto, 'deliveryTiers' | 'defaultDeliveryFeeKurus'>;

/**
 * The default fee goes along with the tiers because the rows are worked out from both. Rows that
 * come back with isFlat are dimmed, which sets them apart from the tiers' own fees. Without tiers
 * a hint takes the place of the whole list.
 */
function DistanceFees({ deliveryTiers, defaultDeliveryFeeKurus }: DistanceFeesProps) {
  const { t } = useTranslation();
  if (deliveryTiers.length === 0) return <Hint className="py-2.5">{t('settings.phoneFee.noTiers')}</Hint>;
  return (
    <>
      {phoneFeeTierRows(deliveryTiers, defaultDeliveryFeeKurus).map(({ key, range, feeKurus, isFlat }) => (
        <FeeRow key={key} label={range} feeKurus={feeKurus} isDimmed={isFlat} />
      ))}
      <Hint className="py-2.5">{t('settings.phoneFee.tiersWhere')}</Hint>
    </>
  );
}

/**
 * Leaving out isDimmed gives the bold figure, as flat mode does.
 */
const FeeRow = ({ label, feeKurus, isDimmed }: { label: string; feeKurus: number; isDimmed?: boolean }) => (
  <p className="flex min-h-11 items-center justify-between gap-3">
    {label}
    <span className={isDimmed ? 'text-dim' : 'font-semibold'}>{formatMoney(feeKurus)}</span>
  </p>
);
