import type { Pushes } from '@bridge/contract';
import { screenPushes } from '@service/app/cloud/screen-pushes';
import type { ServiceObjects } from '@service/app/service-objects';
import type { ShellWindow } from '@shell/shell';

// What the page hears of by itself. The window keeps cancelled orders and calls for a page that isn't there yet: all else it
// reads when it starts.
export function forwardPushes(objects: ServiceObjects, getWindow: () => ShellWindow | null): void {
  const { queue, station, feed, outbox, localOrders, menu, session, updates, orders } = objects;
  const to =
    <Channel extends keyof Pushes>(channel: Channel) =>
    (payload: Pushes[Channel]) =>
      getWindow()?.push(channel, payload);

  queue.on('changed', to('print:queue:changed'));
  station.on('job', to('print:station'));
  for (const channel of screenPushes) if (channel !== 'menu:changed') feed.on(channel, to(channel));
  // The page asks here for the menu: it hears of another one once that has been read.
  menu.on('changed', () => to('menu:changed')(undefined));
  feed.on('connect', () => to('dispatch:feed-status')(true));
  feed.on('disconnect', () => to('dispatch:feed-status')(false));
  outbox.on('changed', to('sync:changed'));
  localOrders.on('changed', () => to('orders:changed')(undefined));
  session.on('changed', to('session:changed'));
  updates.on('changed', to('update:changed'));
  orders.on('platform-incoming', to('platform:incoming'));
  orders.on('platform-cancelled', to('platform:cancelled'));
}
