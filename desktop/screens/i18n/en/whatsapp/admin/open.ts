/*
 * Says whether the restaurant is open; `{{when}}` takes an already worded time, since the text
 * adds no formatting.
 */
import type { open as turkish } from '../../../tr/whatsapp/admin/open';

export const open: typeof turkish = {
  closedNoOpening: 'Closed · no open days',
  closedUntil: 'Closed · opens {{when}}',
  open: 'Open',
  openUntil: 'Open · closes {{when}}',
  switchOff: 'Restaurant is switched off',
  switchOffLong: 'Restaurant is switched off — turn it on in the quick settings',
};
