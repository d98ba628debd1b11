import type { Pushes } from '@bridge/contract';
import type { ServiceObjects } from '@service/app/service-objects';
import type { ShellWindow } from '@shell/shell';

// What the page hears of by itself. Only the window keeps cancelled orders for a page that isn't there yet: all else it reads
// when it starts.
export function forwardPushes(objects: ServiceObjects, getWindow: () => ShellWindow | null): void {
  const { queue, station, feed, outbox, localOrders, session, updates, orders } = objects;
  const to =
    <Channel extends keyof Pushes>(channel: Channel) =>
    (payload: Pushes[Channel]) =>
      getWindow()?.push(channel, payload);

  queue.on('changed', to('print:queue:changed'));
  station.on('job', to('print:station'));
  feed.on('incoming-call', to('callerid:incoming'));
  feed.on('call-updated', to('callerid:updated'));
  feed.on('courier-location', to('dispatch:courier-location'));
  feed.on('dispatch-changed', () => to('dispatch:changed')(undefined));
  feed.on('menu-changed', () => to('menu:changed')(undefined));
  feed.on('branch-changed', to('orders:branch-changed'));
  feed.on('fiscal-changed', to('orders:fiscal-changed'));
  feed.on('reservations-changed', to('orders:reservations-changed'));
  feed.on('table-request', to('orders:table-request'));
  feed.on('kitchen-ready', to('orders:kitchen-ready'));
  feed.on('staff-alert', to('dispatch:staff-alert'));
  feed.on('connect', () => to('dispatch:feed-status')(true));
  feed.on('disconnect', () => to('dispatch:feed-status')(false));
  outbox.on('changed', to('sync:changed'));
  localOrders.on('changed', () => to('orders:changed')(undefined));
  session.on('changed', to('session:changed'));
  updates.on('changed', to('update:changed'));
  feed.on('integration-alert', to('integration:alert'));
  orders.on('platform-incoming', to('platform:incoming'));
  orders.on('platform-cancelled', to('platform:cancelled'));
  feed.on('whatsapp-message', to('whatsapp:message'));
  feed.on('whatsapp-conversation', to('whatsapp:conversation'));
  feed.on('whatsapp-account', to('whatsapp:account'));
}
