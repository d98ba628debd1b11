/*
 * Serves a practice restaurant's unmapped platform items and the failed event that one of them
 * caused. Both lists start from fixed samples, and the handlers edit them in place, so they rely
 * on perRestaurant handing back the same array for a restaurant. Saving a mapping takes an entry
 * out of the unmapped list. A retry then looks at that list and drops the event once nothing in
 * its payload is still listed, so the mapping has to come first.
 */
import type { IntegrationEventDto } from '@shared/records/integrations/integration-events';
import {
  modifierMappingInputSchema,
  productMappingInputSchema,
  type UnmappedItemDto,
} from '@shared/records/integrations/item-mappings';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import { dataId } from '../data/ids';

const HOUR_MS = 3_600_000;
/**
 * Counted back from the moment of the call, so the samples look recent whenever they are built.
 */
const ago = (hours: number) => new Date(Date.now() - hours * HOUR_MS).toISOString();

// Two dishes of the first storefront that the menu doesn't know, and the order that one of them held up.
function practiceUnmapped({ practice, platformAccounts }: Restaurant): UnmappedItemDto[] {
  const [account] = platformAccounts;
  // Without a practice number or a platform account there is nothing to attach the samples to, so
  // the list is empty.
  if (!practice || !account) return [];
  const store = { platform: account.platform, platformAccountId: account.id, brand: account.label };
  return [
    {
      ...store,
      kind: 'product',
      externalId: '88120',
      externalName: 'Karışık Izgara (2 Kişilik)',
      count: 4,
      lastSeenAt: ago(1),
    },
    {
      ...store,
      kind: 'modifier',
      externalId: '7713',
      externalName: 'Közlenmiş biber',
      count: 2,
      lastSeenAt: ago(5),
    },
    {
      ...store,
      kind: 'product',
      externalId: null,
      externalName: 'Sürpriz menü',
      count: 1,
      lastSeenAt: ago(30),
    },
  ];
}

function practiceEvents({ practice, platformAccounts }: Restaurant): IntegrationEventDto[] {
  const [account] = platformAccounts;
  if (!practice || !account) return [];
  // The raw order names product 88120, the same external id as the first unmapped item. That
  // shared id is what ties the event to its mapping.
  return [
    {
      id: dataId(practice, 'platformEvent', 1),
      platform: account.platform,
      platformAccountId: account.id,
      brand: account.label,
      type: 'order.created',
      receivedAt: ago(1),
      processedAt: null,
      failedAt: ago(1),
      error: 'Ürün eşleşmedi: 88120',
      orderId: null,
      raw: { orderNumber: '10244871', lines: [{ productId: '88120', quantity: 1 }] },
    },
  ];
}

export function openPlatformEvents({ app, enter }: Core) {
  const unmappedOf = perRestaurant(practiceUnmapped);
  const eventsOf = perRestaurant(practiceEvents);

  // Ends an item's time on the unmapped list. The id is compared as a string, so the sample whose
  // externalId is null stays listed.
  function map(restaurant: Restaurant, accountId: string, externalId: string) {
    const items = unmappedOf(restaurant);
    const index = items.findIndex(
      (item) => item.platformAccountId === accountId && item.externalId === externalId,
    );
    // findIndex gives -1 for an item that isn't listed, and splice(-1, 1) would take out the last
    // entry instead.
    if (index >= 0) items.splice(index, 1);
  }

  app.get('/integrations/unmapped', async (request) => unmappedOf(enter(request).restaurant));
  app.get('/integrations/events', async (request) => eventsOf(enter(request).restaurant));

  app.put('/integrations/mappings/product', async (request) => {
    const { restaurant } = enter(request);
    const mapping = productMappingInputSchema.parse(request.body);
    const products = restaurant.categories.flatMap((category) => category.products);
    // The product must be on this restaurant's own menu. The check comes before map, so a refused
    // mapping leaves the list as it was.
    if (!products.some(({ id }) => id === mapping.productId)) {
      throw new CloudError(422, 'integrations.invalid_mapping');
    }
    map(restaurant, mapping.platformAccountId, mapping.externalProductId);
    return mapping;
  });

  app.put('/integrations/mappings/modifier', async (request) => {
    const { restaurant } = enter(request);
    const mapping = modifierMappingInputSchema.parse(request.body);
    map(restaurant, mapping.platformAccountId, mapping.externalModifierId);
    return mapping;
  });

  // It works once the dishes in it are known.
  app.post<{ Params: { id: string } }>('/integrations/events/:id/retry', async (request, reply) => {
    const { restaurant } = enter(request);
    const events = eventsOf(restaurant);
    const event = events.find(({ id }) => id === request.params.id);
    if (!event) throw new CloudError(404, 'integrations.event_not_found');
    // The payload is searched as text, so an id counts wherever it stands in it. While 88120 is
    // unmapped the event stays; once it is mapped, the remaining 7713 doesn't occur in the text
    // and the event can go. Items without an external id are skipped.
    const known = JSON.stringify(event.raw);
    const isMapped = !unmappedOf(restaurant).some(
      ({ externalId }) => externalId && known.includes(externalId),
    );
    if (isMapped) events.splice(events.indexOf(event), 1);
    // The answer is 204 whether or not the event went through; the events list shows which it was.
    return reply.code(204).send();
  });
}
