/*
 * Lets staff pick what a full stamp card gives, a product or a discount. The kind shown is local
 * state and may run ahead of the stored reward: switching the kind saves nothing until a product
 * is picked or an amount is left. Saves go out as change functions, a product through onEdit and
 * an amount through onLeave, and the stored reward comes back through the props.
 */
import type { StampChange } from '@core/customers/stamp-card';
import { Affix } from '@screens/kit/affix';
import { Field } from '@screens/kit/field';
import { MoneyInput } from '@screens/kit/money-input';
import { Segmented } from '@screens/kit/segmented';
import { Select } from '@screens/kit/select';
import { useDraftOf } from '@screens/kit/use-draft-of';
import type { LoyaltySettings } from '@shared/domain/customers/loyalty';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { OfferedProduct } from './offered-products';
import { Pair } from './section';

const REWARD_TYPES = ['PRODUCT', 'DISCOUNT'] as const;
const MIN_DISCOUNT_KURUS = 100;

export type StampEdits = {
  loyalty: LoyaltySettings;
  products: readonly OfferedProduct[];
  isLocked: boolean;
  onEdit: (change: StampChange) => void;
  onLeave: (change: StampChange) => void;
};

export const ProductOptions = ({ products }: Pick<StampEdits, 'products'>) =>
  products.map(({ id, text }) => (
    <option key={id} value={id}>
      {text}
    </option>
  ));

// What a full card gives.
export function StampReward({ loyalty: { reward }, products, isLocked, onEdit, onLeave }: StampEdits) {
  const { t } = useTranslation();
  const [seen, setSeen] = useState(reward);
  const [type, setType] = useState(reward?.type ?? 'PRODUCT');
  // A kind without a product or an amount is not stored yet.
  if (seen !== reward) {
    // Set during render, so React renders again before it shows the old kind. A reward that is
    // gone leaves the chosen kind as it is.
    setSeen(reward);
    if (reward) setType(reward.type);
  }
  // 0 stands for no stored discount, so the amount field starts from nothing when the reward is a
  // product.
  const storedKurus = reward?.type === 'DISCOUNT' ? reward.amountKurus : 0;
  const [kurus, setKurus] = useDraftOf(storedKurus);

  function pickProduct(id: string) {
    // An id that isn't offered, such as that of the prompt option, changes nothing. The name is
    // stored beside the id.
    const product = products.find((each) => each.id === id);
    if (!product) return;
    onEdit(() => ({ reward: { type: 'PRODUCT', productId: id, productName: product.name } }));
  }

  function leaveDiscount(amountKurus: number) {
    // With 5000 stored, 99 is too small and 5000 is no change, so neither is saved; 7500 is.
    if (amountKurus < MIN_DISCOUNT_KURUS || amountKurus === storedKurus) return;
    onLeave(() => ({ reward: { type: 'DISCOUNT', amountKurus } }));
  }

  return (
    <Pair>
      <Field label={t('loyalty.settings.reward')}>
        <Segmented
          options={REWARD_TYPES.map((value) => ({ value, label: t(`loyalty.settings.rewardType.${value}`) }))}
          value={type}
          onChange={setType}
          disabled={isLocked}
        />
      </Field>
      {type === 'PRODUCT' ? (
        <Field label={t('loyalty.settings.rewardProduct')}>
          <Select
            actsAtOnce
            size="sm"
            value={reward?.type === 'PRODUCT' ? reward.productId : ''}
            onChange={pickProduct}
            disabled={isLocked}
          >
            <option value="">{t('loyalty.settings.pickProduct')}</option>
            <ProductOptions products={products} />
          </Select>
        </Field>
      ) : (
        <Field label={t('loyalty.settings.rewardAmount')}>
          <Affix sign="₺">
            <MoneyInput
              size="sm"
              valueKurus={kurus}
              onChangeKurus={setKurus}
              onLeave={leaveDiscount}
              disabled={isLocked}
            />
          </Affix>
        </Field>
      )}
    </Pair>
  );
}
