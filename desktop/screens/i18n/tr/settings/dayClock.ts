/**
 * Turkish texts for choosing which clock defines "today"; the day's contents follow the restaurant
 * either way.
 */
export const dayClock = {
  title: 'Tarih',
  restaurant: 'Restoran saati (İstanbul)',
  device: 'Bu cihazın saati',
  hint: {
    device: '“Bugün” bu cihazın tarihine göre seçilir; günün içeriği yine restoranın günüdür.',
    restaurant: '“Bugün” restoranın gününe göre seçilir.',
  },
};
