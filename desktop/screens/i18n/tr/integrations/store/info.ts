/**
 * Turkish texts for a store's facts; {{minutes}} 20 renders "Hazırlama 20 dk".
 */
export const info = {
  courierOff: 'Restoran kuryesi kapalı',
  courierOn: 'Restoran kuryesi açık',
  deliveryGo: 'Platform kuryesi',
  deliveryStore: 'Kendi kuryeniz',
  name: '{{name}}',
  prep: 'Hazırlama {{minutes}} dk',
  rating: 'Puan {{rating}}',
};
