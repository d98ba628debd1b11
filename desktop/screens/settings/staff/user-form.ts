import { ACCOUNT_USERNAME_RE, type StaffRole } from '@shared/records/accounts/account-fields';
import { ACCOUNT_PASSWORD_MIN } from '@shared/records/accounts/password-length';
import type { StaffUserDto, StaffUserPatch } from '@shared/records/accounts/staff-users';

export type UserForm = {
  name: string;
  // Chosen once, when the account is opened.
  username: string;
  // Empty: the present one stays.
  password: string;
  role: StaffRole;
  restaurantIds: readonly string[];
  active: boolean;
};

export const emptyUserForm = (currentRestaurantId: string): UserForm => ({
  name: '',
  username: '',
  password: '',
  role: 'STAFF',
  restaurantIds: [currentRestaurantId],
  active: true,
});

export const formFromUser = ({ name, username, role, active, restaurants }: StaffUserDto): UserForm => ({
  name,
  username,
  password: '',
  role,
  restaurantIds: restaurants.map(({ id }) => id),
  active,
});

const NAME_MIN = 2;

// The text that says what is wrong first; null when the form can be saved.
export function userFormIssue(form: UserForm, mode: 'create' | 'edit'): string | null {
  const isNew = mode === 'create';
  if (form.name.trim().length < NAME_MIN) return 'users.issue.name';
  if (isNew && !ACCOUNT_USERNAME_RE.test(form.username.trim().toLowerCase())) return 'users.issue.username';
  const needsPassword = isNew || form.password !== '';
  if (needsPassword && form.password.length < ACCOUNT_PASSWORD_MIN) return 'users.issue.password';
  return form.restaurantIds.length === 0 ? 'users.issue.restaurants' : null;
}

// Only what changed, and only what the owner may change there; null when that is nothing.
export function userPatch(user: StaffUserDto, form: UserForm): StaffUserPatch | null {
  const patch: StaffUserPatch = {};
  if (user.identityEditable || user.isSelf) {
    const name = form.name.trim();
    if (name !== user.name) patch.name = name;
    if (form.password) patch.password = form.password;
  }
  // Nobody locks himself out.
  if (!user.isSelf) {
    if (form.role !== user.role) patch.role = form.role;
    if (form.active !== user.active) patch.active = form.active;
  }
  const { restaurantIds } = formFromUser(user);
  if (!sameSet(form.restaurantIds, restaurantIds)) patch.restaurantIds = [...form.restaurantIds];
  return Object.keys(patch).length > 0 ? patch : null;
}

export const sameSet = (ids: readonly string[], others: readonly string[]) =>
  ids.length === others.length && ids.every((id) => others.includes(id));
