/*
 * Keeps the order message templates of each restaurant and plays their approval. An owner's
 * request moves the unsent ones to PENDING, and a timer later approves them and pushes the
 * WhatsApp account to the feed. Both routes answer through stateOf, which joins the stored rows
 * with the connection.
 */
import {
  ORDER_MESSAGE_KINDS,
  ORDER_MESSAGE_TEMPLATE_NAMES,
  type OrderMessageKind,
  type OrderMessageTemplateDto,
  type OrderMessageTemplatesDto,
} from '@shared/records/whatsapp/order-messages';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import { whatsApp } from './account';

const REVIEW_MS = 5000;

const firstTemplate = (kind: OrderMessageKind): OrderMessageTemplateDto => ({
  kind,
  name: ORDER_MESSAGE_TEMPLATE_NAMES[kind],
  status: kind === 'RECEIVED' || kind === 'READY' ? null : 'APPROVED',
  rejectedReason: null,
});

const templatesOf = perRestaurant(() => ORDER_MESSAGE_KINDS.map(firstTemplate));

export function openTemplates({ app, feed, enter, enterAsOwner }: Core) {
  function stateOf(restaurant: Restaurant): OrderMessageTemplatesDto {
    const { exists, status } = whatsApp(restaurant).account;
    const connected = exists && status === 'CONNECTED';
    // The status is blanked on a copy, so the stored one is still there once the account is
    // connected again.
    const templates = templatesOf(restaurant).map((row) => (connected ? row : { ...row, status: null }));
    return { connected, templates };
  }

  app.get('/whatsapp/order-messages/templates', async (request) => stateOf(enter(request).restaurant));

  // Meta looks at them for a while.
  app.post('/whatsapp/order-messages/templates', async (request) => {
    const { restaurant } = enterAsOwner(request);
    // These same row objects are approved by the timer. A second request during the wait finds
    // them PENDING and does not take them again.
    const sent = templatesOf(restaurant).filter(({ status }) => status === null);
    for (const template of sent) template.status = 'PENDING';
    setTimeout(() => {
      for (const template of sent) template.status = 'APPROVED';
      feed.push(restaurant.id, 'whatsapp.account', whatsApp(restaurant).account);
    }, REVIEW_MS).unref();
    return stateOf(restaurant);
  });
}
