import type { Restaurant } from '../core/restaurant';
import { newOrderLink } from '../order-links/order-link-book';

const CODE_PREFIX_LENGTH = 4;
const TEXT = 'Menümüz ve siparişiniz için size özel bağlantı:';

// Brings a customer to the menu in their own name. The chat shows only how the link's code begins.
export function orderLinkMessage(restaurant: Restaurant, phone: string, text: string | null = null) {
  const { code, expiresAt } = newOrderLink(restaurant, phone);
  return {
    type: 'order_link',
    text: text || TEXT,
    orderLink: { codePrefix: code.slice(0, CODE_PREFIX_LENGTH), expiresAt },
  };
}
