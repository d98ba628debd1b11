/**
 * Turkish texts for the weekday-by-hour heat map. days starts on Monday, so index 0 is "Pzt"; from
 * and to are bare hours, 19 and 20 giving "19:00–20:00".
 */
export const heatmap = {
  average: 'Seçili dönem · günlük ortalama',
  metric: 'Gösterilen',
  orders: 'Sipariş',
  peak: 'En yoğun: {{day}} {{from}}:00–{{to}}:00 · ort. {{value}} {{unit}}',
  readout: '{{day}} {{from}}:00–{{to}}:00 · ort. {{value}} {{unit}}',
  revenue: 'Ciro',
  title: 'Haftanın günü × saat',
  unavailable: 'Isı haritası yüklenemedi',
  unitOrders: 'sipariş',
  widened: 'Son {{days}} gün · günlük ortalama (seçili dönem bir haftadan kısa)',
  days: ['Pzt', 'Sal', 'Çar', 'Per', 'Cum', 'Cmt', 'Paz'],
};
