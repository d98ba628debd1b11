import { menuRows } from '@core/menu/menu-editing';
import { apiRequest } from '@screens/base/api';
import type { NewRow } from '@screens/base/creates-one-row';
import { knownMenu, readMenu } from '@screens/base/menu';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';

// Null: the cloud could not be read, and the menu on screen is that of before.
export async function renewMenu(): Promise<MenuSnapshot | null> {
  const before = knownMenu()?.fetchedAt;
  const menu = await readMenu(true);
  return menu && menu.fetchedAt !== before ? menu : null;
}

type MenuRow = {
  // Where it is sent, and where it can be changed afterwards.
  path: string;
  kind: 'categories' | 'products' | 'variants' | 'modifiers';
  // The category of a product, the product of a portion, the group of an option.
  parentId: string | null;
  input: { name: string };
};

export function newMenuRow({ path, kind, parentId, input }: MenuRow): NewRow {
  const known = menuRows(knownMenu()?.categories ?? []);
  return {
    make: () => apiRequest('POST', path, input),
    change: (id) => apiRequest('PATCH', `/menu/${kind}/${id}`, input),
    async find() {
      const menu = await renewMenu();
      if (!menu) return undefined;
      const isIt = ([id, row]: [string, { name: string; parentId: string | null }]) =>
        !known.has(id) && row.parentId === parentId && row.name === input.name;
      return [...menuRows(menu.categories)].find(isIt)?.[0] ?? null;
    },
  };
}
