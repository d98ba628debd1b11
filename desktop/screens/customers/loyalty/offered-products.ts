/*
 * Flattens the menu into one list of its active products, in menu order, each with a ready option
 * text; without a menu the list is empty.
 */
import { formatMoney } from '@screens/base/format';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';

export type OfferedProduct = { id: string; name: string; text: string };

// "Tatlılar · Künefe · ₺220,00"
export const offeredProducts = (menu: MenuSnapshot | null): OfferedProduct[] =>
  menu?.categories.flatMap((category) =>
    category.products
      .filter(({ active }) => active)
      .map(({ id, name, priceKurus }) => ({
        id,
        name,
        text: [category.name, name, formatMoney(priceKurus)].join(' · '),
      })),
  ) ?? [];
