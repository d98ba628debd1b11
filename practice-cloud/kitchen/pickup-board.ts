import { newId } from '@shared/domain/ids/new-id';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';

// The screen on which guests read whose order is ready; its address is the only key to it.
export function openPickupBoard({ app, enter }: Core) {
  const boards = perRestaurant(() => ({ url: null as string | null }));

  app.get('/kitchen/pickup-board', async (request) => {
    const board = boards(enter(request).restaurant);
    if (board.url === null) throw new CloudError(404, 'kitchen.no_pickup_board');
    return board;
  });
  app.post('/kitchen/pickup-board', async (request) =>
    Object.assign(boards(enter(request).restaurant), { url: `https://pano.example/${newId()}` }),
  );
  app.delete('/kitchen/pickup-board', async (request) =>
    Object.assign(boards(enter(request).restaurant), { url: null }),
  );
}
