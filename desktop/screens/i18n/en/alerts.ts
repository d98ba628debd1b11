import type { alerts as turkish } from '../tr/alerts';

export const alerts: typeof turkish = {
  cancelBody: 'This order was cancelled by the platform — stop preparing it!',
  cancelDismiss: 'Got it — Stop Preparation',
  cancelReason: 'Reason',
  cancelTitle: 'Order #{{number}} CANCELLED BY THE PLATFORM',
  incomingToast: 'New platform order: #{{number}}',
  staff: {
    courierBack: '{{name}} is back in the area',
    courierOutside: '{{name}} is outside the area · {{km}} km',
    orderLate: '#{{number}} is late',
    orderNotDelivered: '#{{number}} is still not delivered',
  },
  updateReady: 'Version {{version}} downloaded — install it from Settings › General › Update',
};
