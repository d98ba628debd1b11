/*
 * English texts for changing one line's unit price; option surcharges still come on top.
 */
import type { linePrice as turkish } from '../tr/linePrice';

export const linePrice: typeof turkish = {
  title: 'Adjust Item Price',
  hint: 'Unit price for this line. Menu price: {{menu}}. Option surcharges are added on top.',
  unitPrice: 'Unit price',
  resetToMenu: 'Back to menu price',
  portion: 'Portion',
};
