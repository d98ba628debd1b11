/*
 * English names for meal card brands by code; OTHER covers a card outside the list.
 */
import type { mealCardBrand as turkish } from '../tr/mealCardBrand';

export const mealCardBrand: typeof turkish = {
  MULTINET: 'Multinet',
  SODEXO: 'Pluxee (Sodexo)',
  EDENRED: 'Edenred',
  SETCARD: 'Setcard',
  TICKET: 'Ticket',
  METROPOL: 'Metropol',
  TOKENFLEX: 'Tokenflex',
  OTHER: 'Other card',
};
