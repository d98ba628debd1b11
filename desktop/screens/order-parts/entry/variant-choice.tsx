/*
 * Lists the variants of a product as rows with their prices, of which the one matching `variantId`
 * is checked. The choice belongs to the parent: a press reports the id through `onChoose`, and the
 * mark moves once the new id comes back.
 */
import { pickerVariants } from '@core/menu/product-picker';
import { formatMoney } from '@screens/base/format';
import type { MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';
import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { ChoiceGroup, ChoiceRows } from './choice-group';
import { ChoiceRow } from './choice-row';

type VariantChoiceProps = {
  product: MenuSnapshotProduct;
  /**
   * Null matches no row, so nothing is checked.
   */
  variantId: string | null;
  onChoose: (variantId: string) => void;
};

export function VariantChoice({ product, variantId, onChoose }: VariantChoiceProps) {
  const { t } = useTranslation();
  // The same for all rows here but different in another instance, which keeps two lists on one
  // page apart.
  const group = useId();
  return (
    <ChoiceGroup title={t('order.picker.variants')}>
      <ChoiceRows>
        {pickerVariants(product).map(({ id, name, priceKurus }) => (
          <ChoiceRow
            key={id}
            group={group}
            checked={id === variantId}
            onChange={() => onChoose(id)}
            label={name}
          >
            {formatMoney(priceKurus)}
          </ChoiceRow>
        ))}
      </ChoiceRows>
    </ChoiceGroup>
  );
}
