/*
 * Sends new and changed staff users to the cloud. Both ways can cope with an answer that got lost:
 * they read the list and look there for what was sent. A creation is handed out as separate steps
 * for the caller to run, while a change runs through by itself.
 */
import { joinRows } from '@core/settings-draft';
import { rowsOf } from '@screens/base/cloud-read';
import { type CloudAnswer, sendCloud } from '@screens/base/cloud-send';
import type { NewRow } from '@screens/base/creates-one-row';
import { orDoneAnyway } from '@screens/base/done-anyway';
import { type StaffUserDto, staffUserDtoSchema } from '@shared/records/accounts/staff-users';
import { formFromUser, type UserForm, userPatch } from './user-form';

export const USERS = '/restaurant/users';

// Every change answers the whole list.
export const staffUsers = rowsOf(staffUserDtoSchema);
type Users = StaffUserDto[];

const readUsers = () => sendCloud('GET', USERS, undefined, staffUsers);

export function newUser(form: UserForm): NewRow<Users> {
  const input = { ...form, name: form.name.trim(), username: form.username.trim().toLowerCase() };
  const make = () => sendCloud('POST', USERS, input, staffUsers);
  return {
    make,
    // Success with undefined means the list was read and the user is not in it. A failed read is
    // passed on as it is, because it proves nothing.
    async find() {
      const answer = await readUsers();
      const isThere =
        answer.ok &&
        answer.data.some(({ name, username }) => name === input.name && username === input.username);
      return answer.ok && !isThere ? { ok: true, data: undefined } : answer;
    },
    // Looks by user name alone, so a name corrected since the first attempt changes the existing
    // row instead of creating another.
    change(users) {
      const made = users.find(({ username }) => username === input.username);
      return made ? changeUser(made, form) : make();
    },
  };
}

const restaurantsOf = (user: StaffUserDto) => formFromUser(user).restaurantIds;

export async function changeUser(user: StaffUserDto, form: UserForm): Promise<CloudAnswer<Users>> {
  const findIn = (users: Users) => users.find(({ id }) => id === user.id);
  const patch = { ...userPatch(user, form) };
  if (patch.restaurantIds) {
    // Another till may have let him into a further one since the dialog was opened.
    const now = await readUsers();
    if (!now.ok) return now;
    const newest = findIn(now.data) ?? user;
    const isSameId = (id: string, other: string) => id === other;
    patch.restaurantIds = joinRows(patch.restaurantIds, restaurantsOf(user), restaurantsOf(newest), isSameId);
  }
  const answer = await sendCloud('PATCH', `${USERS}/${encodeURIComponent(user.id)}`, patch, staffUsers);
  // Done means that the form has nothing left to change in the user just read. A new password
  // can't be confirmed this way, since userPatch puts it in whenever it is filled.
  return orDoneAnyway(answer, USERS, staffUsers, (users) => {
    const changed = findIn(users);
    return changed !== undefined && userPatch(changed, form) === null;
  });
}
