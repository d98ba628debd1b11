/*
 * Answers POST /order-links by validating the body and adding a link to the restaurant's list.
 */
import {
  type OrderLinkCreatedDto,
  orderLinkCreateInputSchema,
} from '@shared/records/online-ordering/order-links';
import type { Core } from '../core/core';
import { newOrderLink } from './order-link-book';

export function openOrderLinks({ app, enter }: Core) {
  app.post('/order-links', async (request): Promise<OrderLinkCreatedDto> => {
    const { restaurant } = enter(request);
    const { phone, sendViaWhatsApp } = orderLinkCreateInputSchema.parse(request.body);
    const { linkId, url, expiresAt } = newOrderLink(restaurant, phone);
    // The code is not a field of its own in the reply, but it is the last part of url.
    return { linkId, url, expiresAt, sent: sendViaWhatsApp };
  });
}
