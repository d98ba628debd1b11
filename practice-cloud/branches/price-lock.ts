import { perRestaurant } from '../core/per-restaurant';

// While it is on, only an owner changes the menu's prices.
export const priceLock = perRestaurant(() => ({ isOn: false }));
