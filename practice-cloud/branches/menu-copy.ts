/*
 * Merges one menu into another in place and reports a row for whatever it meets. The walk goes
 * from category to product, then to its variants and option groups, and from a group to its
 * modifiers. On each level the inner copy function finds or makes the counterpart and records the
 * outcome, so the report follows the order of the walk.
 */
import type {
  MenuCopyCounts,
  MenuCopyDiffRow,
  MenuCopyInput,
  MenuCopyKind,
} from '@shared/domain/branches/menu-copy';
import { newId } from '@shared/domain/ids/new-id';
import type { MenuSnapshotCategory, MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';
import { attachGroups, type OptionGroups } from '../menu/option-groups';

export type Menu = { categories: MenuSnapshotCategory[]; groups: OptionGroups };

type Row = { id: string; name: string; priceKurus?: number; priceDeltaKurus?: number };
type Copied<Kind> = { row: Kind; isNew: boolean };

// Writes one menu into another and tells row by row what that did. What bears the same name in the same place is the same.
export function copyMenu(
  source: Menu,
  target: Menu,
  { categoryIds, copyPrices }: Pick<MenuCopyInput, 'categoryIds' | 'copyPrices'>,
): MenuCopyDiffRow[] {
  const told: MenuCopyDiffRow[] = [];
  const copiedGroups = new Map<string, Copied<{ id: string }>>();

  // The list given must hold the siblings under one parent, since names are compared within it. A
  // new row is a shallow copy whose nested arrays still belong to the source, so callers replace
  // these before they write into them.
  function copy<Kind extends Row>(
    kind: MenuCopyKind,
    from: Kind,
    into: Kind[],
    parentName: string | null,
  ): Copied<Kind> {
    const price = 'priceDeltaKurus' in from ? 'priceDeltaKurus' : 'priceKurus';
    const known = into.find(({ name }) => name === from.name);
    const row = known ?? { ...from, id: newId() };
    // The old price is read before the row may be changed. With 5000 here and 4500 in the source,
    // copying prices tells 5000 to 4500 as a change; without it both sides are 5000 and the row is
    // unchanged. Rows without a price compare null with null.
    const fromKurus = known?.[price] ?? null;
    if (!known) into.push(row);
    else if (copyPrices && price in from) row[price] = from[price];
    const toKurus = row[price] ?? null;
    const changed = fromKurus === toKurus ? 'unchanged' : 'price_changed';
    told.push({ kind, name: row.name, parentName, status: known ? changed : 'new', fromKurus, toKurus });
    return { row, isNew: !known };
  }

  function copyGroup(id: string): Copied<{ id: string }> {
    // A group that several dishes share is copied and told once. An id without a group in the
    // source is handed back as not new, so it is not added to a dish.
    const done = copiedGroups.get(id);
    const from = source.groups.get(id);
    if (done || !from) return done ?? { row: { id }, isNew: false };
    // This array is a throwaway for the search by name. A new group pushed into it would be lost,
    // which is why the map is set below.
    const into = [...target.groups.values()];
    const group = copy('modifierGroup', { ...from, modifiers: [...from.modifiers] }, into, null);
    if (group.isNew) group.row.modifiers = [];
    target.groups.set(group.row.id, group.row);
    for (const modifier of from.modifiers) copy('modifier', modifier, group.row.modifiers, from.name);
    copiedGroups.set(id, group);
    return group;
  }

  function copyProduct(from: MenuSnapshotProduct, category: MenuSnapshotCategory) {
    const { row, isNew } = copy('product', from, category.products, category.name);
    // The emptied lists are filled with copies of the branch's own further down. The dish starts
    // as in stock, whatever the source says.
    if (isNew) Object.assign(row, { stockOut: false, variants: [], modifierGroups: [] });
    for (const variant of from.variants) copy('variant', variant, row.variants, from.name);
    const groups = from.modifierGroups.map(({ id }) => copyGroup(id));
    // A dish that the branch has keeps its own choices, and gets those that are new there.
    const added = groups.filter((group) => isNew || group.isNew).map((group) => group.row.id);
    // The dish's present groups come first and the added ones after them; the set drops repeats.
    attachGroups(row, target.groups, [...new Set([...row.modifierGroups.map(({ id }) => id), ...added])]);
  }

  for (const from of source.categories) {
    if (categoryIds.length > 0 && !categoryIds.includes(from.id)) continue;
    const { row, isNew } = copy('category', from, target.categories, null);
    // Must come before the products: in the shared list they would all be found as known, and
    // later writes would land in the source menu.
    if (isNew) row.products = [];
    for (const product of from.products) copyProduct(product, row);
  }
  return told;
}

export function countRows(rows: readonly MenuCopyDiffRow[]): MenuCopyCounts {
  const count = (status: MenuCopyDiffRow['status']) => rows.filter((row) => row.status === status).length;
  return { new: count('new'), priceChanged: count('price_changed'), unchanged: count('unchanged') };
}
