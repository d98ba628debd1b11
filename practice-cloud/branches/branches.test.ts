/*
 * Checks the list of branches and the copying of menus through the same routes that a till calls.
 * The tests get a cloud of their own, so they can rely on its starting prices and change menus
 * freely. They compare the answers with the restaurants' live objects, which the cloud fixture
 * exposes.
 */
import { branchListSchema } from '@shared/domain/branches/branches';
import { type MenuCopyPreview, menuCopyPreviewSchema } from '@shared/domain/branches/menu-copy';
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';
import { PRACTICE_STAFF } from '../core/accounts';
import { dishNamed } from '../menu/menu';
import { signInAt } from '../till';

cloudTest('the owner sees their restaurants, staff none', async ({ cloud, till }) => {
  const { branches } = branchListSchema.parse((await till.ask('GET', '/branches')).body);
  expect(branches.map(({ name, current }) => [name, current])).toEqual([
    ['Çınar Kebap', true],
    ['Çınar Kebap Moda', false],
  ]);
  const staff = await signInAt(cloud, PRACTICE_STAFF);
  expect(await staff.ask('GET', '/branches')).toMatchObject({ status: 403 });
});

cloudTest('a menu arrives in the branch as its preview said', async ({ cloud, till }) => {
  const { branch, restaurant } = cloud;
  const copy = async (step: string, copyPrices: boolean): Promise<MenuCopyPreview> => {
    const body = { targetRestaurantIds: [branch.id], copyPrices };
    return menuCopyPreviewSchema.parse((await till.ask('POST', `/branches/menu/${step}`, body)).body);
  };
  // A deep copy, because the branch's categories are changed in place: a mere reference would be
  // compared with itself and match whatever the preview had done.
  const before = structuredClone(branch.categories);

  const announced = await copy('preview', false);
  expect(branch.categories).toEqual(before);
  expect(announced.targets[0]!.counts).toMatchObject({ priceChanged: 0 });
  // Preview and apply must tell the same rows, which holds as long as nothing changes the branch
  // between the two calls.
  expect(await copy('apply', false)).toEqual(announced);
  expect(dishNamed(branch, 'Lahmacun').priceKurus).toBe(dishNamed(restaurant, 'Lahmacun').priceKurus);
  // The branch already had this dish at a price of its own, and a copy without prices leaves that
  // alone.
  expect(dishNamed(branch, 'Ayran').priceKurus).toBe(5000);

  // The second copy finds the dishes by name, so it brings no new ones and just moves the price
  // from 5000 to 4500.
  const { rows } = (await copy('apply', true)).targets[0]!;
  expect(rows.find(({ kind, name }) => kind === 'product' && name === 'Ayran')).toMatchObject({
    fromKurus: 5000,
    toKurus: 4500,
  });
  expect(dishNamed(branch, 'Ayran').priceKurus).toBe(4500);
  // Copying again would change nothing: after an apply with prices, a preview finds neither new
  // rows nor other prices.
  expect((await copy('preview', true)).targets[0]!.counts).toMatchObject({ new: 0, priceChanged: 0 });
});

cloudTest('a menu goes only where its owner may send it', async ({ cloud, till }) => {
  const refusal = async (targetRestaurantId: string, categoryIds: string[] = []) =>
    (
      await till.ask('POST', '/branches/menu/apply', {
        targetRestaurantIds: [targetRestaurantId],
        categoryIds,
        copyPrices: true,
      })
    ).body;
  // The owner does own this one, so it passes the ownership check and is refused for being the
  // source itself.
  expect(await refusal(cloud.restaurant.id)).toEqual({ message: 'branches.same_restaurant' });
  expect(await refusal('elsewhere')).toEqual({ message: 'branches.not_owner' });
  // Here the target is allowed, so the request gets as far as the check of the categories.
  expect(await refusal(cloud.branch.id, ['gone'])).toEqual({ message: 'branches.unknown_category' });
});
