/*
 * Puts a customer and one of their addresses into the order pad, and keeps both right when answers
 * come late. Picking replaces the choice outright. Reading the full customer, adding an address
 * and removing one go through changeChosen, which drops the change if another customer has been
 * chosen since.
 */
import { withoutAddress } from '@core/customers/address-list';
import { readCloudOrNull } from '@screens/base/cloud-read';
import { customerPath } from '@screens/base/customer-addresses';
import {
  type CustomerAddressDto,
  type CustomerDto,
  customerDtoSchema,
} from '@shared/domain/customers/customer';
import type { OrderDto } from '@shared/domain/orders/order';
import type { ChosenCustomer } from './order-draft';
import type { OrderPad } from './order-pad';

/**
 * The two belong together: addressId refers to one of this customer's addresses, or is null when
 * none is selected.
 */
type Choice = { customer: ChosenCustomer; addressId: string | null };

const chosen = ({ id, name, phone, addresses }: CustomerDto): ChosenCustomer => ({
  id,
  name,
  phone,
  addresses,
});

/**
 * Selects the first address, or none if the customer has none. The new-customer form is closed but
 * keeps its text.
 */
export const pickCustomer = ({ change }: OrderPad, customer: CustomerDto) =>
  change(({ newCustomer }) => ({
    customerQuery: '',
    awaitedCustomer: null,
    customer: chosen(customer),
    addressId: customer.addresses[0]?.id ?? null,
    newCustomer: { ...newCustomer, isOpen: false },
  }));

// Enter came before the answer: it is meant for the only customer found. An order that is sent meanwhile waits for them.
export function awaitCustomer(pad: OrderPad, answer: Promise<readonly CustomerDto[]>) {
  // Remembered from the moment of Enter, to be compared once the answer is here.
  const { customerQuery } = pad.store.getState();
  const awaitedCustomer = answer.then(
    ([first, ...others]) => {
      // Staff may be looking for another one by now.
      const isWanted = pad.store.getState().customerQuery === customerQuery;
      // No match or several leave the choice to staff.
      if (first && others.length === 0 && isWanted) pickCustomer(pad, first);
    },
    () => {},
  );
  // The then callback runs later even for an answer that is already there, so this is set before
  // pickCustomer resets it to null. A failed search resolves too, so whoever waits is not stopped
  // by an error.
  pad.change(() => ({ awaitedCustomer }));
}

// What comes late changes nothing when staff have turned to another customer.
const changeChosen = ({ change }: OrderPad, customerId: string, next: (choice: Choice) => Choice) =>
  change(({ customer, addressId }) => (customer?.id === customerId ? next({ customer, addressId }) : {}));

// An order names its customer, but not the other addresses.
export async function readCustomer(pad: OrderPad, { customerId, addressText }: OrderDto) {
  if (!customerId) return;
  const customer = await readCloudOrNull(customerPath(customerId), customerDtoSchema);
  if (!customer) return;
  // Used only when no address is selected yet, and the text has to match exactly.
  const sameAddress = customer.addresses.find(({ fullText }) => fullText === addressText);
  changeChosen(pad, customerId, ({ addressId }) => ({
    customer: chosen(customer),
    addressId: addressId ?? sameAddress?.id ?? null,
  }));
}

/**
 * The new address goes to the end of the list and becomes the selected one.
 */
export const addAddress = (pad: OrderPad, customerId: string, address: CustomerAddressDto) =>
  changeChosen(pad, customerId, ({ customer }) => ({
    customer: { ...customer, addresses: [...customer.addresses, address] },
    addressId: address.id,
  }));

export const removeAddress = (pad: OrderPad, customerId: string, removedId: string) =>
  changeChosen(pad, customerId, ({ customer, addressId }) => {
    // The selection is worked out together with the shorter list, so both change in one step.
    const { addresses, selectedId } = withoutAddress(customer.addresses, addressId, removedId);
    return { customer: { ...customer, addresses }, addressId: selectedId };
  });
