/*
 * English texts for listing, creating and editing users, with their roles, restaurants and sign-in
 * state.
 */
import type { users as turkish } from '../tr/users';

/**
 * `role` and `roleHint` share the keys `OWNER` and `STAFF`, so a new role needs an entry in each.
 * An empty password field means "keep the current one" when editing, as `passwordKeep` says. The
 * minimum lengths in `issue` are plain text and must match the checks that trigger them.
 */
export const users: typeof turkish = {
  title: 'Users',
  add: 'Add User',
  create: 'Create User',
  edit: 'Edit',
  editNamed: 'Edit {{name}}',
  editTitle: '{{name}}',
  you: 'You',
  inactive: 'Inactive',
  name: 'Full name',
  username: 'Username',
  password: 'Password',
  newPassword: 'New password',
  passwordKeep: 'Leave empty to keep it',
  roleLabel: 'Role',
  role: {
    OWNER: 'Owner',
    STAFF: 'Staff',
  },
  roleHint: {
    OWNER: 'Sees every screen and manages users and settings.',
    STAFF: 'Sees the screens you leave open in Staff Access.',
  },
  restaurants: 'Restaurants they can enter',
  activeLabel: 'Can sign in',
  activeHint: 'Turning it off ends their session here at once.',
  identityLocked:
    'This account also belongs to another business; only its holder can change the name and password.',
  saved: 'User saved',
  created: 'User created',
  issue: {
    name: 'Name needs at least 2 letters.',
    username: 'Username: at least 3 characters; lower-case letters, digits and . _ @ + -.',
    password: 'Password needs at least 8 characters.',
    restaurants: 'Pick at least one restaurant.',
  },
};
