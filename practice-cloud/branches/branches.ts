import type { BranchList } from '@shared/domain/branches/branches';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { priceLock } from './price-lock';

export function openBranches({ app, sessions, accounts, restaurantOf }: Core) {
  app.get('/branches', async (request): Promise<BranchList> => {
    const session = sessions.of(request);
    const { role, restaurantIds } = accounts.accountOf(session.userId);
    if (role !== 'OWNER') throw new CloudError(403, 'branches.owner_only');
    return {
      branches: restaurantIds.map(restaurantOf).map((restaurant) => ({
        id: restaurant.id,
        name: restaurant.profile.name,
        current: restaurant.id === session.restaurantId,
        priceLocked: priceLock(restaurant).isOn,
      })),
    };
  });
}
