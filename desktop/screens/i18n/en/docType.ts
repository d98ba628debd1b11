/*
 * English names of the printed document kinds; report reads 'Z Report'.
 */
import type { docType as turkish } from '../tr/docType';

export const docType: typeof turkish = {
  test: 'Test Receipt',
  receipt: 'Receipt',
  delivery_slip: 'Delivery Slip',
  report: 'Z Report',
  kitchen: 'Kitchen ticket',
};
