import type { linePrice as turkish } from '../tr/linePrice';

export const linePrice: typeof turkish = {
  hint: 'Unit price for this line. Menu price: {{menu}}. Option surcharges are added on top.',
  portion: 'Portion',
  resetToMenu: 'Back to menu price',
  title: 'Adjust Item Price',
  unitPrice: 'Unit price',
};
