import { newId } from '@shared/domain/ids/new-id';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';

// The screen on which guests read whose order is ready; its address is the only key to it.
export function openPickupBoard({ app, enter }: Core) {
  const boards = perRestaurant(() => ({ url: null as string | null }));

  app.get('/kitchen/pickup-board', async (request) => boards(enter(request).restaurant));
  app.post('/kitchen/pickup-board', async (request) =>
    Object.assign(boards(enter(request).restaurant), { url: `https://pano.example/${newId()}` }),
  );
  app.delete('/kitchen/pickup-board', async (request) =>
    Object.assign(boards(enter(request).restaurant), { url: null }),
  );
}
