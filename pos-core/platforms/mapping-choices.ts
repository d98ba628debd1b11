import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import { lowerTr } from '@shared/domain/text/lower-tr';

export type OptionChoice = { id: string; name: string; groupName: string };

// Each option once, under the first group in which it stands; switched-off ones too, since platforms may still sell them.
export function findOptions({ categories }: Pick<MenuSnapshot, 'categories'>, query: string): OptionChoice[] {
  const options = new Map<string, OptionChoice>();
  const groups = categories
    .flatMap(({ products }) => products)
    .flatMap(({ modifierGroups }) => modifierGroups);
  for (const group of groups) {
    for (const { id, name } of group.modifiers) {
      if (!options.has(id)) options.set(id, { id, name, groupName: group.name });
    }
  }
  const needle = lowerTr(query.trim());
  return [...options.values()].filter(({ name, groupName }) =>
    [name, groupName].some((text) => lowerTr(text).includes(needle)),
  );
}
