import { branchListSchema } from '@shared/domain/branches/branches';
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';
import { PRACTICE_STAFF } from '../core/accounts';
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
