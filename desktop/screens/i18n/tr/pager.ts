/**
 * Turkish labels for the four page navigation buttons of a list.
 */
export const pager = {
  first: 'İlk sayfa',
  previous: 'Önceki sayfa',
  next: 'Sonraki sayfa',
  last: 'Son sayfa',
};
