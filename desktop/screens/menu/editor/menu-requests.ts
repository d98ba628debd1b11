import { NETWORK_ERROR_KEY } from '@core/error-key';
import { menuRows } from '@core/menu/menu-editing';
import { sendCloud } from '@screens/base/cloud-send';
import type { NewRow } from '@screens/base/creates-one-row';
import { knownMenu, readMenu } from '@screens/base/menu';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import * as z from 'zod';

// Null: the cloud could not be read, and the menu on screen is that of before.
export async function renewMenu(): Promise<MenuSnapshot | null> {
  const before = knownMenu()?.fetchedAt;
  const menu = await readMenu(true);
  return menu && menu.fetchedAt !== before ? menu : null;
}

export type MenuRow = {
  // Where it is sent, and where it can be changed afterwards.
  path: string;
  kind: 'categories' | 'products' | 'variants' | 'modifiers';
  // The category of a product, the product of a portion, the group of an option.
  parentId: string | null;
  input: { name: string };
};

export function newMenuRow({ path, kind, parentId, input }: MenuRow): NewRow<{ id: string }, unknown> {
  const known = menuRows(knownMenu()?.categories ?? []);
  return {
    make: () => sendCloud('POST', path, input, z.unknown()),
    async change(row) {
      const answer = await sendCloud('PATCH', `/menu/${kind}/${row.id}`, input, z.unknown());
      return answer.ok ? { ok: true, data: row } : answer;
    },
    async find() {
      const menu = await renewMenu();
      if (!menu) return { ok: false, status: 0, errorKey: NETWORK_ERROR_KEY };
      const isIt = ([id, row]: [string, { name: string; parentId: string | null }]) =>
        !known.has(id) && row.parentId === parentId && row.name === input.name;
      const found = [...menuRows(menu.categories)].find(isIt);
      return { ok: true, data: found && { id: found[0] } };
    },
  };
}
