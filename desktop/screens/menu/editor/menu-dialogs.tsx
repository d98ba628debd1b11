/*
 * Turns one `MenuDialog` value into its form or question and sends what staff settle there.
 * Requests pass through `save`, which gives them to `change` and, when they are done, runs the
 * follow-up and closes the dialog. `add`, `patch` and `deletion` build on it for new, edited and
 * removed rows. Where a change touches option groups, `keep` and `drop` bring their separate list
 * up to date.
 */
import { mergePicked } from '@core/menu/menu-editing';
import { isLastActiveOption, type OptionGroup, withEntry } from '@core/menu/option-groups';
import { type ApiResult, apiRequest, fieldOf } from '@screens/base/api';
import { createsOneRow } from '@screens/base/creates-one-row';
import { readMenu } from '@screens/base/menu';
import type { Refusable } from '@screens/base/refusable';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import type {
  MenuSnapshotCategory,
  MenuSnapshotModifier,
  MenuSnapshotProduct,
  MenuSnapshotVariant,
} from '@shared/domain/menu/menu-snapshot';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AttachDialog } from '../forms/attach-dialog';
import { CategoryForm } from '../forms/category-form';
import { GroupForm } from '../forms/group-form';
import { ModifierForm } from '../forms/modifier-form';
import { ProductForm } from '../forms/product-form';
import { VariantForm } from '../forms/variant-form';
import { type MenuRow, newMenuRow } from './menu-requests';
import type { ChangeMenu } from './use-menu-changes';
import type { useOptionGroups } from './use-option-groups';

// Null for `row`: a new one.
export type MenuDialog =
  | { kind: 'category'; row: MenuSnapshotCategory | null }
  | { kind: 'product'; row: MenuSnapshotProduct | null; categoryId: string }
  | { kind: 'variant'; row: MenuSnapshotVariant | null; productId: string }
  | { kind: 'attach'; product: MenuSnapshotProduct }
  | { kind: 'group'; row: OptionGroup | null }
  | { kind: 'modifier'; row: MenuSnapshotModifier | null; group: OptionGroup }
  | { kind: 'deleteCategory'; row: MenuSnapshotCategory }
  | { kind: 'deleteProduct'; row: MenuSnapshotProduct }
  | { kind: 'deleteVariant'; row: MenuSnapshotVariant }
  | { kind: 'deleteGroup'; row: OptionGroup }
  | { kind: 'deleteModifier' | 'turnOffLast'; row: MenuSnapshotModifier; group: OptionGroup };

export type AskDialog = (dialog: MenuDialog) => void;

type MenuDialogsProps = {
  dialog: MenuDialog;
  isSaving: boolean;
  optionGroups: ReturnType<typeof useOptionGroups>;
  change: ChangeMenu;
  onNewCategory: (id: string) => void;
  onClose: () => void;
};

/**
 * Takes the option first and the group later, so that the result can be given to `keep` as the
 * change to make. It serves a new option as well as an edited one, and returns a new group instead
 * of altering the old.
 */
const withModifier = (modifier: MenuSnapshotModifier) => (group: OptionGroup) => ({
  ...group,
  modifiers: withEntry(group.modifiers, modifier),
});

/**
 * The counterpart for a deleted option. An id that is not in the group leaves its options as they
 * were.
 */
const withoutModifier = (modifierId: string) => (group: OptionGroup) => ({
  ...group,
  modifiers: group.modifiers.filter(({ id }) => id !== modifierId),
});

// The newest list of groups with what was picked here, so that another till's pick stays.
async function attachGroups({ id, modifierGroups }: MenuSnapshotProduct, picked: readonly string[]) {
  // Read at the moment of saving, because the product given here is as old as the dialog. If the
  // menu can't be read or the product is not in it, the groups known at opening stand in for the
  // newest ones.
  const menu = await readMenu(true);
  const product = menu?.categories.flatMap(({ products }) => products).find((each) => each.id === id);
  const idsOf = (groups: readonly { id: string }[]) => groups.map((group) => group.id);
  // The merge needs this third list to tell the picks apart. With [a] before, [a, b] picked and
  // [a, c] newest, b was added here and c on another till.
  const before = idsOf(modifierGroups);
  return apiRequest('PUT', `/menu/products/${id}/modifier-groups`, {
    modifierGroupIds: mergePicked(before, picked, product ? idsOf(product.modifierGroups) : before),
  });
}

