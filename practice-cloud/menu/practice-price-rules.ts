import type { MenuSnapshotCategory } from '@shared/domain/menu/menu-snapshot';
import type { PriceRuleDto } from '@shared/domain/pricing/price-rules';
import { type DataRestaurant, dataId } from '../data/ids';

// Switched off: with it, prices would depend on the hour.
export const practicePriceRules = (
  restaurant: DataRestaurant,
  categories: readonly MenuSnapshotCategory[],
): PriceRuleDto[] => [
  {
    id: dataId(restaurant, 'priceRule', 1),
    name: 'Öğle menüsü',
    active: false,
    days: ['mon', 'tue', 'wed', 'thu', 'fri'],
    startMinute: 11 * 60 + 30,
    endMinute: 14 * 60 + 30,
    scope: 'CATEGORY',
    categoryIds: categories.filter(({ name }) => name === 'Menüler').map(({ id }) => id),
    productIds: [],
    kind: 'PERCENT',
    percent: 15,
    fixedPriceKurus: null,
    channels: ['TABLE', 'DELIVERY', 'PICKUP'],
  },
];
