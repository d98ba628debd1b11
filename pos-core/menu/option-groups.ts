import type {
  MenuSnapshotCategory,
  MenuSnapshotModifier,
  MenuSnapshotModifierGroup,
} from '@shared/domain/menu/menu-snapshot';
import { bySortOrder } from './sort-order';

export type OptionGroup = Omit<MenuSnapshotModifierGroup, 'sortOrder'>;

// The menu tells of a group only under the products that carry it. `kept` are those that staff had in hand meanwhile.
export function listOptionGroups(
  categories: readonly MenuSnapshotCategory[],
  kept: readonly OptionGroup[],
): OptionGroup[] {
  const groups = new Map<string, OptionGroup>();
  for (const { products } of categories) {
    for (const group of products.flatMap(({ modifierGroups }) => modifierGroups)) {
      if (!groups.has(group.id)) {
        groups.set(group.id, { ...group, modifiers: group.modifiers.toSorted(bySortOrder) });
      }
    }
  }
  for (const group of kept) if (!groups.has(group.id)) groups.set(group.id, group);
  return [...groups.values()];
}

const activeBeside = ({ modifiers }: OptionGroup, option: MenuSnapshotModifier) =>
  modifiers.filter(({ id, active }) => active && id !== option.id).length;

export const isLastActiveOption = (group: OptionGroup, option: MenuSnapshotModifier) =>
  activeBeside(group, option) === 0;

// Nobody can order what carries the group.
export const lacksOptions = ({ minSelect, modifiers }: OptionGroup) =>
  modifiers.filter(({ active }) => active).length < minSelect;

// Without it, the group lacks options.
export const isNeededOption = (group: OptionGroup, option: MenuSnapshotModifier) =>
  option.active && activeBeside(group, option) < group.minSelect;

// The entry takes the place of the one with its id, or stands last.
export const withEntry = <Entry extends { id: string }>(entries: readonly Entry[], entry: Entry): Entry[] =>
  entries.some(({ id }) => id === entry.id)
    ? entries.map((each) => (each.id === entry.id ? entry : each))
    : [...entries, entry];
