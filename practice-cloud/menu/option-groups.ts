import type {
  MenuSnapshotCategory,
  MenuSnapshotModifierGroup,
  MenuSnapshotProduct,
} from '@shared/domain/menu/menu-snapshot';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';

export type OptionGroup = Omit<MenuSnapshotModifierGroup, 'sortOrder'>;
export type OptionGroups = Map<string, OptionGroup>;

const productsOf = (categories: readonly MenuSnapshotCategory[]) =>
  categories.flatMap(({ products }) => products);

// The groups that products share, by id. What each product lists is made of them.
export const optionGroups = perRestaurant(({ categories }): OptionGroups => {
  const attached = productsOf(categories).flatMap(({ modifierGroups }) => modifierGroups);
  return new Map(attached.map(({ sortOrder, ...group }) => [group.id, group]));
});

export function attachGroups(product: MenuSnapshotProduct, groups: OptionGroups, ids: readonly string[]) {
  product.modifierGroups = ids
    .flatMap((id) => groups.get(id) ?? [])
    .map((group, sortOrder) => ({ ...group, sortOrder }));
}

// After a group has changed or gone, all products that carry it follow.
export function followGroups(restaurant: Restaurant) {
  for (const product of productsOf(restaurant.categories)) {
    const ids = product.modifierGroups.map(({ id }) => id);
    attachGroups(product, optionGroups(restaurant), ids);
  }
}
