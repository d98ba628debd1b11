/*
 * English texts for option groups; rule shows the choice limits, such as 'min 1, max 3'.
 */
import type { groups as turkish } from '../../tr/menu/groups';

export const groups: typeof turkish = {
  delete: 'Delete group',
  edit: 'Edit Group',
  empty: 'No option groups yet',
  new: 'New Group',
  pick: 'Pick a modifier group on the left',
  rule: 'min {{min}}, max {{max}}',
  title: 'Option Groups',
};
