/*
 * Creates each restaurant the first time it is needed and holds it in memory under its id.
 * Requests come in through enter, which finds the caller and opens the restaurant, or through
 * enterAsOwner, which adds a check of the role.
 */
import type { FastifyRequest } from 'fastify';
import { type Accounts, PRACTICE_BRANCH, PRACTICE_RESTAURANT } from './accounts';
import { CloudError } from './cloud-error';
import { newRestaurant, practiceRestaurant, type Restaurant } from './restaurant';

/**
 * The const assertion keeps 1 and 2 as literal types. An id that isn't listed gets an empty
 * restaurant.
 */
const PRACTICE_NUMBERS = new Map([
  [PRACTICE_RESTAURANT.id, 1],
  [PRACTICE_BRANCH.id, 2],
] as const);

export function openRestaurants({ callerOf, restaurantNames }: Accounts) {
  const opened = new Map<string, Restaurant>();

  function restaurantOf(restaurantId: string): Restaurant {
    // Building it a second time would lose the orders and settings changed since.
    const known = opened.get(restaurantId);
    if (known) return known;
    const name = restaurantNames.get(restaurantId) ?? '';
    const number = PRACTICE_NUMBERS.get(restaurantId);
    const restaurant = number
      ? practiceRestaurant(restaurantId, name, number)
      : newRestaurant(restaurantId, name);
    opened.set(restaurantId, restaurant);
    return restaurant;
  }

  // Every call on a restaurant's data begins with this: who asks, and about which restaurant.
  function enter(request: FastifyRequest) {
    const { restaurantId, ...user } = callerOf(request);
    return { restaurant: restaurantOf(restaurantId), user };
  }

  function enterAsOwner(request: FastifyRequest) {
    const entered = enter(request);
    if (entered.user.role !== 'OWNER') throw new CloudError(403, 'accounts.owner_only');
    return entered;
  }

  // Looks only through restaurants opened so far; an order of one that nobody has entered yet is
  // not found.
  const isKnownOrder = (id: string) =>
    [...opened.values()].some(({ orders }) => orders.some((order) => order.id === id));

  return { restaurantOf, enter, enterAsOwner, isKnownOrder };
}
