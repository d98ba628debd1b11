/*
 * Texts for the editor of the win-back message and its preview. `{link}` in `noLink` has single
 * braces, so i18next leaves it as it is and the user reads the token literally. The sample texts
 * stand in for a real name and real links.
 */
import type { message as turkish } from '../../../../tr/whatsapp/admin/winback/message';

export const message: typeof turkish = {
  errTemplate: 'The message must not be empty and may have at most 500 characters.',
  noLink: 'The text has no {link}: the message goes without a link.',
  optOutNote: 'The line for stopping messages is added to the end of each one.',
  pathNote: 'Only for messages opened in your own WhatsApp.',
  preview: 'Preview',
  sampleLink: "(the customer's own order link)",
  sampleName: 'Deniz',
  sampleOptOut: '(link that stops messages)',
  title: 'Message text',
  tokenCode: 'Stop code',
  tokenLink: 'Order link',
  tokenName: 'Customer name',
  tokenOptOut: 'Stop link',
  tokens: 'Add to the text',
};
