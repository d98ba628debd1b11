import type { docType as turkish } from '../tr/docType';

export const docType: typeof turkish = {
  delivery_slip: 'Delivery Slip',
  kitchen: 'Kitchen ticket',
  receipt: 'Receipt',
  report: 'Z Report',
  test: 'Test Receipt',
};
