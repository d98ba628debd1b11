import type { WhatsAppAccountDto, WhatsAppSummaryDto } from '@shared/records/whatsapp/account';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';

const practiceAccount = (): WhatsAppAccountDto => ({
  exists: true,
  status: 'CONNECTED',
  mode: 'SIMULATED',
  statusReason: null,
  phoneNumberId: null,
  wabaId: null,
  displayPhoneNumber: '902164501234',
  verifiedName: 'Çınar Kebap',
  isOnBizApp: false,
  hasToken: false,
  onboardedAt: new Date().toISOString(),
  lastWebhookAt: null,
  devToolsEnabled: true,
  webhookUrl: null,
  webhookConfigured: false,
  hasAppSecret: false,
  verifyToken: null,
});

export function openWhatsAppAccount({ app, feed, enter }: Core) {
  const states = perRestaurant(() => ({ account: practiceAccount(), unread: 0 }));

  app.get('/whatsapp/account', async (request) => states(enter(request).restaurant).account);

  app.get('/whatsapp/summary', async (request): Promise<WhatsAppSummaryDto> => {
    const { account, unread } = states(enter(request).restaurant);
    return { totalUnread: unread, accountStatus: account.status, mode: account.mode };
  });

  return {
    setUnread(restaurant: Restaurant, unread: number) {
      states(restaurant).unread = unread;
    },
    changeAccount(restaurant: Restaurant, changes: Partial<WhatsAppAccountDto>) {
      const state = states(restaurant);
      state.account = { ...state.account, ...changes };
      feed.push(restaurant.id, 'whatsapp.account', state.account);
    },
  };
}
