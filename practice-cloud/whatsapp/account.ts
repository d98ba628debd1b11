import type { WhatsAppAccountDto, WhatsAppSummaryDto } from '@shared/records/whatsapp/account';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import { totalUnread } from './chats';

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

export const whatsApp = perRestaurant(() => ({ account: practiceAccount() }));

export function openWhatsAppAccount({ app, feed, enter }: Core) {
  app.get('/whatsapp/account', async (request) => whatsApp(enter(request).restaurant).account);

  app.get('/whatsapp/summary', async (request): Promise<WhatsAppSummaryDto> => {
    const { restaurant } = enter(request);
    const { status, mode } = whatsApp(restaurant).account;
    return { totalUnread: totalUnread(restaurant), accountStatus: status, mode };
  });

  return {
    changeAccount(restaurant: Restaurant, changes: Partial<WhatsAppAccountDto>) {
      const state = whatsApp(restaurant);
      state.account = { ...state.account, ...changes };
      feed.push(restaurant.id, 'whatsapp.account', state.account);
    },
  };
}
