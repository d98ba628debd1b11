/*
 * Resolves the payment, customer and address chosen for an order into partial orders that the
 * caller merges into its own. Customers come either from typed details, which are saved to the
 * restaurant first, or from an existing id; both ways meet in customerFields.
 */
import type { CreateOrderInput } from '@shared/domain/orders/create-order';
import type { OrderDto } from '@shared/domain/orders/order';
import type { OrderEditInput } from '@shared/domain/orders/order-changes';
import { CloudError } from '../core/cloud-error';
import type { Restaurant } from '../core/restaurant';
import { addAddress, addCustomer, findCustomer, ordersOf } from '../customers/customers';
import type { Customer } from '../customers/practice-customers';
import { shopOf } from '../maps/routes';
import { orderAddress } from './order-address';

// What staff chose becomes what the order copies: how it is paid, who gets it and where.

type ChosenPayment = Pick<OrderEditInput, 'paymentMethod' | 'mealCardBrand' | 'paymentLabel'>;

// The brand goes with a meal card, the label with a method of the restaurant's own.
export function chosenPayment({
  paymentMethod,
  mealCardBrand,
  paymentLabel,
}: ChosenPayment): Partial<OrderDto> {
  // With no method chosen, nothing is returned, so merging the result leaves the payment fields
  // alone.
  if (!paymentMethod) return {};
  // A detail that does not fit the method becomes null instead of being left out, so a change from
  // MEAL_CARD to cash clears the old brand.
  return {
    paymentMethod,
    mealCardBrand: (paymentMethod === 'MEAL_CARD' && mealCardBrand) || null,
    paymentLabel: (paymentMethod === 'OTHER' && paymentLabel) || null,
  };
}

type ChosenCustomer = Pick<CreateOrderInput, 'customerId' | 'customer' | 'addressId'>;

export function chosenCustomer(restaurant: Restaurant, input: ChosenCustomer): Partial<OrderDto> {
  const { customerId, customer: typed, addressId } = input;
  // Typed details win over customerId, and addressId is then ignored: the address is the one just
  // typed, or none.
  if (typed) {
    const customer = addCustomer(restaurant, typed);
    const address = typed.address && addAddress(customer, typed.address);
    return customerFields(restaurant, customer, address?.id);
  }
  if (!customerId) return {};
  const customer = findCustomer(restaurant, customerId, 'orders.customer_not_found');
  return customerFields(restaurant, customer, addressId);
}

/**
 * The count includes the order being made, so this has to run before that order is stored. A
 * customer with two earlier orders gets 3.
 */
function customerFields(restaurant: Restaurant, customer: Customer, addressId?: string): Partial<OrderDto> {
  return {
    customerId: customer.id,
    customerName: customer.name,
    customerPhone: customer.phone,
    customerOrderCount: ordersOf(restaurant, customer.id).length + 1,
    ...(addressId && addressFields(restaurant, customer, addressId)),
  };
}

function addressFields(
  restaurant: Restaurant,
  { addresses }: Customer,
  addressId: string,
): Partial<OrderDto> {
  // Searches this customer's addresses only, so an id that belongs to somebody else gives 404 as
  // well.
  const address = addresses.find(({ id }) => id === addressId);
  if (!address) throw new CloudError(404, 'orders.address_not_found');
  return orderAddress(address, shopOf(restaurant));
}
