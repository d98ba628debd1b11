export const fulfilment = { DELIVERY: 'Paket Servis', DINE_IN: 'Masada Servis', PICKUP: 'Gel-Al' };
