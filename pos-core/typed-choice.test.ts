import { expect, test } from 'vitest';
import { findTyped } from './typed-choice';

const HOURS = ['--', '00', '01', '02', '08', '10', '11', '12', '18', '19', '20', '21', '22', '23'];
const DISHES = [
  'Ödül ürünü seç',
  'Kebaplar · Adana',
  'Çorbalar · İşkembe',
  'Izgaralar · İzmir Köfte',
  'Içecekler · Sıcak Şalgam',
  'Tatlılar · Künefe',
  'VIP Salon',
];
const COURIERS = ['Mehmet Ali Kaya', 'Ali Demir', 'Çağan Er', 'Emre Can'];
const WAITS = ['20-30 dk', '30-40 dk', '40-50 dk'];

test.each([
  [HOURS, '22', '22'],
  [HOURS, '11', '11'],
  [HOURS, '2', '02'],
  [HOURS, '08', '08'],
  [HOURS, '0', '00'],
  [['KDV yok', '%1', '%10', '%20'], '20', '%20'],
  [['KDV yok', '%1', '%10', '%20'], '%1', '%1'],
  [DISHES, 'KÜN', 'Tatlılar · Künefe'],
  [DISHES, 'izm', 'Izgaralar · İzmir Köfte'],
  [DISHES, 'ızg', 'Izgaralar · İzmir Köfte'],
  [DISHES, 'ş', 'Içecekler · Sıcak Şalgam'],
  [DISHES, 'izmir k', 'Izgaralar · İzmir Köfte'],
  [DISHES, 'vip', 'VIP Salon'],
  [DISHES, 'kofte', 'Izgaralar · İzmir Köfte'],
  [COURIERS, 'ali', 'Ali Demir'],
  [COURIERS, 'ali k', 'Mehmet Ali Kaya'],
  [COURIERS, 'ca', 'Emre Can'],
  [COURIERS, 'cag', 'Çağan Er'],
  [WAITS, '40', '40-50 dk'],
  [DISHES, 'dana', undefined],
  [DISHES, '-', undefined],
])('in %j "%s" finds %s', (entries, typed, found) => {
  expect(findTyped(entries, (entry) => entry, typed)).toBe(found);
});
