import type { PlatformAccountDto } from '@shared/records/integrations/platform-accounts';
import {
  platformStoreCloseInputSchema,
  supportsStoreControl,
} from '@shared/records/integrations/store-controls';
import type { PlatformStoreInfo } from '@shared/records/integrations/store-details';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import { findAccount } from './accounts';

export function openPlatformStores({ app, enter, enterAsOwner }: Core) {
  type ById = { Params: { id: string } };
  const closedStores = perRestaurant(() => new Set<PlatformAccountDto>());

  function findStore(restaurant: Restaurant, id: string): PlatformAccountDto {
    const account = findAccount(restaurant, id);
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

  app.get<ById>('/integrations/accounts/:id/store/info', async (request) => {
    const { restaurant } = enter(request);
    return storeInfo(restaurant, findStore(restaurant, request.params.id));
  });

  app.post<ById>('/integrations/accounts/:id/store/open', async (request) => {
    const { restaurant } = enterAsOwner(request);
    const account = findStore(restaurant, request.params.id);
    closedStores(restaurant).delete(account);
    return storeInfo(restaurant, account);
  });

  app.post<ById>('/integrations/accounts/:id/store/close', async (request) => {
    const { restaurant } = enterAsOwner(request);
    const account = findStore(restaurant, request.params.id);
    platformStoreCloseInputSchema.parse(request.body);
    closedStores(restaurant).add(account);
    return storeInfo(restaurant, account);
  });
}
