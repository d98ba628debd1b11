/**
 * Turkish texts for the daily revenue and expense chart, with separate empty messages for month
 * and week.
 */
export const chart = {
  cumulative: 'Birikimli net',
  emptyMonth: 'Bu aya ait hareket yok',
  emptyWeek: 'Bu haftaya ait hareket yok',
  expense: 'Gider',
  lossDay: 'Zararlı gün',
  net: 'Net',
  nextDay: 'Sonraki gün',
  prevDay: 'Önceki gün',
  revenue: 'Ciro',
  title: 'Günlük Ciro ve Gider',
};
