/**
 * Turkish texts for choosing, changing or removing an order's courier; {{number}} is inserted
 * bare, with no "#" added here.
 */
export const courierPick = {
  title: 'Sipariş {{number}} — Kurye Seç',
  empty: 'Vardiyada kurye yok. Kurye uygulamasından vardiya başlatılmalı.',
  load: '{{count}} aktif paket',
  delivered: 'bugün {{count}} teslimat',
  skip: 'Kuryesiz devam et',
  unassign: 'Kuryeyi kaldır',
  sent: 'Sipariş {{number}} yola çıkarıldı',
  assigned: 'Sipariş {{number}} kuryeye atandı',
  unassigned: 'Sipariş {{number}} kuryeden alındı',
};
