import { phoneFeeDistanceMeters, phoneFeePrefill } from '@core/orders/phone-delivery-fee';
import { phoneDeliveryFeeQuote } from '@shared/domain/pricing/delivery-fees';
import type { OrderPadState } from './pad-state';

function chosenAddress({ customer, addressId, newCustomer }: OrderPadState) {
  if (customer && addressId) return customer.addresses.find(({ id }) => id === addressId) ?? null;
  return newCustomer.isOpen ? newCustomer.pick : null;
}

export const measuredDistance = ({ addressId, measuredMeters }: OrderPadState) =>
  measuredMeters.get(addressId ?? '') ?? null;

export function feeQuote(state: OrderPadState) {
  const { settings, menu } = state;
  const address = chosenAddress(state);
  return phoneDeliveryFeeQuote({
    mode: settings?.phoneDeliveryFee.mode ?? 'flat',
    tiers: settings?.deliveryTiers ?? [],
    flatFeeKurus: menu?.restaurant.defaultDeliveryFeeKurus ?? 0,
    distanceMeters: phoneFeeDistanceMeters(settings, address, address && measuredDistance(state)),
  });
}

// Until staff type a fee, it follows address, kind and settings.
export function withProposedFee(state: OrderPadState): OrderPadState {
  if (!state.menu || state.fulfilment !== 'DELIVERY' || state.isFeeTyped) return state;
  return { ...state, deliveryFeeKurus: phoneFeePrefill(feeQuote(state)) ?? state.deliveryFeeKurus };
}
