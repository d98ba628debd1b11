/*
 * Shows one category of the platform's menu: its name, a switch for the whole category where the
 * platform has one, and a row for each product. Statuses and changes both go through the products
 * object that the parent passes in. The rows are memoised, so their callback is kept the same
 * between renders.
 */
import { classes } from '@screens/kit/classes';
import { Switch } from '@screens/kit/switch';
import { useLatest } from '@screens/kit/use-latest';
import type { PlatformMenu } from '@shared/records/integrations/store-details';
import { type ComponentProps, useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import type { StoreProps } from '../use-store';
import { ProductRow } from './product-row';
import type { StoreProducts } from './use-store-products';

type CategoryProductsProps = Pick<StoreProps, 'can'> & {
  category: PlatformMenu['categories'][number];
  products: StoreProducts;
};

export function CategoryProducts({ category, products, can }: CategoryProductsProps) {
  const { t } = useTranslation();
  // Lets the callback below reach the newest products without depending on them.
  const latest = useLatest(products);
  // If this were a new function on each render, the memo of ProductRow would never help and every
  // row would render again. The promise is dropped on purpose with void, as a row has no use for
  // it.
  const setStatus = useCallback<ComponentProps<typeof ProductRow>['onStatus']>(
    (product, status) => void latest.current.setStatus(product, status),
    [latest],
  );
  const { statusOf, isOnSale, setOnSale } = products;
  // From 50 products on, the browser may skip rendering rows that are off screen; a list of 49 is
  // drawn in full. The 3.25rem stand in for the height of a skipped row and match its min-h-13, so
  // the scrollbar stays about right. Change the two together.
  return (
    <section aria-label={category.name}>
      <header className="flex min-h-11 items-center justify-between gap-3">
        <h3 className="text-sm font-semibold text-dim">{category.name}</h3>
        {can.categoryStatus && category.status && (
          <Switch
            aria-label={t('integrations.store.categoryAria', { name: category.name })}
            checked={isOnSale(category)}
            onCheckedChange={(isOn) => setOnSale(category, isOn)}
          />
        )}
      </header>
      <ul
        className={classes(
          '[&:has(>:nth-child(50))>li]:[contain-intrinsic-size:auto_3.25rem] [&:has(>:nth-child(50))>li]:[content-visibility:auto]',
          !isOnSale(category) && 'opacity-60',
        )}
      >
        {category.products.map((product) => (
          <ProductRow
            key={product.id}
            product={product}
            status={statusOf(product)}
            statuses={can.productStatuses}
            onStatus={setStatus}
          />
        ))}
      </ul>
    </section>
  );
}
