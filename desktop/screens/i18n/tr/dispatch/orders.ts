/**
 * Turkish texts for the ready-to-dispatch list; {{step}} 2 renders "2. durak".
 */
export const orders = {
  title: 'Dağıtılacak Siparişler',
  empty: 'Dağıtıma hazır sipariş yok',
  number: '#{{number}}',
  noCustomer: 'Müşteri yok',
  courier: 'Kurye: {{name}}',
  stop: '{{step}}. durak',
};
