/**
 * Turkish column headings for the list of customers to win back.
 */
export const cols = {
  actions: 'İşlem',
  customer: 'Müşteri',
  lastMessage: 'Son mesaj',
  lastOrder: 'Son sipariş',
  orders: 'Sipariş',
  total: 'Toplam',
};
