export const pager = {
  first: 'İlk sayfa',
  last: 'Son sayfa',
  next: 'Sonraki sayfa',
  previous: 'Önceki sayfa',
};
