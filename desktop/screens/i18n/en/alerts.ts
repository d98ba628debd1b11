/*
 * English alert texts for new, cancelled and late orders, a downloaded update and couriers leaving
 * or re-entering their area.
 */
import type { alerts as turkish } from '../tr/alerts';

/**
 * The # sign and the km unit are in the texts, so callers pass bare values: number 42 gives '#42
 * is late'.
 */
export const alerts: typeof turkish = {
  incomingToast: 'New platform order: #{{number}}',
  cancelTitle: 'Order #{{number}} CANCELLED BY THE PLATFORM',
  cancelBody: 'This order was cancelled by the platform — stop preparing it!',
  cancelReason: 'Reason',
  cancelDismiss: 'Got it — Stop Preparation',
  updateReady: 'Version {{version}} downloaded — install it from Settings › General › Update',
  staff: {
    orderLate: '#{{number}} is late',
    orderNotDelivered: '#{{number}} is still not delivered',
    courierOutside: '{{name}} is outside the area · {{km}} km',
    courierBack: '{{name}} is back in the area',
  },
};
