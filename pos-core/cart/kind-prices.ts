import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import type { CartLine } from './cart-line';
import { portionInNote, portionPrice } from './portions';
import { menuPriceKurus } from './reorder';

type Menu = Pick<MenuSnapshot, 'categories'>;

// A delivery becomes a pickup, or the other way round: `before` and `now` are the menu at the prices of both. What a rule
// prices differently for them changes along. All else keeps what the customer was told: a price that staff have set, or one
// of a happy hour that has ended since.
export function withPricesOfKind(lines: readonly CartLine[], before: Menu, now: Menu): readonly CartLine[] {
  return lines.map((line) => {
    const { unitPriceKurus: toldKurus, priceOverrideKurus, note } = line;
    const unitPriceKurus = menuPriceKurus(now, line);
    if (unitPriceKurus === toldKurus || menuPriceKurus(before, line) !== toldKurus) return line;
    const portion = portionInNote(note);
    const isPortion = portion !== null && priceOverrideKurus === portionPrice(toldKurus, portion);
    return {
      ...line,
      unitPriceKurus,
      ...(isPortion && { priceOverrideKurus: portionPrice(unitPriceKurus, portion) }),
    };
  });
}
