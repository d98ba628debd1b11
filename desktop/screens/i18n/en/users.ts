import type { users as turkish } from '../tr/users';

export const users: typeof turkish = {
  activeHint: 'Turning it off ends their session here at once.',
  activeLabel: 'Can sign in',
  add: 'Add User',
  create: 'Create User',
  created: 'User created',
  edit: 'Edit',
  editNamed: 'Edit {{name}}',
  editTitle: '{{name}}',
  identityLocked:
    'This account also belongs to another business; only its holder can change the name and password.',
  inactive: 'Inactive',
  issue: {
    name: 'Name needs at least 2 letters.',
    password: 'Password needs at least 8 characters.',
    restaurants: 'Pick at least one restaurant.',
    username: 'Username: at least 3 characters; lower-case letters, digits and . _ @ + -.',
  },
  name: 'Full name',
  newPassword: 'New password',
  password: 'Password',
  passwordKeep: 'Leave empty to keep it',
  restaurants: 'Restaurants they can enter',
  role: { OWNER: 'Owner', STAFF: 'Staff' },
  roleHint: {
    OWNER: 'Sees every screen and manages users and settings.',
    STAFF: 'Sees the screens you leave open in Staff Access.',
  },
  roleLabel: 'Role',
  saved: 'User saved',
  title: 'Users',
  username: 'Username',
  you: 'You',
};
