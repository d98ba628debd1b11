/*
 * English names for payment methods; card payments are split into at the door and in store.
 */
import type { paymentMethod as turkish } from '../tr/paymentMethod';

export const paymentMethod: typeof turkish = {
  CASH: 'Cash',
  CARD_AT_DOOR: 'Card at Door',
  ONLINE_PLATFORM: 'Paid Online',
  CARD_IN_STORE: 'Card (In Store)',
  MEAL_CARD: 'Meal card',
  CARI: 'On account',
  OTHER: 'Other',
};
