/*
 * Labels the automatic order messages: `kind` names them by order stage, `status` tells the state
 * of a template or of the connection, and `submitted` words the outcome of sending the templates
 * to Meta.
 */
import type { messages as turkish } from '../../../tr/whatsapp/admin/messages';

/**
 * The keys of `kind` and `status` are written as codes, so a lookup built from such a code finds
 * no text once its key is renamed. `radius` with 300 meters reads "300 m".
 */
export const messages: typeof turkish = {
  buttons: 'Buttons in the message',
  listTitle: 'Messages',
  master: 'Automatic messages to customers',
  radius: '{{meters}} m',
  reason: "Meta's reason: {{reason}}",
  retry: 'Retry',
  submit: 'Send the templates to Meta',
  submitting: 'Sending…',
  kind: {
    APPROACHING: 'Courier nearby',
    DELIVERED: 'Delivered · Rating',
    ON_THE_WAY: 'On the way',
    READY: 'Order ready',
    RECEIVED: 'Order received',
  },
  status: {
    approved: 'Approved',
    checking: 'Checking…',
    not_connected: 'WhatsApp not connected',
    template_disabled: 'Disabled',
    template_missing: 'No template',
    template_paused: 'Paused',
    template_pending: 'Under review by Meta',
    template_rejected: 'Rejected',
  },
  submitted: {
    approved: 'Meta has approved the templates.',
    other: "The templates' status at Meta has been updated.",
    pending: 'Templates sent to Meta. The review can take from a few minutes to a day.',
    rejected: 'Meta rejected a template; the reason is on its card.',
  },
};
