/*
 * Walks one terminal from the practice restaurant to its branch through the pairing routes. The
 * order matters: the terminal starts out paired with the first restaurant, and the branch can take
 * it only after the DELETE.
 */
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';
import { PRACTICE_BRANCH } from '../core/accounts';

cloudTest('a register is paired by its code, with one restaurant at a time', async ({ till }) => {
  const pair = (code: string, restaurantId?: string) =>
    till.ask('POST', '/fiscal/pair', { code }, restaurantId);

  // The terminal part is missing, so the code is refused before anyone asks whether it is taken.
  expect((await pair('12345_67')).body).toMatchObject({ message: 'fiscal.bad_code' });
  expect((await pair('12345_67_AV0000000001', PRACTICE_BRANCH.id)).body).toMatchObject({
    message: 'fiscal.terminal_taken',
  });
  expect((await till.ask('DELETE', '/fiscal/pair')).body).toEqual({ available: true, device: null });
  // The spaces around the code must be gone from the stored parts.
  expect((await pair(' 12345_67_AV0000000001 ', PRACTICE_BRANCH.id)).body).toMatchObject({
    device: { merchantId: '12345', branchId: '67', terminalId: 'AV0000000001' },
  });
  const section = (sectionNo: number) =>
    till.ask('PATCH', '/fiscal/section', { sectionNo }, PRACTICE_BRANCH.id);
  expect((await section(2)).body).toMatchObject({ device: { sectionNo: 2, taxPercent: 2000 } });
  // Sections run from 1 to 3, so 9 is unknown although the branch is paired by now.
  expect((await section(9)).body).toMatchObject({ message: 'fiscal.unknown_section' });
});
