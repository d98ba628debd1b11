/*
 * Serves an owner's view of their restaurants: the list, the price lock and the copying of a menu
 * into branches. Access rests on the account behind the session, whose role and restaurant ids are
 * looked up on each request. Preview and apply share copyTo and differ in the menu that is written
 * to: a clone for the one, the branch's own for the other.
 */
import {
  type BranchList,
  type BranchSummary,
  branchPriceLockInputSchema,
} from '@shared/domain/branches/branches';
import { type MenuCopyPreview, menuCopyInputSchema } from '@shared/domain/branches/menu-copy';
import type { FastifyRequest } from 'fastify';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import type { Restaurant } from '../core/restaurant';
import { followGroups, optionGroups } from '../menu/option-groups';
import { copyMenu, countRows, type Menu } from './menu-copy';
import { priceLock } from './price-lock';

type ById = { Params: { id: string } };

/**
 * The categories are the restaurant's own array, not a copy. Apply depends on that, since copyMenu
 * writes into what it is given.
 */
const menuOf = (restaurant: Restaurant): Menu => ({
  categories: restaurant.categories,
  groups: optionGroups(restaurant),
});

export function openBranches({ app, sessions, accounts, enter, restaurantOf }: Core) {
  // Whoever asks owns these restaurants.
  function owned(request: FastifyRequest) {
    const session = sessions.of(request);
    const { role, restaurantIds } = accounts.accountOf(session.userId);
    if (role !== 'OWNER') throw new CloudError(403, 'branches.owner_only');
    return { restaurantIds, currentId: session.restaurantId };
  }

  function branchOf(request: FastifyRequest, id: string): Restaurant {
    // Ownership is checked before the lookup, so an id that exists nowhere gets the same 403 as a
    // restaurant of somebody else.
    if (!owned(request).restaurantIds.includes(id)) throw new CloudError(403, 'branches.not_owner');
    return restaurantOf(id);
  }

  const summary = (restaurant: Restaurant, currentId: string): BranchSummary => ({
    id: restaurant.id,
    name: restaurant.profile.name,
    current: restaurant.id === currentId,
    priceLocked: priceLock(restaurant).isOn,
  });

  app.get('/branches', async (request): Promise<BranchList> => {
    const { restaurantIds, currentId } = owned(request);
    return { branches: restaurantIds.map((id) => summary(restaurantOf(id), currentId)) };
  });

  app.put<ById>('/branches/:id/price-lock', async (request): Promise<BranchSummary> => {
    const branch = branchOf(request, request.params.id);
    // A body that fails to parse throws before the assignment, and the lock stays as it was.
    priceLock(branch).isOn = branchPriceLockInputSchema.parse(request.body).locked;
    return summary(branch, owned(request).currentId);
  });

  // The callback picks the menu to write to. Preview clones categories and groups in one call,
  // which keeps objects that both refer to shared within the clone.
  function copyTo(request: FastifyRequest, write: (target: Restaurant) => Menu): MenuCopyPreview {
    const { restaurant } = enter(request);
    const input = menuCopyInputSchema.parse(request.body);
    // The targets and categories are checked in full before the first copy, so a request with one
    // forbidden branch writes into none of them.
    const targets = input.targetRestaurantIds.map((id) => branchOf(request, id));
    if (targets.includes(restaurant)) throw new CloudError(400, 'branches.same_restaurant');
    // An empty list passes, and copyMenu then takes the whole menu.
    if (!input.categoryIds.every((id) => restaurant.categories.some((category) => category.id === id))) {
      throw new CloudError(404, 'branches.unknown_category');
    }
    return {
      copyPrices: input.copyPrices,
      targets: targets.map((target) => {
        const rows = copyMenu(menuOf(restaurant), write(target), input);
        return { restaurantId: target.id, name: target.profile.name, counts: countRows(rows), rows };
      }),
    };
  }

  // The same copy, made into a menu that nobody sells from.
  app.post('/branches/menu/preview', async (request) =>
    copyTo(request, (target) => structuredClone(menuOf(target))),
  );

  app.post('/branches/menu/apply', async (request) => {
    const done = copyTo(request, menuOf);
    // Runs after the copying and for apply alone, as the clones of a preview are thrown away.
    for (const { restaurantId } of done.targets) followGroups(restaurantOf(restaurantId));
    return done;
  });
}
