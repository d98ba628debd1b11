/*
 * Manages a restaurant's accounts with the delivery platforms, reports their health and lets other
 * code send an alert about them. The accounts live in the restaurant's `platformAccounts` array,
 * which is changed in place, so the routes see the same list. Adding, changing and removing go
 * through `enterAsOwner`, the other routes through `enter`. Credentials are not kept on the
 * account; only the fact that they were given is.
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
  platformAccountInputSchema,
  platformAccountPatchSchema,
} from '@shared/records/integrations/platform-accounts';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import type { Restaurant } from '../core/restaurant';

const NO_TROUBLE = { unprocessedEvents: 0, failedEvents: 0, pendingPushJobs: 0, deadPushJobs: 0 };

/**
 * Naming `externalRestaurantId` takes it out of the rest, so it does not appear in the health
 * answer. The id moves to `accountId`.
 */
const healthOf = ({ id, externalRestaurantId: _, ...account }: PlatformAccountDto): AccountHealth => ({
  ...account,
  ...NO_TROUBLE,
  accountId: id,
  configured: true,
});

/**
 * Stands in for a platform without an account, so that the health answer still has an entry for
 * it.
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

/**
 * Returns the stored object and not a copy. The routes rely on that: one changes the account
 * through it, the other looks up its position by identity.
 */
export function findAccount({ platformAccounts }: Restaurant, id: string): PlatformAccountDto {
  const account = platformAccounts.find((each) => each.id === id);
  if (!account) throw new CloudError(404, 'integrations.account_not_found');
  return account;
}

type Storefront = Pick<PlatformAccountDto, 'platform' | 'externalRestaurantId'> & { id?: string };

/**
 * A platform's restaurant id may belong to one account only, though another platform may use the
 * same id. An account is not compared with itself; a new one has no id yet and is compared with
 * them all.
 */
function refuseTaken(
  accounts: readonly PlatformAccountDto[],
  { id, platform, externalRestaurantId }: Storefront,
) {
  const isTaken = accounts.some(
    (other) =>
      other.id !== id && other.platform === platform && other.externalRestaurantId === externalRestaurantId,
  );
  if (isTaken) throw new CloudError(409, 'integrations.external_restaurant_id_taken');
}

export function openPlatformAccounts({ app, feed, enter, enterAsOwner }: Core) {
  type ById = { Params: { id: string } };

  app.get('/integrations/health', async (request): Promise<IntegrationHealthDto> => {
    const { platformAccounts } = enter(request).restaurant;
    const accounts = PLATFORMS.flatMap((platform) => {
      const connected = platformAccounts.filter((account) => account.platform === platform);
      return connected.length > 0 ? connected.map(healthOf) : [notConnected(platform)];
    });
    return { accounts };
  });

  app.get('/integrations/accounts', async (request) => enter(request).restaurant.platformAccounts);

  app.post('/integrations/accounts', async (request) => {
    const { platformAccounts } = enterAsOwner(request).restaurant;
    // Split off before the rest is spread, so the credentials reach neither the stored account nor
    // the answer.
    const { credentials, ...input } = platformAccountInputSchema.parse(request.body);
    refuseTaken(platformAccounts, input);
    const account: PlatformAccountDto = {
      ...input,
      id: newId(),
      hasCredentials: credentials !== undefined,
      lastSyncAt: null,
      lastErrorAt: null,
      lastError: null,
    };
    platformAccounts.push(account);
    return account;
  });

  app.delete<ById>('/integrations/accounts/:id', async (request, reply) => {
    const { restaurant } = enterAsOwner(request);
    const { platformAccounts } = restaurant;
    // `findAccount` throws for an unknown id before `splice` runs. That matters because an index
    // of −1 would remove the last account.
    platformAccounts.splice(platformAccounts.indexOf(findAccount(restaurant, request.params.id)), 1);
    return reply.code(204).send();
  });

  app.patch<ById>('/integrations/accounts/:id', async (request) => {
    const { restaurant } = enterAsOwner(request);
    const account = findAccount(restaurant, request.params.id);
    const { credentials, ...patch } = platformAccountPatchSchema.parse(request.body);
    // The merged account is checked because a patch may bring only the platform's restaurant id or
    // neither key. This has to happen before the assignment, or a refused patch would already be
    // stored.
    refuseTaken(restaurant.platformAccounts, { ...account, ...patch });
    // Without new credentials the last argument is undefined, which `Object.assign` skips, so the
    // flag keeps its value.
    return Object.assign(account, patch, credentials && { hasCredentials: true });
  });

  app.post('/integrations/trendyol/reconcile', async (request) => {
    const { orders } = enter(request).restaurant;
    // Neither paid nor cancelled counts as open. The orders are only counted here, not changed.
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
      // The caller's alert is spread last, so it can bring its own id, message key or time instead
      // of the ones made here.
      feed.push(restaurant.id, 'integration.alert', { id: newId(), messageKey, at, ...alert });
    },
  };
}
