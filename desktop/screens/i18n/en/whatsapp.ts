/*
 * Collects the English WhatsApp texts: messages for failed or refused actions at the top level,
 * and larger groups imported from the `whatsapp` folder. Those groups are inserted by shorthand,
 * so their constant names are also their keys. The Turkish object only supplies the type, which
 * requires the same keys in both languages.
 */
import type { whatsapp as turkish } from '../tr/whatsapp';
import { admin } from './whatsapp/admin';
import { ai } from './whatsapp/ai';
import { canned } from './whatsapp/canned';
import { connection } from './whatsapp/connection';
import { inbox } from './whatsapp/inbox';
import { simulator } from './whatsapp/simulator';
import { statusReason } from './whatsapp/statusReason';

/**
 * The snake_case keys work as codes, so only their texts may be reworded. Similar ones call for
 * different action: `graph_unavailable` and `rate_limited` suggest trying again shortly,
 * `graph_rejected` does not, and `window_closed` lasts until the customer writes again.
 */
export const whatsapp: typeof turkish = {
  bad_signature: 'The Meta signature could not be verified.',
  conversation_not_found: 'Conversation not found.',
  graph_rejected: 'Meta refused the request.',
  graph_unavailable: 'Could not reach Meta — try again shortly.',
  id_conflict: 'The message id is already in use — send the message again.',
  not_configured: 'The Meta keys are not set on the server.',
  not_connected: 'No WhatsApp number is connected — messages cannot be sent.',
  not_migrated: 'The WhatsApp inbox is not open on the server yet (waiting for a database update).',
  number_in_use: 'This number is connected to another restaurant.',
  number_waba_mismatch: 'The phone number id does not belong to this WhatsApp Business account.',
  payment_required: 'Meta asks for a payment method on the WhatsApp account.',
  phone_unknown: 'This person has no Turkish number — the menu link cannot be sent.',
  rate_limited: 'Too many messages were sent — try again shortly.',
  real_account_connected: 'A simulated account cannot be opened while a real WhatsApp number is connected.',
  recipient_unavailable:
    'This number cannot receive the message (not on WhatsApp, or an old version of the app).',
  simulate_requires_simulated: 'The simulator works only with a simulated account.',
  token_invalid: 'The access key is invalid, expired or lacks a permission.',
  window_closed:
    'The 24-hour reply window is closed — free messages cannot be sent until the customer writes again.',
  admin,
  ai,
  canned,
  connection,
  inbox,
  simulator,
  statusReason,
};
