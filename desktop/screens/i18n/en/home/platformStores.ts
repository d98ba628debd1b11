/*
 * English texts for asking whether platform stores should close or open along with the
 * restaurant's own channels, and for the outcome.
 */
import type { platformStores as turkish } from '../../tr/home/platformStores';

/**
 * Plural forms share a base key: a count of 1 takes closeN_one, 'Close 1 store', and 3 takes
 * closeN_other, 'Close 3 stores'.
 */
export const platformStores: typeof turkish = {
  closeTitle: 'Close the platform stores too?',
  closeBody:
    'Our channels (WhatsApp, order link) are closed. The chosen platforms stay closed until you open them.',
  openTitle: 'Open the platform stores too?',
  openBody: 'Our channels are open. The chosen platforms start taking orders too.',
  onlyOurs: 'Only our channels',
  closeN_one: 'Close {{count}} store',
  closeN_other: 'Close {{count}} stores',
  openN_one: 'Open {{count}} store',
  openN_other: 'Open {{count}} stores',
  closed_one: '{{count}} platform store closed',
  closed_other: '{{count}} platform stores closed',
  opened_one: '{{count}} platform store opened',
  opened_other: '{{count}} platform stores opened',
  failed: 'The platform refused: {{names}}',
};
