import type { paymentMethod as turkish } from '../tr/paymentMethod';

export const paymentMethod: typeof turkish = {
  CARD_AT_DOOR: 'Card at Door',
  CARD_IN_STORE: 'Card (In Store)',
  CARI: 'On account',
  CASH: 'Cash',
  MEAL_CARD: 'Meal card',
  ONLINE_PLATFORM: 'Paid Online',
  OTHER: 'Other',
};
