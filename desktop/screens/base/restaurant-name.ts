/*
 * Takes the restaurant's name from the menu, null without a menu.
 */
import { useMenu } from './menu';

export const useRestaurantName = (): string | null => useMenu()?.restaurant.name ?? null;
