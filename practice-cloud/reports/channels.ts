import { ORDER_CHANNEL_LABELS_TR } from '@shared/domain/vocabulary/labels-tr';
import { channelGroupOf, type Report, totalsBy } from './report';

export const channelReport: Report = {
  file({ orders, query }) {
    const scope = query.scope?.toUpperCase();
    const inScope = orders.filter(({ channel }) => !scope || channelGroupOf(channel) === scope);
    return totalsBy('Kanal', ({ channel }) => ORDER_CHANNEL_LABELS_TR[channel])({ orders: inScope });
  },
};
