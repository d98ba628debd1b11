/*
 * Lets an owner run a winback campaign by hand and read how the campaigns did. A run picks the
 * audience, cuts it to what is left of the daily cap, then grants gifts and sends; the figures are
 * worked out afresh from the sent messages, their gifts and the restaurant's orders, so no totals
 * are stored.
 */
import { fromText } from '@shared/fields/query';
import { integer } from '@shared/fields/values';
import type { WinbackCampaign, WinbackCampaignStats } from '@shared/records/winback/winback-campaigns';
import { winbackSegmentOf } from '@shared/records/winback/winback-lists';
import * as z from 'zod';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import type { Restaurant } from '../core/restaurant';
import { grantGift } from '../customer-lists/gifts';
import { canCloudSend } from './approved-template';
import { whomToWrite } from './lapsed-customers';
import { sendTemplate, sentMessages, sentToday } from './sent-messages';

const MS_PER_DAY = 86_400_000;

const statsQuerySchema = z.object({ days: fromText(integer.min(1).max(365)).default(30) });

export function openCampaigns(core: Core) {
  const { app, enterAsOwner } = core;

  app.get('/whatsapp/winback/campaigns/stats', async (request): Promise<WinbackCampaignStats> => {
    const { restaurant } = enterAsOwner(request);
    const { days } = statsQuerySchema.parse(request.query);
    // ISO strings in UTC sort as their times do, so the text comparison with `at` below is enough.
    const from = new Date(Date.now() - days * MS_PER_DAY).toISOString();
    const rows = restaurant.settings.winbackCampaigns.map(({ id }) => {
      const sent = sentMessages(restaurant).filter(({ campaignId, at }) => campaignId === id && at >= from);
      const granted = sent.flatMap(({ gift }) => gift ?? []);
      // A gift counts as redeemed once it carries the id of an order.
      const redeemed = granted.filter(({ orderId }) => orderId !== null);
      // Going through the orders, not the gifts, counts an order's total once even if two gifts
      // name it.
      const orders = restaurant.orders.filter((order) =>
        redeemed.some(({ orderId }) => orderId === order.id),
      );
      return {
        campaignId: id,
        sent: sent.length,
        giftsGranted: granted.length,
        giftsRedeemed: redeemed.length,
        revenueKurus: orders.reduce((sum, { grandTotalKurus }) => sum + grandTotalKurus, 0),
      };
    });
    return { days, rows };
  });

  app.post<{ Params: { id: string } }>('/whatsapp/winback/campaigns/:id/run', async (request) => {
    const { restaurant } = enterAsOwner(request);
    const campaign = restaurant.settings.winbackCampaigns.find(({ id }) => id === request.params.id);
    if (!campaign) throw new CloudError(404, 'not_found');
    if (!canCloudSend(restaurant)) throw new CloudError(409, 'winback.cloud_not_ready');
    const audience = audienceOf(restaurant, campaign);
    if (audience.length === 0) throw new CloudError(409, 'winback.nothing_to_send');
    // With a cap of 50 and 20 already sent today by this campaign, 30 are left; an audience of 45
    // is then cut to its first 30, the biggest spenders.
    const left = campaign.dailyCap - sentToday(restaurant, campaign.id);
    if (left <= 0) throw new CloudError(409, 'winback.daily_cap_reached');
    const written = audience.slice(0, left);
    for (const row of written) {
      const { name, gift } = campaign;
      // The gift comes before the message, because the record of the sent message holds it for the
      // figures.
      const granted = gift.enabled ? grantGift(restaurant, row.customerId, name, gift) : null;
      sendTemplate(core, restaurant, row, campaign.id, granted);
    }
    return { sent: written.length };
  });
}

const audienceOf = (
  restaurant: Restaurant,
  { segment, minOrders, minSpentKurus, cooldownDays }: WinbackCampaign,
) =>
  whomToWrite(restaurant, {
    // Both minimums are inclusive: with minOrders 10, a customer with exactly 10 orders is meant.
    isMeant: ({ daysSince, orderCount, totalSpentKurus }) =>
      winbackSegmentOf(daysSince) === segment && orderCount >= minOrders && totalSpentKurus >= minSpentKurus,
    cooldownDays,
  });
