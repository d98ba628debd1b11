import type { Scenes, Step } from '../scene';

const BOARD: readonly Step[] = ['Paket & platform'];
const PAST: readonly Step[] = [...BOARD, 'Geçmiş Siparişler'];

export const ordersBoard: Scenes = {
  'orders-board': BOARD,
  'orders-board-detail': [...BOARD, 'Detay'],
  'orders-board-cancel': [...BOARD, 'İptal Et'],
  'orders-board-reject': [...BOARD, 'Reddet'],
  'orders-board-courier': [...BOARD, 'Kurye'],
  'orders-board-print-queue': [...BOARD, 'Yazdırma Kuyruğu'],
  'orders-board-calls': [...BOARD, 'Gelen Aramalar'],
  'orders-board-past': PAST,
  'orders-board-past-tables': [...PAST, 'Masa Siparişleri'],
  'orders-board-history': [...PAST, 'Personel Geçmişi'],
};
