// What couriers scan from the receipt of a delivery.
export const orderQrPayload = (orderId: string) => `dazazedere://o/${orderId.toLowerCase()}`;
