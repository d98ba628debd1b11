/**
 * Turkish title for stock, the one text in this group.
 */
export const stock = {
  title: 'Stok',
};
