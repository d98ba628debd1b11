/*
 * Supplies the English wording for pay and worked time, with the Turkish object as the type that
 * fixes which keys must exist.
 */
import type { work as turkish } from '../../tr/preacc/work';

/**
 * The rate texts already carry their unit, so `rate` 50 in `hourly` reads "Hourly · 50/h".
 */
export const work: typeof turkish = {
  cost: 'This Month',
  courier: 'Courier',
  courierOnly: 'From couriers · no accounting card',
  daily: 'Daily · {{rate}}/day',
  days: '{{count}} days',
  fromCourier: 'Linked to the courier',
  fromShift: 'Linked to staff shifts',
  fromShiftOnly: 'From staff shifts · no accounting card',
  hourly: 'Hourly · {{rate}}/h',
  monthly: 'Salaried · {{rate}}/mo',
  title: 'Pay',
  usage: 'Worked',
};
