/*
 * Gives a practice restaurant its two kitchen stations and divides the menu's categories between
 * them by name.
 */
import type { KitchenStationDto } from '@shared/device/kitchen-stations';
import type { MenuSnapshotCategory } from '@shared/domain/menu/menu-snapshot';
import { type DataRestaurant, dataId } from '../data/ids';

/**
 * Compared by exact name. Tatlılar goes to Soğuk, and a category not listed here goes to Ocak, so
 * each category has exactly one station.
 */
const COLD = ['Salata ve Mezeler', 'Tatlılar', 'İçecekler'];

// Both print on the one printer that a practice restaurant has.
export const practiceStations = (
  restaurant: DataRestaurant,
  categories: readonly MenuSnapshotCategory[],
): KitchenStationDto[] =>
  ['Ocak', 'Soğuk'].map((name, sortOrder) => ({
    id: dataId(restaurant, 'station', sortOrder + 1),
    name,
    sortOrder,
    printer: { transport: 'network', host: '192.168.1.50', port: 9100, queueName: '', cols: 48 },
    categoryIds: categories
      .filter((category) => COLD.includes(category.name) === (name === 'Soğuk'))
      .map(({ id }) => id),
    productIds: [],
  }));
