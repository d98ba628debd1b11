import { phoneFeeDistanceMeters, phoneFeePrefill } from '@core/orders/phone-delivery-fee';
import { phoneDeliveryFeeQuote } from '@shared/domain/pricing/delivery-fees';
import type { OrderPadState } from './pad-state';

function chosenAddress({ customer, addressId, newCustomer }: OrderPadState) {
  if (customer && addressId) return customer.addresses.find(({ id }) => id === addressId) ?? null;
  return newCustomer.isOpen ? newCustomer.pick : null;
}

export const measuredDistance = ({ addressId, measuredMeters }: OrderPadState) =>
  measuredMeters.get(addressId ?? '') ?? null;

// The menu's copy can be ten minutes old, but it is there before the settings, and without a line.
const flatFeeKurus = ({ settings, menu }: OrderPadState) =>
  settings?.defaultDeliveryFeeKurus ?? menu?.restaurant.defaultDeliveryFeeKurus ?? 0;

export function feeQuote(state: OrderPadState) {
  const { settings } = state;
  const address = chosenAddress(state);
  return phoneDeliveryFeeQuote({
    mode: settings?.phoneDeliveryFee.mode ?? 'flat',
    tiers: settings?.deliveryTiers ?? [],
    flatFeeKurus: flatFeeKurus(state),
    distanceMeters: phoneFeeDistanceMeters(settings, address, address && measuredDistance(state)),
  });
}

// Until staff type a fee, it follows address, kind and settings. Where nobody delivers, the last one stays; the first
// delivery has none yet.
export function withProposedFee(state: OrderPadState): OrderPadState {
  if (!state.menu || state.fulfilment !== 'DELIVERY' || state.isFeeTyped) return state;
  const lastKurus = state.deliveryFeeKurus || flatFeeKurus(state);
  return { ...state, deliveryFeeKurus: phoneFeePrefill(feeQuote(state)) ?? lastKurus };
}
