/*
 * Fills the practice restaurant with a winback past: old orders, campaigns, messages, opt-outs,
 * gifts and finished runs. The order of the steps matters, because the customers are sorted into
 * lapsed and returned by reading the orders, and the sent messages and gifts are made from the
 * campaigns. Choices go by position in a list, not by chance, so the same orders give the same
 * spread.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import { addIsoDays, istanbulBusinessDate, istanbulInstant } from '@shared/domain/time/istanbul';
import { newWinbackCampaign, type WinbackCampaign } from '@shared/records/winback/winback-campaigns';
import { PRACTICE_TEAM } from '../core/accounts';
import { isClosed } from '../core/order-record';
import type { Restaurant } from '../core/restaurant';
import { type Gift, gifts } from '../customer-lists/gifts';
import { dataId } from '../data/ids';
import { addContact } from './contact-book';
import { customersWhoOrdered } from './lapsed-customers';
import { runs } from './runs-book';
import { sentMessages } from './sent-messages';

const MS_PER_DAY = 86_400_000;
// Before every other order of the practice restaurant.
const LONG_AGO_DAYS = 260;
/**
 * How many old orders each regular gets, one entry per customer.
 */
const REGULARS = [46, 38, 31, 24, 22, 14, 12, 9, 7, 6, 5, 5];

const daysAgo = (days: number) => new Date(Date.now() - days * MS_PER_DAY);

// Some who stay away now came often, were written to since, or want no messages; others have come back.
export function setTheWinbackScene(restaurant: Restaurant) {
  // Comes before the rows are read, so that order counts and sums include the old orders.
  addOldOrders(restaurant);
  const campaigns = practiceCampaigns();
  restaurant.settings = { ...restaurant.settings, winbackCampaigns: campaigns };

  const rows = customersWhoOrdered(restaurant);
  const lapsed = rows.filter(({ daysSince }) => daysSince >= 30);
  // Of 24 lapsed customers, those at 1, 5, 9, 13, 17 and 21 were written to, the one at 1 three
  // days ago and the one at 5 fifteen days ago. Those at 5 and 17 opted out as well, the first by
  // their own hand and the second through staff.
  for (const [index, { customerId }] of lapsed.entries()) {
    if (index % 4 === 1)
      addContact(restaurant, customerId, 'WINBACK_MESSAGE', null, daysAgo((index * 3) % 25));
    if (index % 12 === 5)
      addContact(restaurant, customerId, 'OPT_OUT', index % 24 === 5 ? null : PRACTICE_TEAM[0]!.id);
  }
  const back = rows.filter(({ daysSince, orderCount }) => daysSince < 14 && orderCount > 1).slice(0, 18);
  for (const [index, { customerId }] of back.entries()) {
    // Written to 15 to 24 days ago, while their last order is under 14 days old, so the order
    // follows the message and they count as returned.
    const at = daysAgo(15 + (index % 10));
    addContact(restaurant, customerId, 'WINBACK_MESSAGE', null, at);
    const order = restaurant.orders.findLast((each) => each.customerId === customerId && isClosed(each));
    const campaign = campaigns[index % campaigns.length]!;
    // Where the campaign gives gifts, those at even positions have used theirs on the latest
    // closed order, which gives the campaign figures some revenue.
    const gift: Gift = {
      ...campaign.gift,
      customerId,
      name: campaign.name,
      expiresAt: new Date(at.getTime() + 7 * MS_PER_DAY).toISOString(),
      orderId: campaign.gift.enabled && index % 2 === 0 ? (order?.id ?? null) : null,
    };
    // The same gift object stands in both books, so a change to it shows in each.
    gifts(restaurant).push(gift);
    sentMessages(restaurant).push({ at: at.toISOString(), campaignId: campaign.id, gift });
  }
  addPastRuns(restaurant);
}

