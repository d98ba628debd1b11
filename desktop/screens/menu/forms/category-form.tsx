/*
 * Sets up `MenuForm` for a category: title, first values and the schema for its input.
 */
import { type MenuCategoryInput, menuCategoryPatchSchema } from '@shared/domain/menu/menu-inputs';
import type { MenuSnapshotCategory } from '@shared/domain/menu/menu-snapshot';
import { useTranslation } from 'react-i18next';
import { MenuForm, type MenuFormProps, PlaceFields } from './menu-form';

/**
 * What a new category starts from.
 */
const EMPTY: MenuCategoryInput = { name: '', sortOrder: 0, active: true };

export function CategoryForm({ row, ...form }: MenuFormProps<MenuSnapshotCategory, MenuCategoryInput>) {
  const { t } = useTranslation();
  // Only these three fields are taken from the row, so its id and products never enter the form's
  // values.
  const { name, sortOrder, active } = row ?? EMPTY;
  return (
    <MenuForm
      title={t(row ? 'menu.categories.edit' : 'menu.categories.new')}
      first={{ name, sortOrder, active }}
      record={menuCategoryPatchSchema}
      {...form}
    >
      {PlaceFields}
    </MenuForm>
  );
}
