/*
 * Sample staff member for the tests, active, in two restaurants and editable, so that each test
 * overrides just what it needs.
 */
import type { StaffUserDto } from '@shared/records/accounts/staff-users';

export const ece: StaffUserDto = {
  id: 'm1',
  name: 'Ece Aydın',
  username: 'ece',
  role: 'STAFF',
  active: true,
  accountActive: true,
  restaurants: [
    { id: 'r1', name: 'Kadıköy' },
    { id: 'r2', name: 'Moda' },
  ],
  createdAt: '2026-03-05T06:07:00.000Z',
  isSelf: false,
  identityEditable: true,
};
