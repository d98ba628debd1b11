/*
 * Texts for a development tool that plays a customer's incoming messages; `needsSimulated` tells
 * the user that a simulated account must exist first.
 */
import type { simulator as turkish } from '../../tr/whatsapp/simulator';

export const simulator: typeof turkish = {
  devOnly: 'Development only',
  echo: 'Phone',
  from: 'Customer phone',
  inbound: 'Incoming',
  kind: 'Message type',
  name: 'WhatsApp name (optional)',
  needsSimulated: 'Create a simulated account first.',
  openInbox: 'Open in the inbox',
  send: 'Send',
  text: 'Message',
  title: 'Simulator',
  invalid: {
    text: 'The message cannot be empty.',
  },
};
