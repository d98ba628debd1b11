/*
 * Holds one order while staff work on it, in a zustand store wrapped by the methods that may alter
 * it. Each method hands `change` a function from the newest state to the fields that differ.
 * `change` merges them, prices the result and proposes the delivery fee, so a write that went
 * straight to the store would leave both stale. The pad starts with the menu and price rules
 * already known; order-menu.ts later brings fresh ones through the same `change`.
 */
import { type CartAction, cartReducer } from '@core/cart/cart';
import { type CartLineDraft, withPriceTold } from '@core/cart/cart-line';
import { withPortionNote } from '@core/cart/portions';
import { knownMenu } from '@screens/base/menu';
import type { OrderPrefill } from '@screens/base/views/order-prefill';
import { knownPriceRules } from '@screens/order-parts/price-rules';
import type { OrderDto } from '@shared/domain/orders/order';
import type { PaymentChoice } from '@shared/domain/payments/payment-choices';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import type { MealCardBrand } from '@shared/domain/vocabulary/enumerations';
import { createStore } from 'zustand';
import { withProposedFee } from './delivery-fee';
import { type NewCustomer, newOrder } from './order-draft';
import type { OrderKind } from './order-kinds';
import { type OrderPadState, startState, withPrices } from './pad-state';
import { paymentFor, pickedPayment, takenPayment } from './payment';

// A product that only this order knows.
export type QuickProduct = { productId: null; name: string; priceKurus: number; qty: number };

// What the paper pad is at the counter: staff write on it until the order is on its way. Each order screen has its own.
export function createOrderPad(prefill: OrderPrefill | null, edited: OrderDto | null) {
  const store = createStore<OrderPadState>()(() => startState(prefill ?? {}, edited));

  // withPrices also gets the state from before, to compare with. Its result feeds withProposedFee,
  // so keep that order. Even an empty change prices anew, which is how a happy hour ends on an
  // open screen.
  const change = (next: (state: OrderPadState) => Partial<OrderPadState>) =>
    store.setState((state) => withProposedFee(withPrices({ ...state, ...next(state) }, state)));

  const menu = knownMenu();
  // Without a known menu nothing is spread, and isMenuRead stays as startState set it.
  change(() => ({ priceRules: knownPriceRules(), ...(menu && { isMenuRead: true, menu }) }));

  const changeCart = (action: CartAction) => change(({ lines }) => ({ lines: cartReducer(lines, action) }));

  return {
    store,
    change,
    changeCart,

    // The price is told under the rules known at this moment.
    add: (draft: CartLineDraft) =>
      changeCart({ type: 'add', draft: withPriceTold(draft, store.getState().priceRules) }),

    // Skips withPriceTold: staff typed this price, and no rule applies to it.
    addQuickProduct({ productId, name, priceKurus, qty }: QuickProduct) {
      const noVariant = { variantId: null, variantName: null };
      const draft = { productId, productName: name, ...noVariant, unitPriceKurus: priceKurus, modifiers: [] };
      changeCart({ type: 'add', draft, qty });
    },

    // The kitchen reads the portion from the line's note.
    setLinePrice(id: string, unitPriceKurus: number | null, portion: number | null) {
      // Read first, so that the portion is worked into the note the line already has.
      const note = store.getState().lines.find((line) => line.id === id)?.note ?? '';
      changeCart({ type: 'setPrice', id, unitPriceKurus });
      changeCart({ type: 'setNote', id, note: withPortionNote(note, portion) });
    },

    readSettings(settings: RestaurantSettingsDto) {
      // Compares by identity: the same object changes nothing, an equal copy is taken in again.
      if (settings === store.getState().settings) return;
      change(({ payment, fulfilment }) => ({
        settings,
        payment: edited ? payment : takenPayment(payment, fulfilment, settings),
      }));
    },

    pickKind: ({ channel, fulfilment }: OrderKind) =>
      change((state) => {
        if (fulfilment === state.fulfilment) return { channel };
        // Keeps the first payment over several switches. A card at the door becomes cash for
        // pickup; without `??` a further switch would remember the cash.
        const toldPayment = state.toldPayment ?? state.payment;
        const payment = paymentFor({ ...state, payment: toldPayment }, fulfilment);
        return { channel, fulfilment, toldPayment, payment };
      }),

    pickPayment: (choice: PaymentChoice) =>
      change(({ payment, settings }) => ({
        payment: pickedPayment(payment, choice, settings),
        toldPayment: null,
      })),

    pickMealCardBrand: (mealCardBrand: MealCardBrand) =>
      change(({ payment }) => ({ payment: { ...payment, mealCardBrand }, toldPayment: null })),

    typeDeliveryFee: (deliveryFeeKurus: number) => change(() => ({ deliveryFeeKurus, isFeeTyped: true })),

    // A copied Map gives subscribers a new reference to notice.
    measured: (addressId: string, meters: number) =>
      change(({ measuredMeters }) => ({ measuredMeters: new Map(measuredMeters).set(addressId, meters) })),

    // Merges one level deep: `details` is replaced whole, so pass building, floor and door
    // together.
    changeNewCustomer: (next: Partial<NewCustomer>) =>
      change(({ newCustomer }) => ({ newCustomer: { ...newCustomer, ...next } })),

    // Kind and payment stay for the next order.
    startNextOrder: () =>
      change(({ channel, fulfilment, payment, takenCount }) => ({
        ...newOrder({}),
        channel,
        fulfilment,
        payment,
        toldPayment: null,
        takenCount: takenCount + 1,
      })),
  };
}

export type OrderPad = ReturnType<typeof createOrderPad>;
