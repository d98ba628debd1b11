import { NETWORK_ERROR_KEY } from '@core/error-key';
import { menuRows, type Placed } from '@core/menu/menu-editing';
import { type ApiResult, apiRequest } from '@screens/base/api';
import { bridge } from '@screens/base/bridge';
import { sendCloud } from '@screens/base/cloud-send';
import type { NewRow } from '@screens/base/creates-one-row';
import { knownMenu, readMenu } from '@screens/base/menu';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import * as z from 'zod';

// Null: the cloud could not be read, and the menu on screen is that of before.
export async function renewMenu(): Promise<MenuSnapshot | null> {
  // The service reads it now and then, and tells only of another one. `readMenu` would outdate what another press waits for.
  const before = await bridge.menu.get();
  const menu = await readMenu(true);
  return menu?.fetchedAt === before?.fetchedAt ? null : menu;
}

// One request after the other: where one fails, the rest keep their places.
export async function sendPlaces(
  kind: 'categories' | 'products',
  moved: readonly Placed[],
): Promise<ApiResult> {
  let answer: ApiResult = { ok: true, status: 200, body: null };
  for (const { id, sortOrder } of moved) {
    answer = await apiRequest('PATCH', `/menu/${kind}/${id}`, { sortOrder });
    if (!answer.ok) break;
  }
  return answer;
}

export type MenuRow = {
  kind: 'categories' | 'products' | 'variants' | 'modifiers';
  // The category of a product, the product of a portion, the group of an option.
  parentId: string | null;
  input: { name: string };
};

export function newMenuRow({ kind, parentId, input }: MenuRow): NewRow<{ id: string }, unknown> {
  const known = menuRows(knownMenu()?.categories ?? []);
  const paths = {
    categories: '/menu/categories',
    products: '/menu/products',
    variants: `/menu/products/${parentId}/variants`,
    modifiers: `/menu/modifier-groups/${parentId}/modifiers`,
  };
  return {
    make: () => sendCloud('POST', paths[kind], input, z.unknown()),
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
