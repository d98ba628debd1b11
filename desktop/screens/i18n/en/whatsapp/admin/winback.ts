/*
 * Supplies the English texts for finding customers who have not ordered for a while and messaging
 * them. The texts of the list stand here, and the larger blocks come from the `winback` folder.
 */
import type { winback as turkish } from '../../../tr/whatsapp/admin/winback';
import { campaigns } from './winback/campaigns';
import { cols } from './winback/cols';
import { confirm } from './winback/confirm';
import { crm } from './winback/crm';
import { message } from './winback/message';
import { sending } from './winback/sending';

/**
 * i18next picks `count_one` or `count_other` from `count`, so callers ask for `count`: 1 gives "1
 * customer", 5 gives "5 customers". `ago.days` takes `days` instead, which selects no plural form;
 * today and yesterday have texts of their own. `optedOutToast` quotes the wording of
 * `showOptedOut`, so the two must change together.
 */
export const winback: typeof turkish = {
  contactFailed: 'Could not be saved.',
  count_one: '{{count}} customer',
  count_other: '{{count}} customers',
  countLimited: 'First {{count}} customers',
  days: 'Time since the last order',
  daysOption: '{{days}} days',
  empty: 'No customers match this time.',
  errDays: 'The period must be between 14 and 365 days.',
  linkFailed: 'The order link could not be created.',
  list: 'Customers to win back',
  loadFailed: 'The list could not be loaded.',
  logFailed: 'The message opened in WhatsApp but could not be recorded.',
  optedInToast: '{{name}} can get messages again.',
  optedOutByCustomerChip: 'Stopped by the customer',
  optedOutChip: 'Wants no messages',
  optedOutToast:
    '{{name}} was taken off the message list. «Show those who want no messages» lets you undo this.',
  optIn: 'Can get messages again',
  optInLocked: 'The customer stopped the messages; they cannot be turned on again here.',
  optOut: 'Wants no messages',
  send: 'Send message',
  sendOptedOut: 'This customer wants no messages',
  showOptedOut: 'Show those who want no messages',
  unnamed: 'Unnamed customer',
  ago: {
    days: '{{days}} days ago',
    today: 'Today',
    yesterday: 'Yesterday',
  },
  campaigns,
  cols,
  confirm,
  crm,
  message,
  sending,
};
