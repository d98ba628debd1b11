/*
 * Sends settings patches as owner and as staff and checks the stored result. A patch must answer
 * with the full settings, leave the branch as it was, and be refused to staff when it holds a
 * field that is not theirs.
 */
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';
import { PRACTICE_STAFF } from '../core/accounts';
import { signInAt } from '../till';

cloudTest(
  'a change of one setting answers all of them; staff turn only the switches of the board, and the branch keeps its own',
  async ({ cloud, till }) => {
    const { body } = await till.ask('PATCH', '/restaurant/settings', { isOpen: false });
    expect(restaurantSettingsDtoSchema.parse(body)).toEqual({ ...cloud.restaurant.settings, isOpen: false });
    const ofBranch = await till.ask('GET', '/restaurant/settings', undefined, cloud.branch.id);
    expect(ofBranch.body).toMatchObject({ isOpen: true });

    const staff = await signInAt(cloud, PRACTICE_STAFF);
    // kitchenScreen is not a staff field, so the mixed patch is refused whole; isOpen must still
    // be false afterwards.
    const opening = { isOpen: true, kitchenScreen: true };
    expect(await staff.ask('PATCH', '/restaurant/settings', opening)).toMatchObject({ status: 403 });
    expect(await staff.ask('GET', '/menu', undefined, cloud.branch.id)).toMatchObject({ status: 403 });
    expect(cloud.restaurant.settings.isOpen).toBe(false);
    await staff.ask('PATCH', '/restaurant/settings', { isOpen: true });
    expect(cloud.restaurant.settings.isOpen).toBe(true);
  },
);
