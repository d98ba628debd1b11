import { type CartLineDraft, withPriceTold } from '@core/cart/cart-line';
import { applyPriceRules } from '@core/menu/priced-menu';
import { bridge } from '@screens/base/bridge';
import { knownMenu, readMenu } from '@screens/base/menu';
import { eachMinute } from '@screens/base/use-minute-clock';
import { fetchPriceRules, knownPriceRules } from '@screens/order-parts/price-rules';
import type { TableDesk } from './table-desk';

// The menu at the prices of the tables.
export function createTableMenu({ change }: TableDesk) {
  function price() {
    const menu = knownMenu();
    change({ menu: menu && applyPriceRules(menu, knownPriceRules() ?? [], 'TABLE') });
  }

  // The office may begin or end a happy hour at any time, and tells nobody.
  async function readRules() {
    const before = knownPriceRules();
    if ((await fetchPriceRules()) !== before) price();
  }

  async function read(isOutdated: boolean) {
    await readMenu(isOutdated);
    price();
    change({ isMenuRead: true });
  }

  return {
    // For a sheet that opens. It shows what is known; nobody tells of a new price.
    price() {
      price();
      readRules();
      read(true);
    },
    readAgain: () => read(true),
    withPriceTold: (draft: CartLineDraft) => withPriceTold(draft, knownPriceRules()),
    // Until the answered function is called.
    follow(): () => void {
      price();
      read(false);
      readRules();
      const unfollow = bridge.menu.onChanged(() => void read(false));
      // A happy hour begins and ends while a sheet is open.
      const stop = eachMinute(() => {
        price();
        readRules();
      });
      return () => {
        unfollow();
        stop();
      };
    },
  };
}

export type TableMenu = ReturnType<typeof createTableMenu>;
