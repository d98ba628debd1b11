/*
 * Draws one product with its price and a choice of statuses. It is memoised, so it renders again
 * only when one of its four props or the language changes; the parent therefore has to pass the
 * same statuses list and callback each time.
 */
import { formatMoney } from '@screens/base/format';
import { Segmented } from '@screens/kit/segmented';
import type { PlatformProductStatus } from '@shared/records/integrations/store-controls';
import type { PlatformMenuProduct } from '@shared/records/integrations/store-details';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';

type ProductRowProps = {
  product: PlatformMenuProduct;
  /**
   * Given apart from the product, so the parent can show another status than the one in the menu.
   */
  status: PlatformMenuProduct['status'];
  statuses: readonly PlatformProductStatus[];
  /**
   * Takes the product along, so that one function can serve all rows instead of a new one for
   * each.
   */
  onStatus: (product: PlatformMenuProduct, status: PlatformProductStatus) => void;
};

// One of hundreds, which are all locked and free again with each press.
export const ProductRow = memo(function ProductRow({ product, status, statuses, onStatus }: ProductRowProps) {
  const { t } = useTranslation();
  // A price of 0 is shown and only null is left out. UNKNOWN can be the current value but isn't
  // among the statuses to choose from, so nothing is selected then. The test in onChange narrows
  // the type to a status that can be sent.
  return (
    <li className="flex min-h-13 items-center gap-3 border-t py-1.5">
      <span className="min-w-0 flex-1 truncate font-semibold">{product.name}</span>
      {product.priceKurus !== null && (
        <span className="text-sm text-dim">{formatMoney(product.priceKurus)}</span>
      )}
      <Segmented<PlatformMenuProduct['status']>
        label={product.name}
        options={statuses.map((value) => ({ value, label: t(`integrations.store.productStatus.${value}`) }))}
        value={status}
        onChange={(next) => next !== 'UNKNOWN' && onStatus(product, next)}
      />
    </li>
  );
});
