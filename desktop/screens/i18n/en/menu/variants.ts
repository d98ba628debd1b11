/*
 * English texts for a product's portions; without them, the product's own price applies.
 */
import type { variants as turkish } from '../../tr/menu/variants';

export const variants: typeof turkish = {
  add: 'Portion',
  edit: 'Edit Portion',
  empty: "No portions — the product's own price applies",
  new: 'New Portion',
  title: 'Portions',
};
