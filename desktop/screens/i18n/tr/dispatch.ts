/*
 * Texts of the courier dispatch screen: waiting orders, couriers on duty, assignment, and the tabs
 * for performance and route history. The larger blocks come from the `dispatch` folder, while
 * short ones such as `state` and `tabs` stand here.
 */
import { courier } from './dispatch/courier';
import { map } from './dispatch/map';
import { orders } from './dispatch/orders';
import { performance } from './dispatch/performance';
import { track } from './dispatch/track';

/**
 * Two names recur at different depths: `assigned` reports that a courier was just assigned, while
 * `state.assigned` labels an order's state. The snake-case keys, such as `courier_off_duty`, word
 * refusals and must match their codes exactly.
 */
export const dispatch = {
  layout: {
    resizeRail: 'Sol panelin genişliği',
    resizeRows: 'Sipariş ve kurye panellerinin yükseklik paylaşımı',
  },
  title: 'Kurye Sevk',
  live: 'Canlı',
  polling: 'Yoklama',
  assigned: 'Kurye atandı',
  autoAssign: 'Otomatik dağıt',
  autoAssignHint: 'Bekleyen paketleri vardiyadaki kuryelere en kısa yolu ekleyecek şekilde dağıtır',
  unassigned: 'Atama kaldırıldı',
  selectHint: 'Atamak için bir kurye seçin',
  tapToUnassign: 'Kaldırmak için dokun',
  readyFor: 'Hazır: {{count}} dk',
  boardFailed: 'Pano alınamadı; yeniden deneniyor',
  already_picked_up: 'Kurye paketi zaten aldı.',
  assign_conflict: 'Sipariş bu arada değişti; liste yenilendi, yeniden deneyin.',
  courier_not_found: 'Kurye bulunamadı.',
  courier_off_duty: 'Kuryenin vardiyası kapalı.',
  not_assigned: 'Siparişe atanmış kurye yok.',
  state: {
    unassigned: 'Kurye bekliyor',
    assigned: 'Atandı',
    enroute: 'Yolda',
  },
  orders,
  couriers: {
    empty: 'Görevde kurye yok',
    title: 'Görevdeki Kuryeler',
  },
  courier,
  map,
  tabs: {
    dispatch: 'Sevk',
    performance: 'Performans',
    track: 'Rota Geçmişi',
  },
  performance,
  track,
  ownerOnly: 'Bu ayarı yalnızca işletme sahibi değiştirebilir.',
};
