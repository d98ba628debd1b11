/*
 * Turns a `ProductDialog` value into the matching form or question and wires its answer to a
 * request. Creating, editing and deleting go through the helpers of `useDialogChanges`, which
 * close the dialog once the change went through. Attaching groups is the exception: it reads the
 * menu again before it writes. Groups that may lose their product are put into `optionGroups` on
 * the way, so they can still be picked afterwards.
 */
import { NETWORK_ERROR_KEY } from '@core/error-key';
import { mergePicked } from '@core/menu/menu-editing';
import { apiRequest } from '@screens/base/api';
import type {
  MenuSnapshotCategory,
  MenuSnapshotProduct,
  MenuSnapshotVariant,
} from '@shared/domain/menu/menu-snapshot';
import { useTranslation } from 'react-i18next';
import { AttachDialog } from '../forms/attach-dialog';
import { CategoryForm } from '../forms/category-form';
import { ProductForm } from '../forms/product-form';
import { VariantForm } from '../forms/variant-form';
import { MenuQuestion } from './menu-question';
import { type MenuRow, renewMenu } from './menu-requests';
import { type MenuDialogProps, useDialogChanges } from './use-dialog-changes';

// Null for `row`: a new one.
export type ProductDialog =
  | { kind: 'category'; row: MenuSnapshotCategory | null }
  | { kind: 'product'; row: MenuSnapshotProduct | null; categoryId: string }
  | { kind: 'variant'; row: MenuSnapshotVariant | null; productId: string }
  | { kind: 'attach'; product: MenuSnapshotProduct }
  | { kind: 'deleteCategory'; row: MenuSnapshotCategory }
  | { kind: 'deleteProduct'; row: MenuSnapshotProduct }
  | { kind: 'deleteVariant'; row: MenuSnapshotVariant };

export type AskProductDialog = (dialog: ProductDialog) => void;

/**
 * The little that `put` and `deletion` need of a row; categories, products and portions all fit
 * it.
 */
type Named = { id: string; name: string };

type ProductDialogsProps = MenuDialogProps<ProductDialog> & {
  /**
   * Called with the new id after a creation, never after an edit.
   */
  onNewCategory: (id: string) => void;
  onNewProduct?: (id: string) => void;
};

// The newest list of groups with what was picked here, so that another till's pick stays.
async function attachGroups({ id, modifierGroups }: MenuSnapshotProduct, picked: readonly string[]) {
  // Reading and writing are one `send` for `save`, so both happen in a single turn of the queue.
  // Without a fresh menu nothing is written, and the failure is reported as a network error.
  const menu = await renewMenu();
  if (!menu) return { ok: false, status: 0, errorKey: NETWORK_ERROR_KEY } as const;
  // Undefined if the product is no longer in the newest menu; the ids known when the dialog was
  // asked for then stand in for the current ones.
  const product = menu.categories.flatMap(({ products }) => products).find((each) => each.id === id);
  const idsOf = (groups: readonly { id: string }[]) => groups.map((group) => group.id);
  const before = idsOf(modifierGroups);
  // Three lists go into the merge: what the product had when the dialog was asked for, what is
  // ticked now, and what the newest menu says. The request carries the full list of ids, not the
  // difference.
  return apiRequest('PUT', `/menu/products/${id}/modifier-groups`, {
    modifierGroupIds: mergePicked(before, picked, product ? idsOf(product.modifierGroups) : before),
  });
}

// Everything that is asked about categories, products and portions.
export function ProductDialogs(props: ProductDialogsProps) {
  const { dialog, optionGroups, change, onNewCategory, onNewProduct, onClose } = props;
  const { t } = useTranslation();
  const { save, add, patch, remove } = useDialogChanges(change, onClose);

  // The row decides between edit and creation. With a portion `v1` only the changed fields go to
  // `/menu/variants/v1`; with null the whole `added` row is created and `onMade` gets its id.
  // `added.kind` also names the path of an edit, so it must match the row.
  const put = (row: Named | null, changed: object, added: MenuRow, onMade?: (id: string) => void) =>
    row ? patch(`/menu/${added.kind}/${row.id}`, changed) : add(added, onMade);

  const deletion = (kind: MenuRow['kind'], { id, name }: Named, onDone?: () => void) => (
    <MenuQuestion
      onClose={onClose}
      message={t('menu.deleteConfirm', { name })}
      onConfirm={() => remove(`/menu/${kind}/${id}`, onDone)}
    />
  );

  // `sortOrder` is taken off because it is the group's place within this one product. The second
  // argument ignores any entry kept before, so the product's copy replaces it. This has to run
  // before the menu is read again: a group that was only on this product would otherwise drop out
  // of the list.
  const keepGroupsOf = ({ modifierGroups }: MenuSnapshotProduct) => {
    for (const { sortOrder, ...group } of modifierGroups) optionGroups.keep(group, () => group);
  };

  switch (dialog.kind) {
    case 'category':
      return (
        <CategoryForm
          onClose={onClose}
          row={dialog.row}
          onSave={(input, changed) =>
            put(dialog.row, changed, { kind: 'categories', parentId: null, input }, onNewCategory)
          }
        />
      );
    case 'product': {
      const { row, categoryId } = dialog;
      return (
        <ProductForm
          onClose={onClose}
          row={row}
          onSave={(values, changed) => {
            // The product form does not know its category, so the id is added here. It counts for
            // a new product only, since an edit sends `changed`.
            const input = { categoryId, ...values };
            return put(row, changed, { kind: 'products', parentId: categoryId, input }, onNewProduct);
          }}
        />
      );
    }
    case 'variant': {
      const { row, productId } = dialog;
      return (
        <VariantForm
          onClose={onClose}
          row={row}
          onSave={(input, changed) => put(row, changed, { kind: 'variants', parentId: productId, input })}
        />
      );
    }
    // The groups kept are those the product had before the save, because these are the ones that
    // may have just lost their last product.
    case 'attach': {
      const { product } = dialog;
      return (
        <AttachDialog
          onClose={onClose}
          product={product}
          groups={optionGroups.groups}
          onSave={(picked) =>
            save(
              () => attachGroups(product, picked),
              () => keepGroupsOf(product),
            )
          }
        />
      );
    }
    case 'deleteCategory':
      return deletion('categories', dialog.row);
    case 'deleteProduct':
      return deletion('products', dialog.row, () => keepGroupsOf(dialog.row));
    case 'deleteVariant':
      return deletion('variants', dialog.row);
  }
}
