/*
 * Words the making of an order link for a customer's phone. `message` is the greeting meant for
 * the customer, and `{{url}}` marks where the link lands; without it the greeting would carry no
 * link.
 */
import type { link as turkish } from '../../../tr/whatsapp/admin/link';

export const link: typeof turkish = {
  copied: 'Copied',
  copy: 'Copy',
  copyFailed: 'Could not copy — select the link by hand.',
  create: 'Create',
  failed: 'The link could not be created.',
  invalidPhone: 'Enter a valid phone number (e.g. 0555 000 00 00).',
  message: 'Hello! You can place your order with this link: {{url}}',
  openWhatsApp: 'Open in WhatsApp',
  phone: 'Customer phone',
  phonePlaceholder: '0555 000 00 00',
  resultFor: 'Link for {{phone}}',
  title: 'Create an order link',
  validFor: 'Valid for {{count}} days',
};
