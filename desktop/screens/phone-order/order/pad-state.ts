import type { CartLine } from '@core/cart/cart-line';
import { withPricesOfKind } from '@core/cart/kind-prices';
import { applyPriceRules, type PricedMenu } from '@core/menu/priced-menu';
import type { OrderPrefill } from '@screens/base/views/order-prefill';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import type { OrderDto } from '@shared/domain/orders/order';
import type { OrderEditInput } from '@shared/domain/orders/order-changes';
import { type PriceRuleDto, priceRuleActiveAt, pricingChannelOf } from '@shared/domain/pricing/price-rules';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import { editedOrder, hasDeliveryAddress, newOrder, type OrderDraft, totalsOf } from './order-draft';
import type { Payment } from './payment';

export type OrderPadState = OrderDraft & {
  // The order being changed; null for a new one.
  edited: OrderDto | null;
  // Its lines as the cloud has them; null while they are not in the cart.
  storedLines: readonly CartLine[] | null;
  // The change that was sent last, with its lines, when nobody heard whether it arrived.
  unheard: { lines: readonly CartLine[]; edit: OrderEditInput } | null;
  // An order to change or to repeat, until its lines are in the cart.
  earlierOrder: OrderDto | null;
  // What was chosen before the kind changed: a card at the door comes back with the delivery.
  toldPayment: Payment | null;
  settings: RestaurantSettingsDto | null;
  // False until it is known whether there is a menu.
  isMenuRead: boolean;
  menu: MenuSnapshot | null;
  // Null: not read yet.
  priceRules: readonly PriceRuleDto[] | null;
  // The ids of those that hold at this hour.
  rulesInForce: string;
  // The menu at the prices of this kind of order.
  priced: PricedMenu | null;
  // By saved address, how far it is by road.
  measuredMeters: ReadonlyMap<string, number>;
  // Another address of the customer is being typed: until it is saved, the order would go to the one chosen before.
  isAddressUnsaved: boolean;
  // Until staff see whom Enter has found.
  awaitedCustomer: Promise<void> | null;
  isSending: boolean;
  refusal: { errorKey: string; issues: readonly string[] } | null;
  // How many orders were taken on this screen.
  takenCount: number;
};

export const startState = (prefill: OrderPrefill, edited: OrderDto | null): OrderPadState => ({
  ...(edited ? editedOrder(edited) : newOrder(prefill)),
  edited,
  storedLines: null,
  unheard: null,
  earlierOrder: edited ?? prefill.repeatOrder ?? null,
  toldPayment: null,
  settings: null,
  isMenuRead: false,
  menu: null,
  priceRules: null,
  rulesInForce: '',
  priced: null,
  measuredMeters: new Map(),
  isAddressUnsaved: false,
  awaitedCustomer: null,
  isSending: false,
  refusal: null,
  takenCount: 0,
});

const PRICED_BY = ['menu', 'priceRules', 'rulesInForce', 'channel', 'fulfilment'] as const;

// Lines that are in the cart keep the prices that the customer heard, unless the customer of a new order would rather fetch
// it, or not any more.
export function withPrices(changed: OrderPadState, before: OrderPadState): OrderPadState {
  const { menu, priceRules, lines, edited } = changed;
  const now = Date.now();
  const rules = (priceRules ?? []).filter((rule) => priceRuleActiveAt(rule, now));
  const state = { ...changed, rulesInForce: rules.map(({ id }) => id).join() };
  if (PRICED_BY.every((field) => state[field] === before[field])) return state;
  if (!menu) return { ...state, priced: null };
  const pricedFor = ({ channel, fulfilment }: OrderPadState) =>
    applyPriceRules(menu, rules, pricingChannelOf(channel, fulfilment), now);
  const priced = pricedFor(state);
  if (edited || state.fulfilment === before.fulfilment) return { ...state, priced };
  return { ...state, priced, lines: withPricesOfKind(lines, pricedFor(before).menu, priced.menu) };
}

export const canConfirm = (state: OrderPadState) =>
  !state.isSending &&
  state.earlierOrder === null &&
  state.lines.length > 0 &&
  totalsOf(state) !== null &&
  hasDeliveryAddress(state) &&
  !state.isAddressUnsaved &&
  state.priced !== null;
