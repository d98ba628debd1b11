/*
 * Takes requests for printed papers and lets the tills of a restaurant share them out. ask stores
 * a request and announces it on the feed; a station then claims it by id and later reports the
 * outcome. All three steps work on the same stored object, so whoever called ask can watch the
 * claim and the outcome on what it got back.
 */
import { newId } from '@shared/domain/ids/new-id';
import type { OrderDto } from '@shared/domain/orders/order';
import {
  type PrintAckInput,
  type PrintDoc,
  type PrintRequestedPush,
  printAckInputSchema,
  printClaimInputSchema,
} from '@shared/records/printing/print-requests';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';

/**
 * Adds to the pushed fields what is learned later: the station after a claim, the outcome after an
 * acknowledgement. Both are null until then.
 */
type PrintRequest = PrintRequestedPush & { stationId: string | null; outcome: PrintAckInput | null };
type Papers = { docs?: PrintDoc[]; roundId?: string };

export function openPrintRequests({ app, feed, enter }: Core) {
  type ById = { Params: { id: string } };
  const requests = perRestaurant(() => [] as PrintRequest[]);

  // Searches only the list of this restaurant, so an id that belongs to another one is answered
  // with 404.
  function find(restaurant: Restaurant, id: string): PrintRequest {
    const found = requests(restaurant).find(({ requestId }) => requestId === id);
    if (!found) throw new CloudError(404, 'print_requests.not_found');
    return found;
  }

  // The first till gets it.
  app.post<ById>('/print-requests/:id/claim', async (request, reply) => {
    const asked = find(enter(request).restaurant, request.params.id);
    const { stationId } = printClaimInputSchema.parse(request.body);
    // The station that holds the request may claim it again and gets OK once more, so repeating a
    // claim does no harm. Another station gets 409.
    if (asked.stationId !== null && asked.stationId !== stationId) {
      throw new CloudError(409, 'print_requests.taken');
    }
    asked.stationId = stationId;
    return reply.type('text/html').send('OK');
  });

  app.post<ById>('/print-requests/:id/ack', async (request, reply) => {
    const asked = find(enter(request).restaurant, request.params.id);
    // A later report replaces the earlier one.
    asked.outcome = printAckInputSchema.parse(request.body);
    return reply.code(204).send();
  });

  return {
    // A waiter's phone asks for paper.
    ask(
      restaurant: Restaurant,
      { id }: OrderDto,
      { docs = ['receipt'], roundId }: Papers = {},
    ): PrintRequest {
      // Built apart from the stored request, so that stationId and outcome stay out of the event.
      // The roundId key is missing altogether when no round was given.
      const push: PrintRequestedPush = {
        requestId: newId(),
        orderId: id,
        docs,
        ...(roundId && { roundId }),
        requestedByName: 'Ece Aydın',
      };
      const asked = { ...push, stationId: null, outcome: null };
      requests(restaurant).push(asked);
      // Stored first and announced second, so a till that claims at once finds the request.
      feed.push(restaurant.id, 'print.requested', push);
      return asked;
    },
  };
}
