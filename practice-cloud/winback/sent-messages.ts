/*
 * Sends a winback message and keeps the record that the daily caps and campaign figures are
 * counted from. One sending leaves three traces: the chat message, a contact that starts the
 * customer's cooldown, and the entry here.
 */
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import type { WinbackRow } from '@shared/records/winback/winback-lists';
import {
  renderWinbackTemplateBody,
  winbackTemplateBodyParams,
} from '@shared/records/winback/winback-template';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import type { Gift } from '../customer-lists/gifts';
import { addMessage } from '../whatsapp/chats';
import { addContact } from './contact-book';

type SentMessage = { at: string; campaignId: string | null; gift: Gift | null };

// What the cloud itself has sent, and what Meta takes money for.
export const sentMessages = perRestaurant((): SentMessage[] => []);

/**
 * Counts by Istanbul business date, not the last 24 hours. Without a campaign it counts all
 * messages, so those of campaigns also use up the cap of the runs.
 */
export function sentToday(restaurant: Restaurant, campaignId?: string): number {
  const today = istanbulBusinessDate(Date.now());
  return sentMessages(restaurant).filter(
    (message) =>
      istanbulBusinessDate(new Date(message.at)) === today &&
      (campaignId === undefined || message.campaignId === campaignId),
  ).length;
}

export function sendTemplate(
  core: Pick<Core, 'feed'>,
  restaurant: Restaurant,
  { customerId, name, phone }: WinbackRow,
  campaignId: string | null = null,
  gift: Gift | null = null,
) {
  const text = renderWinbackTemplateBody(winbackTemplateBodyParams(name, restaurant.profile.name));
  addMessage(core, restaurant, phone, { origin: 'BOT', text, status: 'SENT' });
  // The contact's time is reused, so both books give the same moment for one message.
  const { createdAt } = addContact(restaurant, customerId, 'WINBACK_MESSAGE', null);
  sentMessages(restaurant).push({ at: createdAt, campaignId, gift });
}
