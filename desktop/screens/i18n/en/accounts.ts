/*
 * English wording for refused account and membership changes, typed by the Turkish catalogue so
 * that a missing or misspelt key fails to compile.
 */
import type { accounts as turkish } from '../tr/accounts';

/**
 * The keys are lookup paths, as in 'accounts.last_owner', so rewording touches the values alone.
 */
export const accounts: typeof turkish = {
  already_member: 'This user is already in this restaurant.',
  cannot_change_self: 'You cannot deactivate or demote your own account.',
  last_owner: 'The restaurant’s last owner cannot be demoted.',
  name_password_required: 'Name and password are required.',
  not_owner: 'You can only add members to restaurants you own.',
  owner_only: 'Only the restaurant owner can do this.',
  shared_account:
    'This account belongs to another owner’s restaurant too; its name and password cannot be changed here.',
  too_many_restaurants: 'You have reached the restaurant limit.',
  user_not_found: 'User not found.',
  username_taken: 'This username is taken.',
};
