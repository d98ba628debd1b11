/*
 * Keeps each restaurant's WhatsApp account and lets its owner connect a real one by hand, go back
 * to the simulated one or remove it. Every change goes through change, which replaces the stored
 * account as a whole and announces it on the feed. Reading is open to whoever may enter the
 * restaurant, while the changing routes ask for the owner.
 */
import {
  type WhatsAppAccountDto,
  type WhatsAppSummaryDto,
  whatsAppManualConnectInputSchema,
} from '@shared/records/whatsapp/account';
import { CloudError } from '../core/cloud-error';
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

/**
 * Spread from the practice account so that all other fields are filled in; what would show a
 * connection is cleared.
 */
const NO_ACCOUNT: WhatsAppAccountDto = {
  ...practiceAccount(),
  exists: false,
  status: null,
  mode: null,
  displayPhoneNumber: null,
  verifiedName: null,
  onboardedAt: null,
};

export function openWhatsAppAccount({ app, feed, enter, enterAsOwner }: Core) {
  function change(restaurant: Restaurant, account: WhatsAppAccountDto): WhatsAppAccountDto {
    whatsApp(restaurant).account = account;
    // The feed gets a copy without the verify token, while the stored account and the reply to the
    // caller keep it.
    feed.push(restaurant.id, 'whatsapp.account', { ...account, verifyToken: null });
    return account;
  }

  app.get('/whatsapp/account', async (request) => whatsApp(enter(request).restaurant).account);

  app.get('/whatsapp/summary', async (request): Promise<WhatsAppSummaryDto> => {
    const { restaurant } = enter(request);
    const { status, mode } = whatsApp(restaurant).account;
    return { totalUnread: totalUnread(restaurant), accountStatus: status, mode };
  });

  // A token that begins with "kotu" is one that Meta doesn't know.
  app.post('/whatsapp/account/manual', async (request) => {
    const { restaurant } = enterAsOwner(request);
    // The access token and the app secret are taken out here so that they don't end up in the
    // account, which just notes that they exist.
    const { accessToken, appSecret, verifyToken, ...ids } = whatsAppManualConnectInputSchema.parse(
      request.body,
    );
    if (accessToken.startsWith('kotu')) {
      throw new CloudError(422, 'whatsapp.token_invalid', {
        graphCode: 190,
        graphTitle: 'Invalid OAuth token',
      });
    }
    const { account } = whatsApp(restaurant);
    // Order matters in this object: the practice values come first, then the ids from the form,
    // then the fields that make it a manual connection. Starting from the practice account also
    // renews the onboarding time.
    return change(restaurant, {
      ...practiceAccount(),
      ...ids,
      mode: 'MANUAL',
      hasToken: true,
      hasAppSecret: appSecret !== undefined || account.hasAppSecret,
      verifyToken: verifyToken ?? account.verifyToken,
      webhookUrl: 'https://bulut.example/webhooks/whatsapp',
      webhookConfigured: true,
    });
  });

  app.post('/whatsapp/account/simulated', async (request) => {
    const { restaurant } = enterAsOwner(request);
    const { exists, status, mode } = whatsApp(restaurant).account;
    // A connected real account isn't replaced by the simulated one; it has to be removed first.
    // One that exists but isn't connected may be replaced.
    if (exists && status === 'CONNECTED' && mode !== 'SIMULATED') {
      throw new CloudError(409, 'whatsapp.real_account_connected');
    }
    return change(restaurant, practiceAccount());
  });

  // Removing stores an account that says it doesn't exist, so later reads still get a full object.
  app.delete('/whatsapp/account', async (request) => change(enterAsOwner(request).restaurant, NO_ACCOUNT));

  return {
    changeAccount: (restaurant: Restaurant, changes: Partial<WhatsAppAccountDto>) =>
      change(restaurant, { ...whatsApp(restaurant).account, ...changes }),
  };
}
