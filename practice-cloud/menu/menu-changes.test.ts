/*
 * Drives the menu routes through a till and checks the outcome on the menu. The first test shows
 * that products carrying a shared modifier group follow its changes and its deletion. The second
 * covers the refusals: things still in use, ids of the wrong kind, and prices that staff may not
 * touch while they are locked.
 */
import { type MenuSnapshot, menuSnapshotSchema } from '@shared/domain/menu/menu-snapshot';
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';
import { PRACTICE_STAFF } from '../core/accounts';
import { signInAt, type Till } from '../till';
import { dishNamed } from './menu';

const idOf = ({ body }: { body: unknown }) => (body as { id: string }).id;
/**
 * Parsing with the shared schema also checks that the changed menu still has the shape tills
 * expect.
 */
const menuOf = async (till: Till): Promise<MenuSnapshot> =>
  menuSnapshotSchema.parse((await till.ask('GET', '/menu')).body);

cloudTest('a group that two products carry is changed in one place', async ({ cloud, till }) => {
  // Looks the dish up again at each call, so the assertions see the menu as it is by then.
  const dish = (name: string) => dishNamed(cloud.restaurant, name);
  const groupId = idOf(await till.ask('POST', '/menu/modifier-groups', { name: 'Sos', maxSelect: 2 }));
  const options = `/menu/modifier-groups/${groupId}/modifiers`;
  const modifierId = idOf(await till.ask('POST', options, { name: 'Acı sos', priceDeltaKurus: 500 }));
  for (const name of ['Lahmacun', 'Ayran']) {
    await till.ask('PUT', `/menu/products/${dish(name).id}/modifier-groups`, { modifierGroupIds: [groupId] });
  }
  // Both patches name only the modifier and the group, not the products, yet both products must
  // show the new price and name.
  await till.ask('PATCH', `/menu/modifiers/${modifierId}`, { priceDeltaKurus: 750 });
  await till.ask('PATCH', `/menu/modifier-groups/${groupId}`, { name: 'Soslar' });

  const products = (await menuOf(till)).categories.flatMap((category) => category.products);
  for (const name of ['Lahmacun', 'Ayran']) {
    expect(products.find((product) => product.name === name)?.modifierGroups).toMatchObject([
      { name: 'Soslar', minSelect: 0, maxSelect: 2, modifiers: [{ name: 'Acı sos', priceDeltaKurus: 750 }] },
    ]);
  }
  // The patch sends the lower bound alone, and it is checked against the upper bound of 2 that
  // already stands.
  expect(await till.ask('PATCH', `/menu/modifier-groups/${groupId}`, { minSelect: 3 })).toMatchObject({
    status: 400,
    body: { message: 'menu.select_rule' },
  });

  await till.ask('DELETE', `/menu/modifier-groups/${groupId}`);
  expect(dish('Ayran').modifierGroups).toEqual([]);
});

cloudTest('what is still needed is not deleted, and a locked price stands', async ({ cloud, till }) => {
  const [category] = cloud.restaurant.categories;
  const { id, priceKurus } = dishNamed(cloud.restaurant, 'Adana Dürüm');
  const path = `/menu/products/${id}`;
  const refusal = (message: string) => expect.objectContaining({ body: { message } });
  expect(await till.ask('DELETE', `/menu/categories/${category!.id}`)).toEqual(
    refusal('menu.category_in_use'),
  );
  expect(await till.ask('DELETE', path)).toEqual(refusal('menu.in_use'));
  // A real id, but a category's: products are searched among products only, so it is not found.
  expect(await till.ask('DELETE', `/menu/products/${category!.id}`)).toEqual(refusal('menu.not_found'));

  // The lock compares prices instead of forbidding the field. Staff are refused a price of 1, may
  // send the standing price along with another change, and the owner is not bound at all.
  await till.ask('PUT', `/branches/${cloud.restaurant.id}/price-lock`, { locked: true });
  const staff = await signInAt(cloud, PRACTICE_STAFF);
  expect(await staff.ask('PATCH', path, { priceKurus: 1 })).toEqual(refusal('menu.price_locked'));
  expect(await staff.ask('PATCH', path, { priceKurus, active: false })).toMatchObject({ status: 204 });
  expect(await till.ask('PATCH', path, { priceKurus: 100 })).toMatchObject({ status: 204 });
});
