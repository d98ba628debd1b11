import { bridge } from '@screens/base/bridge';
import { queryClient } from '@screens/base/query-client';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';

const MENU = ['menu'];
queryClient.setQueryDefaults(MENU, { gcTime: Number.POSITIVE_INFINITY });

// The menu as some screen read it last: an order can begin with it before the service has answered again.
export const knownMenu = () => queryClient.getQueryData<MenuSnapshot>(MENU) ?? null;

// `isOutdated`: the cloud said that the menu has changed. Null: this computer never had one.
export async function readMenu(isOutdated: boolean): Promise<MenuSnapshot | null> {
  const menu = await bridge.menu.get(isOutdated);
  if (menu) queryClient.setQueryData(MENU, menu);
  return menu ?? knownMenu();
}
