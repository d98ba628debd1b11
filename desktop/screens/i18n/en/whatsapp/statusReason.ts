/*
 * Explains why a connection is not working, keyed by reason code. `other` puts the raw
 * `{{reason}}` into the sentence, which suits a code without a text of its own.
 */
import type { statusReason as turkish } from '../../tr/whatsapp/statusReason';

export const statusReason: typeof turkish = {
  disconnected_by_owner: 'The connection was removed by its owner.',
  other: 'Meta status: {{reason}}',
  payment_required: 'Meta asks for a payment method — no messages go out until one is added.',
  simulated_in_production: 'Simulation does not work live — connect with “Connect manually”.',
  subscribe_failed: 'The Meta subscription could not be set up — connect again.',
  token_invalid: 'The access key is invalid — renew it with “Connect manually”.',
};
