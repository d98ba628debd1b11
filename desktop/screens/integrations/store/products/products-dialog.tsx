/*
 * Shows the platform's menu by category in a modal and passes every change on to the products
 * object that the caller hands in. It keeps no state of its own: the menu, its loading and what
 * was sent all live in that object, so they outlast the dialog. With no menu yet, isLocked decides
 * what stands there: the loading text while locked, otherwise an error with a button that calls
 * load again.
 */
import { hasUnknownStates } from '@core/platforms/store-panel';
import { Button } from '@screens/kit/button';
import { ErrorBox } from '@screens/kit/error-box';
import { Hint } from '@screens/kit/hint';
import { Modal } from '@screens/kit/modal';
import { useTranslation } from 'react-i18next';
import { StoreList } from '../store-list';
import type { StoreProps } from '../use-store';
import { CategoryProducts } from './category-products';
import type { StoreProducts } from './use-store-products';

/**
 * The store itself is left out, since products already sends through it.
 */
type ProductsDialogProps = Omit<StoreProps, 'store'> & { products: StoreProducts; onClose: () => void };

// What the store sells on the platform.
export function ProductsDialog({ label, can, isLocked, products, onClose }: ProductsDialogProps) {
  const { t } = useTranslation();
  const { menu, load } = products;
  // Without a word a failed reading would look like one that lasts.
  const isUnread = !menu && !isLocked;
  // Once a menu is there, isUnread stays false, so a later reading that fails leaves the old list
  // standing instead of the error.
  return (
    <Modal title={t('integrations.store.productsTitle', { name: label })} onClose={onClose} wide fixed>
      {menu && menu.categories.length > 0 && hasUnknownStates(menu) && (
        <Hint>{t('integrations.store.productStateUnknown')}</Hint>
      )}
      {isUnread && (
        <>
          <ErrorBox>{t('integrations.store.failed')}</ErrorBox>
          <Button variant="outline" size="sm" onClick={load} className="self-center">
            {t('common.refresh')}
          </Button>
        </>
      )}
      {!isUnread && (
        <StoreList list={menu?.categories} empty={t('integrations.store.noProducts')}>
          {(categories) => (
            <fieldset disabled={isLocked} className="flex min-w-0 flex-col gap-4">
              {categories.map((category) => (
                <CategoryProducts key={category.id} category={category} products={products} can={can} />
              ))}
            </fieldset>
          )}
        </StoreList>
      )}
    </Modal>
  );
}