// What is gone already, by another till or by a press whose answer was lost, is deleted.
async function remove(path: string): Promise<ApiResult> {
  const answer = await apiRequest('DELETE', path);
  // Only this error counts as gone. Any other failure, such as a lost connection, is returned as
  // it came, so the row is not taken for deleted.
  const isGone = !answer.ok && answer.errorKey === 'menu.not_found';
  return isGone ? { ok: true, status: answer.status, body: null } : answer;
}

// One dialog from its opening to its end, with all that it changes.
export function MenuDialogs(props: MenuDialogsProps) {
  const { dialog, isSaving, optionGroups, change, onNewCategory, onClose } = props;
  const { t } = useTranslation();
  // `useState` calls the function once, at the first render, so `create` is the same one for as
  // long as the dialog lives. A new one per render would forget what an earlier press of the same
  // form had begun.
  const [create] = useState(createsOneRow<{ id: string }, unknown>);
  const { groups, keep, drop } = optionGroups;
  // Spread into each form below, so they all close and show a running save in the same way.
  const form = { isSaving, onClose };

  // All requests of the dialog share one key. The follow-up runs before `onClose`, so the list of
  // groups has been updated by the time the dialog goes, and the dialog is closed here only in
  // `onDone`.
  function save(send: () => Promise<Refusable>, onDone?: () => void) {
    change({
      key: 'save',
      send,
      onDone() {
        onDone?.();
        onClose();
      },
    });
  }

  // `onMade` is called inside `send`, since the new id is known only there. That puts it ahead of
  // the closing in `save`.
  const add = (row: MenuRow, onMade?: (id: string) => void) =>
    save(async () => {
      const answer = await create(newMenuRow(row));
      // False for a refused answer, and of unknown type otherwise. The check for a string covers
      // both, so `onMade` never gets a missing id.
      const id = answer.ok && fieldOf(answer.data, 'id');
      if (typeof id === 'string') onMade?.(id);
      // Returned even when it is a refusal, so that `change` learns how the request ended.
      return answer;
    });

  // A form in which nothing was changed has nothing to send.
  function patch(path: string, changed: object, onDone?: () => void) {
    // With `{}` the follow-up is skipped as well, since it would have no change to pass on.
    if (Object.keys(changed).length === 0) onClose();
    else save(() => apiRequest('PATCH', path, changed), onDone);
  }

  // Confirming does not close the question at once. It stays, pending while `isSaving` is true,
  // until the save behind `onConfirm` closes it.
  const question = (message: string, onConfirm: () => void) => (
    <ConfirmModal
      title={t('common.confirm')}
      message={message}
      confirmLabel={t('common.confirm')}
      danger
      pending={isSaving}
      onClose={onClose}
      onConfirm={onConfirm}
    />
  );
  // `path` is only the middle part: 'products' with the id p1 gives `/menu/products/p1`.
  const deletion = (path: string, { id, name }: { id: string; name: string }, onDone?: () => void) =>
    question(t('menu.deleteConfirm', { name }), () => save(() => remove(`/menu/${path}/${id}`), onDone));

  // Hands the product's groups to the separate list, for when the product is deleted or loses some
  // of them: a group that only this product had could no longer be found through it. `sortOrder`
  // is taken off first, as it belongs to the group's place in the product and not to the group.
  const keepGroupsOf = ({ modifierGroups }: MenuSnapshotProduct) => {
    for (const { sortOrder, ...group } of modifierGroups) keep(group, () => group);
  };

  // Every kind has a case that returns, so there is no default. A kind added to `MenuDialog` needs
  // its own case here.
  switch (dialog.kind) {
    case 'category': {
      const { row } = dialog;
      return (
        <CategoryForm
          {...form}
          row={row}
          onSave={(input, changed) =>
            row
              ? patch(`/menu/categories/${row.id}`, changed)
              : add({ path: '/menu/categories', kind: 'categories', parentId: null, input }, onNewCategory)
          }
        />
      );
    }
    case 'product': {
      const { row, categoryId } = dialog;
      return (
        <ProductForm
          {...form}
          row={row}
          onSave={(values, changed) => {
            // The values are spread last, so a `categoryId` among them would win over the
            // dialog's. An edit doesn't use this object and sends only what was changed.
            const input = { categoryId, ...values };
            if (row) patch(`/menu/products/${row.id}`, changed);
            else add({ path: '/menu/products', kind: 'products', parentId: categoryId, input });
          }}
        />
      );
    }
    // A new portion is made under its product's path, while an existing one is reached by its own
    // id.
    case 'variant': {
      const { row, productId } = dialog;
      const path = `/menu/products/${productId}/variants`;
      return (
        <VariantForm
          {...form}
          row={row}
          onSave={(input, changed) =>
            row
              ? patch(`/menu/variants/${row.id}`, changed)
              : add({ path, kind: 'variants', parentId: productId, input })
          }
        />
      );
    }
    // `product` holds the groups from when the dialog opened, so those that were unpicked just now
    // are kept in the list too.
    case 'attach': {
      const { product } = dialog;
      return (
        <AttachDialog
          {...form}
          product={product}
          groups={groups}
          onSave={(picked) =>
            save(
              () => attachGroups(product, picked),
              () => keepGroupsOf(product),
            )
          }
        />
      );
    }
    case 'group': {
      const { row } = dialog;
      return (
        <GroupForm
          {...form}
          row={row}
          onSave={(input, changed) => {
            if (row) {
              // The changes are laid over `newest`, the group that `keep` passes in, and not over
              // `row`. Options added to the group since the dialog opened would otherwise be lost
              // from the list.
              const keepChanges = () => keep(row, (newest) => ({ ...newest, ...changed }));
              return patch(`/menu/modifier-groups/${row.id}`, changed, keepChanges);
            }
            // Groups are not among the kinds of `MenuRow`, so a new one is posted directly instead
            // of through `add`.
            save(async () => {
              const answer = await apiRequest('POST', '/menu/modifier-groups', input);
              const id = answer.ok && fieldOf(answer.body, 'id');
              // False without an id, and then nothing is kept. The empty `modifiers` is needed
              // because the form's input has none, while the list and its helpers read that array.
              const made = typeof id === 'string' && { id, ...input, modifiers: [] };
              if (made) keep(made, () => made);
              return answer;
            });
          }}
        />
      );
    }
    case 'modifier': {
      const { row, group } = dialog;
      const path = `/menu/modifier-groups/${group.id}/modifiers`;
      return (
        <ModifierForm
          {...form}
          row={row}
          onSave={(input, changed) => {
            if (row) {
              // Built from the row as it was opened plus the changed fields, because an option is
              // put into its group whole.
              const keepChanges = () => keep(group, withModifier({ ...row, ...changed }));
              return patch(`/menu/modifiers/${row.id}`, changed, keepChanges);
            }
            // The new option is put together from the answer's id and the form's input, so it can
            // be listed before the menu is read again.
            add({ path, kind: 'modifiers', parentId: group.id, input }, (id) =>
              keep(group, withModifier({ id, ...input })),
            );
          }}
        />
      );
    }
    case 'deleteCategory':
      return deletion('categories', dialog.row);
    case 'deleteProduct':
      return deletion('products', dialog.row, () => keepGroupsOf(dialog.row));
    case 'deleteVariant':
      return deletion('variants', dialog.row);
    case 'deleteGroup':
      // Dropped only once the deletion is done, so a refused one leaves the group in the list.
      return deletion('modifier-groups', dialog.row, () => drop(dialog.row.id));
    case 'deleteModifier': {
      const { row, group } = dialog;
      const onDone = () => keep(group, withoutModifier(row.id));
      // The group's last active option gets a warning that names the group; others get the usual
      // question with their own name. The request and the follow-up are the same either way.
      if (!isLastActiveOption(group, row)) return deletion('modifiers', row, onDone);
      return question(t('menu.lastModifierWarning', { group: group.name }), () =>
        save(() => remove(`/menu/modifiers/${row.id}`), onDone),
      );
    }
    // Sends through `patch` with a change that is never empty, so confirming always leads to a
    // request. The list gets a copy of the row that is off.
    case 'turnOffLast': {
      const { row, group } = dialog;
      return question(t('menu.lastModifierWarning', { group: group.name }), () =>
        patch(`/menu/modifiers/${row.id}`, { active: false }, () =>
          keep(group, withModifier({ ...row, active: false })),
        ),
      );
    }
  }
}
