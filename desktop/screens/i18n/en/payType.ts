/*
 * English names for the pay types; MONTHLY is shown as 'Salaried'.
 */
import type { payType as turkish } from '../tr/payType';

export const payType: typeof turkish = {
  DAILY: 'Daily',
  MONTHLY: 'Salaried',
};
