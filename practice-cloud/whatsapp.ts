/*
 * Holds a simulated WhatsApp account, the assistant's settings and an unread count for each
 * restaurant, and answers three read requests from them. Nothing is changed over HTTP here: the
 * returned functions do that from code. An account change is pushed to the feed, while a new
 * unread count is seen at the next summary.
 */
import type { WhatsAppAccountDto, WhatsAppSummaryDto } from '@shared/records/whatsapp/account';
import type { WhatsAppSettingsDto } from '@shared/records/whatsapp/assistant';
import { WHATSAPP_MESSAGE_TEMPLATES } from '@shared/records/whatsapp/bot-texts';
import type { CloudServer } from './cloud-server';
import type { Restaurant } from './data/restaurant';
import { perRestaurant, type Restaurants } from './restaurants';

/**
 * A function and not a constant, so that each restaurant gets an object of its own with a fresh
 * onboarding time.
 */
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

/**
 * Each template starts with its default wording as its text. The templates are copied, so editing
 * a text for one restaurant leaves the shared list as it was.
 */
const firstSettings = (): WhatsAppSettingsDto => ({
  botEnabled: true,
  greetFirstMessage: true,
  keywords: ['menü', 'sipariş'],
  menuMessageBody: null,
  botPauseMinutes: 30,
  cannedReplies: [],
  messageTemplates: WHATSAPP_MESSAGE_TEMPLATES.map((template) => ({ ...template, text: template.default })),
  ai: { enabled: false, provider: null, model: null, instructions: null, hasApiKey: false },
});

export function openWhatsApp({ app, feed }: CloudServer, { enter }: Restaurants) {
  // The three values live in one state object, so a handler reads what the setters below last
  // wrote.
  const states = perRestaurant(() => ({ account: practiceAccount(), settings: firstSettings(), unread: 0 }));

  app.get('/whatsapp/account', async (request) => states(enter(request).restaurant).account);
  app.get('/whatsapp/settings', async (request) => states(enter(request).restaurant).settings);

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
      // The changes are laid over the present account in a new object; fields that aren't named
      // keep their values.
      state.account = { ...state.account, ...changes };
      feed.push(restaurant.id, 'whatsapp.account', state.account);
    },
  };
}
