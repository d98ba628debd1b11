/*
 * Answers GET /menu with a snapshot of a restaurant's menu, finds dishes by name and takes them on
 * or off sale. The snapshot is rebuilt for each request and compared with the text remembered for
 * that restaurant, which decides whether its time moves. A stock change edits the product inside
 * the restaurant's own categories first and then pushes an event, so a till that fetches in
 * response gets the new state.
 */
import type { MenuSnapshot, MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import { openMenuChanges } from './menu-changes';

const menuContent = ({ id, profile, settings, categories }: Restaurant) => ({
  restaurant: {
    id,
    name: profile.name,
    receiptHeader: settings.receiptHeader,
    receiptFooter: settings.receiptFooter,
    defaultDeliveryFeeKurus: settings.defaultDeliveryFeeKurus,
    phone: profile.phone,
    address: profile.address,
    receiptSections: settings.receiptSections,
  },
  categories,
});

// What tills were sent last, and since when it has been so.
const lastSent = perRestaurant(() => ({ content: '', since: '' }));

function menuSnapshot(restaurant: Restaurant): MenuSnapshot {
  const menu = menuContent(restaurant);
  const content = JSON.stringify(menu);
  const last = lastSent(restaurant);
  // The time moves only when the serialised menu differs, so repeated requests without a change
  // return the same fetchedAt.
  if (content !== last.content) Object.assign(last, { content, since: new Date().toISOString() });
  return { ...menu, fetchedAt: last.since };
}

export function dishNamed({ categories }: Restaurant, name: string): MenuSnapshotProduct {
  // The match is exact and the first hit across the categories wins. The product comes back as the
  // live object, not a copy, which setStock relies on.
  const dish = categories.flatMap(({ products }) => products).find((product) => product.name === name);
  if (!dish) throw new Error(`${name} is not on the menu`);
  return dish;
}

export function openMenu(core: Core) {
  const { app, feed, enter } = core;
  app.get('/menu', async (request) => menuSnapshot(enter(request).restaurant));

  openMenuChanges(core);

  return {
    // The dish's ingredients ran out, or came back.
    setStock(restaurant: Restaurant, dishName: string, isInStock: boolean) {
      const dish = dishNamed(restaurant, dishName);
      // Both flags move together, so a dish that comes back is active again whatever the flag was
      // before.
      Object.assign(dish, { active: isInStock, stockOut: !isInStock });
      feed.push(restaurant.id, 'menu.changed', { reason: 'stock', productIds: [dish.id] });
    },
  };
}
