/*
 * Answers for a restaurant's accounts on the delivery platforms: their health, their settings and
 * whether their stores are open. Accounts live on the restaurant and are patched in place, while
 * closed stores are remembered in a set beside them. Reading needs enter; changing an account or a
 * store needs enterAsOwner. The returned alert lets other code push an integration alert to the
 * restaurant's feed.
 */
import { newId } from '@shared/domain/ids/new-id';
import { PLATFORMS } from '@shared/domain/vocabulary/enumerations';
import type {
  AccountHealth,
  IntegrationAlert,
  IntegrationHealthDto,
} from '@shared/records/integrations/integration-events';
import {
  type PlatformAccountDto,
  platformAccountPatchSchema,
} from '@shared/records/integrations/platform-accounts';
import {
  platformStoreCloseInputSchema,
  supportsStoreControl,
} from '@shared/records/integrations/store-controls';
import type { PlatformStoreInfo } from '@shared/records/integrations/store-details';
import { CloudError } from './cloud-error';
import type { CloudServer } from './cloud-server';
import type { Restaurant } from './data/restaurant';
import { perRestaurant, type Restaurants } from './restaurants';

const NO_TROUBLE = { unprocessedEvents: 0, failedEvents: 0, pendingPushJobs: 0, deadPushJobs: 0 };

/**
 * Takes externalRestaurantId out and renames id to accountId; the rest of the account passes
 * through as it is.
 */
const healthOf = ({ id, externalRestaurantId: _, ...account }: PlatformAccountDto): AccountHealth => ({
  ...account,
  ...NO_TROUBLE,
  accountId: id,
  configured: true,
});

/**
 * Stands in for a platform without an account, so that the health list still has a row for it.
 */
const notConnected = (platform: AccountHealth['platform']): AccountHealth => ({
  ...NO_TROUBLE,
  accountId: null,
  platform,
  label: '',
  configured: false,
  active: false,
  autoAccept: false,
  hasCredentials: false,
  lastSyncAt: null,
  lastErrorAt: null,
  lastError: null,
});

export function openIntegrations({ app, feed }: CloudServer, { enter, enterAsOwner }: Restaurants) {
  type ById = { Params: { id: string } };
  // Holds the account objects themselves, not their ids. This works because accounts are patched
  // in place; replacing one by a copy would make its closed store look open again.
  const closedStores = perRestaurant(() => new Set<PlatformAccountDto>());

  function find({ platformAccounts }: Restaurant, id: string): PlatformAccountDto {
    const account = platformAccounts.find((each) => each.id === id);
    if (!account) throw new CloudError(404, 'integrations.account_not_found');
    return account;
  }

  // Two refusals in order: 404 for an unknown account, then 409 for a platform whose store can't
  // be controlled from here.
  function findStore(restaurant: Restaurant, id: string): PlatformAccountDto {
    const account = find(restaurant, id);
    if (!supportsStoreControl(account.platform))
      throw new CloudError(409, 'integrations.unsupported_platform');
    return account;
  }

  function storeInfo(restaurant: Restaurant, account: PlatformAccountDto): PlatformStoreInfo {
    return {
      name: account.label,
      open: !closedStores(restaurant).has(account),
      prepMinutes: 20,
      courierAvailable: account.platform === 'GETIR' ? true : null,
      rating: 4.6,
      deliveryType: 'STORE',
    };
  }

  app.get('/integrations/health', async (request): Promise<IntegrationHealthDto> => {
    const { platformAccounts } = enter(request).restaurant;
    // Follows the order of PLATFORMS and gives one row per account, so a platform with two
    // accounts has two rows and one with none has a single placeholder.
    const accounts = PLATFORMS.flatMap((platform) => {
      const connected = platformAccounts.filter((account) => account.platform === platform);
      return connected.length > 0 ? connected.map(healthOf) : [notConnected(platform)];
    });
    return { accounts };
  });

  app.get('/integrations/accounts', async (request) => enter(request).restaurant.platformAccounts);

  app.patch<ById>('/integrations/accounts/:id', async (request) => {
    const account = find(enterAsOwner(request).restaurant, request.params.id);
    const { credentials, ...patch } = platformAccountPatchSchema.parse(request.body);
    // The credentials themselves are not kept on the account, only the fact that there are some.
    // Without them the last argument is undefined, which Object.assign skips.
    return Object.assign(account, patch, credentials && { hasCredentials: true });
  });

  app.get<ById>('/integrations/accounts/:id/store/info', async (request) => {
    const { restaurant } = enter(request);
    return storeInfo(restaurant, findStore(restaurant, request.params.id));
  });

  app.post<ById>('/integrations/accounts/:id/store/open', async (request) => {
    const { restaurant } = enterAsOwner(request);
    const account = findStore(restaurant, request.params.id);
    // Opening a store that is already open changes nothing and still answers with its info;
    // closing twice is just as harmless, since a set holds an account once.
    closedStores(restaurant).delete(account);
    return storeInfo(restaurant, account);
  });

  app.post<ById>('/integrations/accounts/:id/store/close', async (request) => {
    const { restaurant } = enterAsOwner(request);
    const account = findStore(restaurant, request.params.id);
    // Parsed only so that a bad body throws before the store closes; what it says is not used
    // further.
    platformStoreCloseInputSchema.parse(request.body);
    closedStores(restaurant).add(account);
    return storeInfo(restaurant, account);
  });

  app.post('/integrations/trendyol/reconcile', async (request) => {
    const { orders } = enter(request).restaurant;
    // Open here means neither paid nor cancelled, whatever the order's status is.
    const open = orders.filter(
      ({ channel, paidAt, cancelledAt }) => channel === 'TRENDYOL' && !paidAt && !cancelledAt,
    );
    return { checked: open.length, failed: 0 };
  });

  return {
    // Something went wrong between the cloud and a platform.
    alert(
      restaurant: Restaurant,
      alert: Pick<IntegrationAlert, 'platform' | 'kind'> & Partial<IntegrationAlert>,
    ) {
      const at = new Date().toISOString();
      const messageKey = `integrations.alert.${alert.kind}`;
      // The alert is spread last, so a caller may bring its own id, messageKey or time in place of
      // the ones made here.
      feed.push(restaurant.id, 'integration.alert', { id: newId(), messageKey, at, ...alert });
    },
  };
}
