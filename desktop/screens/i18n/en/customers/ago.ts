/*
 * English wording for how long ago something was; count 1 gives '1 day ago' and 2 gives '2 days
 * ago'.
 */
import type { ago as turkish } from '../../tr/customers/ago';

export const ago: typeof turkish = {
  days_one: '{{count}} day ago',
  days_other: '{{count}} days ago',
  months_one: '{{count}} month ago',
  months_other: '{{count}} months ago',
  today: 'today',
  years_one: '{{count}} year ago',
  years_other: '{{count}} years ago',
  yesterday: 'yesterday',
};
