import type { Restaurant } from './restaurant';

// An area's own state of each restaurant, made when it's first needed. Other areas read it by importing it.
export function perRestaurant<State extends object>(first: (restaurant: Restaurant) => State) {
  const states = new WeakMap<Restaurant, State>();
  return (restaurant: Restaurant): State => {
    const known = states.get(restaurant);
    if (known) return known;
    const state = first(restaurant);
    states.set(restaurant, state);
    return state;
  };
}