function addOldOrders({ orders }: Restaurant) {
  const lapsed = customersOf(orders);
  // Takes every third customer, at 0, 3, 6 and on to 33; a shorter list gives fewer regulars. The
  // copies lie five days apart: 46 of them reach from 260 to 485 days before the order they copy.
  const old = REGULARS.flatMap((count, index) => {
    const last = lapsed[index * 3];
    return last
      ? Array.from({ length: count }, (_, earlier) => movedBack(last, LONG_AGO_DAYS + earlier * 5))
      : [];
  });
  // Sorted and put in front, so the orders stay oldest first, as those who read the last one of a
  // customer need.
  orders.unshift(...old.sort((a, b) => a.createdAt.localeCompare(b.createdAt)));
}

// The first order that each customer of the oldest ones ever made.
const customersOf = (orders: readonly OrderDto[]) => {
  const first = new Map<string, OrderDto>();
  for (const order of orders.filter(isClosed)) {
    if (order.customerId && !first.has(order.customerId)) first.set(order.customerId, order);
  }
  return [...first.values()];
};

function movedBack(order: OrderDto, days: number): OrderDto {
  // A step that the order never reached stays null.
  const earlier = (at: string | null) => at && new Date(Date.parse(at) - days * MS_PER_DAY).toISOString();
  // The shift in days is part of the id, so several copies of one order do not clash.
  return {
    ...order,
    id: dataId(1, `old order ${order.id}`, days),
    orderDate: addIsoDays(order.orderDate, -days),
    createdAt: earlier(order.createdAt) as string,
    acceptedAt: earlier(order.acceptedAt),
    readyAt: earlier(order.readyAt),
    assignedAt: earlier(order.assignedAt),
    pickedUpAt: earlier(order.pickedUpAt),
    deliveredAt: earlier(order.deliveredAt),
    paidAt: earlier(order.paidAt),
    updatedAt: earlier(order.updatedAt),
  };
}

function practiceCampaigns(): WinbackCampaign[] {
  const campaign = (number: number, name: string, changes: Partial<WinbackCampaign>): WinbackCampaign => ({
    ...newWinbackCampaign(dataId(1, 'campaign', number), name),
    ...changes,
  });
  // Made just for its default gift. The changes replace `gift` as a whole, so each campaign that
  // alters it must spread these defaults first.
  const { gift } = newWinbackCampaign('');
  return [
    campaign(1, 'Hafta içi özlem', { enabled: true, weekdays: [1, 3], gift: { ...gift, enabled: true } }),
    campaign(2, 'Sadık müşteriler', {
      enabled: true,
      segment: 'lost',
      minOrders: 10,
      weekdays: [5],
      sendHour: 17,
      message: 'Merhaba {ad}, en sevdiğiniz masanız sizi bekliyor: {link}',
    }),
    campaign(3, 'Uyandırma', {
      segment: 'dormant',
      sendHour: 12,
      gift: { ...gift, enabled: true, kind: 'freeDelivery', validDays: 5 },
      message: 'Merhaba {ad}, uzun zaman oldu! {hediye} {link}',
    }),
  ];
}

function addPastRuns(restaurant: Restaurant) {
  const counts = [
    { sent: 38, failed: 0, skipped: 2 },
    { sent: 21, failed: 3, skipped: 1 },
    { sent: 15, failed: 0, skipped: 0 },
    { sent: 40, failed: 0, skipped: 4 },
  ];
  // The first entry becomes yesterday's run and each next one a day older, so pushing them in turn
  // keeps the newest first.
  for (const [index, { sent, failed, skipped }] of counts.entries()) {
    const isManual = index === 1;
    const day = addIsoDays(istanbulBusinessDate(Date.now()), -index - 1);
    // The time is in minutes of the day: 16:42 for the manual run, 11:00 for the automatic ones.
    const at = istanbulInstant(day, isManual ? 16 * 60 + 42 : 11 * 60).toISOString();
    runs(restaurant).push({
      id: dataId(1, 'winback run', index + 1),
      trigger: isManual ? 'MANUAL' : 'AUTO',
      startedAt: at,
      finishedAt: at,
      eligible: sent + failed + skipped,
      sent,
      failed,
      skipped,
      staffId: null,
      waiting: [],
    });
  }
}
