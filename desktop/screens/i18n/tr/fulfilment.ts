export const fulfilment = {
  DELIVERY: 'Paket Servis',
  PICKUP: 'Gel-Al',
  DINE_IN: 'Masada Servis',
};
