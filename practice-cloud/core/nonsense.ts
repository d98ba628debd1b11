import { type DesktopEvent, SOCKET_EVENTS } from '@shared/domain/push/events';
import type { CloudServer } from './cloud-server';
import type { Restaurant } from './restaurant';

// What a till must survive: every event of the feed with something that is no payload of it.
const NONSENSE: readonly unknown[] = [undefined, null, 'düz yazı', 42, [], {}, { id: 'yarım', items: 'yok' }];

export function openNonsense({ feed }: Pick<CloudServer, 'feed'>) {
  return (restaurant: Restaurant, events: readonly DesktopEvent[] = Object.values(SOCKET_EVENTS.desktop)) => {
    for (const event of events) for (const payload of NONSENSE) feed.push(restaurant.id, event, payload);
  };
}
