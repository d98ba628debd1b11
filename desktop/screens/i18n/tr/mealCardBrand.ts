export const mealCardBrand = {
  MULTINET: 'Multinet',
  SODEXO: 'Pluxee (Sodexo)',
  EDENRED: 'Edenred',
  SETCARD: 'Setcard',
  TICKET: 'Ticket',
  METROPOL: 'Metropol',
  TOKENFLEX: 'Tokenflex',
  OTHER: 'Diğer Kart',
};
