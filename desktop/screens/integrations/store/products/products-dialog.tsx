import { hasUnknownStates } from '@core/platforms/store-panel';
import { formatMoney } from '@screens/base/format';
import { classes } from '@screens/kit/classes';
import { Hint } from '@screens/kit/hint';
import { Modal } from '@screens/kit/modal';
import { Segmented } from '@screens/kit/segmented';
import { Switch } from '@screens/kit/switch';
import type { PlatformMenuProduct } from '@shared/records/integrations/store-details';
import { useTranslation } from 'react-i18next';
import { StoreList } from '../store-list';
import type { StoreProps } from '../use-store';
import type { StoreProducts } from './use-store-products';

type ProductsDialogProps = Omit<StoreProps, 'store'> & { products: StoreProducts; onClose: () => void };

// What the store sells on the platform.
export function ProductsDialog({ label, can, isLocked, products, onClose }: ProductsDialogProps) {
  const { t } = useTranslation();
  const { menu, statusOf, isOnSale, setStatus, setOnSale } = products;
  return (
    <Modal title={t('integrations.store.productsTitle', { name: label })} onClose={onClose} wide fixed>
      {menu && menu.categories.length > 0 && hasUnknownStates(menu) && (
        <Hint>{t('integrations.store.productStateUnknown')}</Hint>
      )}
      <StoreList list={menu?.categories} empty={t('integrations.store.noProducts')}>
        {(categories) =>
          categories.map((category) => (
            <section key={category.id} aria-label={category.name}>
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
          ))
        }
      </StoreList>
    </Modal>
  );
}
