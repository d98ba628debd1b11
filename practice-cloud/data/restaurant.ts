/*
 * Builds the whole state of a restaurant, either empty or filled with practice data. The practice
 * version first puts the house together from menu, customers, couriers, platform accounts and
 * floor, because the past orders are generated from it. Settings, price rules, stations and orders
 * are added after that.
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
import { practiceCouriers } from './couriers';
import { practiceCustomers } from './customers';
import { practiceFloor } from './floor';
import type { DataRestaurant } from './ids';
import { practiceStations } from './kitchen-stations';
import { menuCategories } from './menu';
import { type House, pastOrders } from './past-orders';
import { practiceAccounts } from './platform-accounts';
import { practicePriceRules } from './price-rules';
import { practiceProfile, practiceSettings, practiceShop } from './settings';

// What the cloud keeps of a restaurant for several areas; an area's own state stays with the area.
export type Restaurant = House & {
  id: string;
  profile: RestaurantProfile;
  settings: RestaurantSettingsDto;
  priceRules: PriceRuleDto[];
  stations: KitchenStationDto[];
  // In the order in which they were taken.
  orders: OrderDto[];
};

/**
 * Parsing an empty object fills the settings with the defaults of the schema, so a new setting
 * without a default would make this throw.
 */
export const newRestaurant = (id: string, name: string): Restaurant => ({
  id,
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
  // Read once, so that the couriers, the platform accounts and the business date given to the past
  // orders agree even if midnight passes during the build.
  const now = new Date();
  const shop = practiceShop(number);
  const categories = menuCategories(number);
  // The past orders are made from this object, and the spread below copies only references, so
  // they are drawn from the very lists that the restaurant ends up holding.
  const house: House = {
    categories,
    customers: practiceCustomers(number),
    couriers: practiceCouriers(number, shop, now.getTime()),
    platformAccounts: practiceAccounts(number, now.getTime()),
    ...practiceFloor(number),
  };
  return {
    ...house,
    id,
    profile: practiceProfile(name, shop),
    settings: practiceSettings(shop),
    priceRules: practicePriceRules(number, categories),
    stations: practiceStations(number, categories),
    orders: pastOrders(number, house, istanbulBusinessDate(now)),
  };
}
