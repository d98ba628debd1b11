import { formatMoney } from '@screens/base/format';
import { classes } from '@screens/kit/classes';
import { Segmented } from '@screens/kit/segmented';
import { Switch } from '@screens/kit/switch';
import type { PlatformMenu, PlatformMenuProduct } from '@shared/records/integrations/store-details';
import { useTranslation } from 'react-i18next';
import type { StoreProps } from '../use-store';
import type { StoreProducts } from './use-store-products';

type CategoryProductsProps = Pick<StoreProps, 'can' | 'isLocked'> & {
  category: PlatformMenu['categories'][number];
  products: StoreProducts;
};

export function CategoryProducts({ category, products, can, isLocked }: CategoryProductsProps) {
  const { t } = useTranslation();
  const { statusOf, isOnSale, setStatus, setOnSale } = products;
  return (
    <section aria-label={category.name}>
      <header className="flex min-h-11 items-center justify-between gap-3">
        <h3 className="text-sm font-semibold text-dim">{category.name}</h3>
        {can.categoryStatus && category.status && (
          <Switch
            aria-label={t('integrations.store.categoryAria', { name: category.name })}
            checked={isOnSale(category)}
            disabled={isLocked}
            onCheckedChange={(isOn) => setOnSale(category, isOn)}
          />
        )}
      </header>
      <ul>
        {category.products.map((product) => (
          <li
            key={product.id}
            className={classes(
              'flex min-h-13 items-center gap-3 border-t py-1.5',
              !isOnSale(category) && 'opacity-60',
            )}
          >
            <span className="min-w-0 flex-1 truncate font-semibold">{product.name}</span>
            {product.priceKurus !== null && (
              <span className="text-sm text-dim">{formatMoney(product.priceKurus)}</span>
            )}
            <Segmented<PlatformMenuProduct['status']>
              label={product.name}
              options={can.productStatuses.map((value) => ({
                value,
                label: t(`integrations.store.productStatus.${value}`),
              }))}
              value={statusOf(product)}
              onChange={(status) => status !== 'UNKNOWN' && setStatus(product, status)}
              disabled={isLocked}
            />
          </li>
        ))}
      </ul>
    </section>
  );
}
