/*
 * Describes the state held for one restaurant and builds it either empty or filled with practice
 * data. The practice build goes in steps because later parts need earlier ones: couriers and
 * settings need the shop, price rules and stations need the categories, and past orders need the
 * whole house. Areas that use perRestaurant find their own state by the identity of this object,
 * so swapping it for a copy would make them start afresh.
 */
import type { KitchenStationDto } from '@shared/device/kitchen-stations';
import type { OrderDto } from '@shared/domain/orders/order';
import type { PriceRuleDto } from '@shared/domain/pricing/price-rules';
import {
  type RestaurantSettingsDto,
  restaurantSettingsDtoSchema,
} from '@shared/domain/settings/restaurant-settings';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import type { RestaurantProfile } from '@shared/records/accounts/restaurant-profile';
import { practiceCouriers } from '../couriers/practice-couriers';
import { practiceCustomers } from '../customers/practice-customers';
import type { DataRestaurant } from '../data/ids';
import { practiceFloor } from '../floor/practice-floor';
import { practiceStations } from '../kitchen/practice-stations';
import { menuCategories } from '../menu/practice-menu';
import { practicePriceRules } from '../menu/practice-price-rules';
import { pastOrders } from '../orders/past-orders';
import type { House } from '../orders/practice-orders';
import { newPracticeAccounts, practiceAccounts } from '../platforms/practice-accounts';
import { practiceProfile, practiceSettings, practiceShop } from '../restaurant-settings/practice-settings';

// What the cloud keeps of a restaurant for several areas; an area's own state stays with the area.
export type Restaurant = House & {
  id: string;
  // Which practice restaurant it is; one that somebody signed up begins empty.
  practice: DataRestaurant | null;
  profile: RestaurantProfile;
  settings: RestaurantSettingsDto;
  priceRules: PriceRuleDto[];
  stations: KitchenStationDto[];
  // In the order in which they were taken.
  orders: OrderDto[];
};

/**
 * Parsing an empty object lets the schema supply every default setting. The lists are new on each
 * call, so no two restaurants share one.
 */
export const newRestaurant = (id: string, name: string): Restaurant => ({
  id,
  practice: null,
  profile: { name, phone: null, address: null, logoUrl: null },
  settings: restaurantSettingsDtoSchema.parse({}),
  categories: [],
  priceRules: [],
  customers: [],
  couriers: [],
  areas: [],
  tables: [],
  platformAccounts: [],
  stations: [],
  orders: [],
});

export function practiceRestaurant(id: string, name: string, number: DataRestaurant): Restaurant {
  // Read once, so that couriers, platform accounts and past orders agree on the time even if
  // midnight passes during the build.
  const now = new Date();
  const shop = practiceShop(number);
  const categories = menuCategories(number);
  // Kept as a separate value because pastOrders needs it before the restaurant itself exists.
  const house: House = {
    categories,
    customers: practiceCustomers(number),
    couriers: practiceCouriers(number, shop, now.getTime()),
    platformAccounts: practiceAccounts(number, now.getTime()),
    ...practiceFloor(number),
  };
  // platformAccounts must stay below the spread of house, or the shorter list would win. Past
  // orders are made from house, so they don't see the accounts that newPracticeAccounts adds.
  return {
    ...house,
    platformAccounts: [...house.platformAccounts, ...newPracticeAccounts(number, now.getTime())],
    id,
    practice: number,
    profile: practiceProfile(name, shop),
    settings: practiceSettings(shop),
    priceRules: practicePriceRules(number, categories),
    stations: practiceStations(number, categories),
    orders: pastOrders(number, house, istanbulBusinessDate(now)),
  };
}
