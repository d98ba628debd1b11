/*
 * Checks the two decisions of the user form as tables: which problem is reported first, and what
 * an edit sends. Each case changes a valid starting form in a few fields, so the expected result
 * comes from those fields alone.
 */
import type { StaffUserDto } from '@shared/records/accounts/staff-users';
import { expect, test } from 'vitest';
import { ece } from './staff-user.fake';
import { emptyUserForm, formFromUser, type UserForm, userFormIssue, userPatch } from './user-form';

/**
 * The capitals in the user name are deliberate: it is lowercased before the pattern is tried.
 */
const complete: UserForm = { ...emptyUserForm('r1'), name: 'Ece', username: 'ECE.a', password: '12345678' };

test.each<[string, 'create' | 'edit', Partial<UserForm>, string | null]>([
  ['complete', 'create', {}, null],
  ['all wrong', 'create', { name: ' E ', username: '', password: '', restaurantIds: [] }, 'name'],
  ['a user name of two', 'create', { username: 'ec' }, 'username'],
  ['a Turkish letter in it', 'create', { username: 'ecé' }, 'username'],
  ['no password', 'create', { password: '' }, 'password'],
  ['the old password and user name', 'edit', { username: '', password: '' }, null],
  ['a new one of seven', 'edit', { password: '1234567' }, 'password'],
  ['no restaurant', 'edit', { restaurantIds: [] }, 'restaurants'],
])('%s, to %s', (_, mode, change, issue) => {
  // A null issue stays null; a short name gets the prefix of its text key.
  expect(userFormIssue({ ...complete, ...change }, mode)).toBe(issue && `users.issue.${issue}`);
});

const changes: Partial<UserForm> = { name: ' Ece A. ', password: '12345678', role: 'OWNER', active: false };

// The last two cases split the same changes between them: the own account keeps its role and
// active state, a locked identity keeps its name and password.
test.each<[string, Partial<StaffUserDto>, Partial<UserForm>, object | null]>([
  ['nothing changed', {}, { name: 'Ece Aydın ' }, null],
  ['the same restaurants in another order', {}, { restaurantIds: ['r2', 'r1'] }, null],
  ['a restaurant less', {}, { restaurantIds: ['r2'] }, { restaurantIds: ['r2'] }],
  ['everything', {}, changes, { ...changes, name: 'Ece A.' }],
  ['the own account', { isSelf: true }, changes, { name: 'Ece A.', password: '12345678' }],
  ['somebody else’s too', { identityEditable: false }, changes, { role: 'OWNER', active: false }],
])('what is saved: %s', (_, user, change, patch) => {
  const edited = { ...ece, ...user };
  expect(userPatch(edited, { ...formFromUser(edited), ...change })).toEqual(patch);
});
