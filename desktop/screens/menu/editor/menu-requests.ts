import { NETWORK_ERROR_KEY } from '@core/error-key';
import { menuRows } from '@core/menu/menu-editing';
import { type ApiResult, apiRequest } from '@screens/base/api';
import { isUnanswered } from '@screens/base/cloud-send';
import { knownMenu, readMenu } from '@screens/base/menu';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';

// Null: the cloud could not be read, and the menu on screen is that of before.
export async function renewMenu(): Promise<MenuSnapshot | null> {
  const before = knownMenu()?.fetchedAt;
  const menu = await readMenu(true);
  return menu && menu.fetchedAt !== before ? menu : null;
}

type NewRow = {
  // Where it is sent, and where it can be changed afterwards.
  path: string;
  kind: 'categories' | 'products' | 'variants' | 'modifiers';
  // The category of a product, the product of a portion, the group of an option.
  parentId: string | null;
  input: { name: string };
};

type Lost = { parentId: string | null; name: string; knownIds: ReadonlySet<string> };

// The row that the cloud made of a press whose answer was lost.
function madeRow({ categories }: MenuSnapshot, { parentId, name, knownIds }: Lost): string | undefined {
  const newest = [...menuRows(categories)].filter(([id]) => !knownIds.has(id));
  return newest.find(([, row]) => row.parentId === parentId && row.name === name)?.[0];
}

// For one open form: however often "Kaydet" is pressed over a bad line, one row is made.
export function createsOneRow() {
  let lost: Lost | null = null;

  return async ({ path, kind, parentId, input }: NewRow): Promise<ApiResult> => {
    if (lost) {
      const menu = await renewMenu();
      if (!menu) return { ok: false, status: 0, errorKey: NETWORK_ERROR_KEY, issues: undefined };
      const id = madeRow(menu, lost);
      // Staff may have gone on typing since.
      if (id) return apiRequest('PATCH', `/menu/${kind}/${id}`, input);
    }
    const knownIds = new Set(menuRows(knownMenu()?.categories ?? []).keys());
    const answer = await apiRequest('POST', path, input);
    if (!isUnanswered(answer)) return answer;
    lost = { parentId, name: input.name, knownIds };
    const menu = await renewMenu();
    const id = menu && madeRow(menu, lost);
    return id ? { ok: true, status: 200, body: { id } } : answer;
  };
}
