/*
 * Holds the customer book of a restaurant: finding, adding, editing, archiving and erasing
 * customers, their addresses and their order figures. Phone numbers are normalized before they are
 * compared or stored, which is what makes one number mean one customer. Order counts and last
 * dates are not stored but worked out from the restaurant's orders for each answer. The exported
 * helpers work on a restaurant directly, while openCustomers puts the routes on top and archives a
 * few customers when an evening begins.
 */
import {
  type CustomerAddressDto,
  type CustomerAddressInput,
  type CustomerDto,
  type CustomerErasedDto,
  type CustomerInput,
  type CustomerStatsRow,
  customerAddressInputSchema,
  customerAddressPatchSchema,
  customerInputSchema,
  customerPatchSchema,
} from '@shared/domain/customers/customer';
import { newId } from '@shared/domain/ids/new-id';
import type { OrderDto } from '@shared/domain/orders/order';
import type { RecentOrderSummary } from '@shared/domain/orders/order-changes';
import { normalizeTurkishPhone } from '@shared/domain/text/turkish-phone';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { groupBy } from '../core/group-by';
import { isCancelled, isClosed, NO_ADDRESS } from '../core/order-record';
import type { Restaurant } from '../core/restaurant';
import type { Customer } from './practice-customers';
import { suggestionsFrom } from './suggestions';

function validPhone(typed: string): string {
  const { e164 } = normalizeTurkishPhone(typed);
  if (!e164) throw new CloudError(422, 'customers.invalid_phone');
  return e164;
}

/**
 * Keeps the order of the restaurant's array. recentOrders and customerDto take the end of the
 * result as the newest, so orders must be stored oldest first.
 */
export const ordersOf = ({ orders }: Restaurant, customerId: string): OrderDto[] =>
  orders.filter((order) => order.customerId === customerId && !isCancelled(order));

const HISTORY_ORDERS = 10;
const SUMMARY_MAX = 160;
const GONE_CUSTOMERS = 4;

/**
 * Joins the items to one line, such as "2× Ayran (Büyük), 1× Lahmacun", and cuts it at 160
 * characters, even in the middle of a name.
 */
const recentOrder = ({
  id,
  dailyNumber,
  createdAt,
  grandTotalKurus,
  items,
}: OrderDto): RecentOrderSummary => ({
  id,
  dailyNumber,
  createdAt,
  grandTotalKurus,
  itemsSummary: items
    .map(
      ({ qty, productName, variantName }) =>
        `${qty}× ${productName}${variantName ? ` (${variantName})` : ''}`,
    )
    .join(', ')
    .slice(0, SUMMARY_MAX),
});

// Newest first.
export const recentOrders = (restaurant: Restaurant, customerId: string, count: number) =>
  ordersOf(restaurant, customerId).slice(-count).reverse().map(recentOrder);

/**
 * Expects this customer's orders only, oldest first and without cancelled ones. With no orders the
 * last date is null.
 */
const customerDto = (customer: Customer, orders: readonly OrderDto[]): CustomerDto => ({
  ...customer,
  orderCount: orders.length,
  lastOrderAt: orders.at(-1)?.createdAt ?? null,
});

/**
 * The caller names the error key, so that the 404 fits the request. An undefined id matches nobody
 * and ends there too.
 */
export function findCustomer({ customers }: Restaurant, id: string | undefined, errorKey: string): Customer {
  const customer = customers.find((each) => each.id === id);
  if (!customer) throw new CloudError(404, errorKey);
  return customer;
}

/**
 * Splits the birthday into two fields. Day 5 of month 3 becomes birthDay 5 and birthMonth 3, and
 * null clears both. A missing birthday adds neither field, so a patch leaves the stored one alone.
 */
const withBirthday = ({ birthday, ...fields }: Partial<CustomerInput>) => ({
  ...fields,
  ...(birthday !== undefined && { birthDay: birthday?.day ?? null, birthMonth: birthday?.month ?? null }),
});

const withPhone = ({ customers }: Restaurant, phone: string) =>
  customers.find((customer) => customer.phone === phone);

// The same number is the same customer.
export function addCustomer(restaurant: Restaurant, input: CustomerInput): Customer {
  const phone = validPhone(input.phone);
  const known = withPhone(restaurant, phone);
  if (known) return known;
  // The order of the fields matters: the empty birthday comes before the spread so that a given
  // one replaces it, and the normalized phone comes after it so that it replaces the typed one.
  const customer: Customer = {
    id: newId(),
    birthDay: null,
    birthMonth: null,
    archivedAt: null,
    addresses: [],
    ...withBirthday(input),
    name: input.name,
    phone,
    note: input.note || null,
  };
  restaurant.customers.push(customer);
  return customer;
}

export function addAddress(customer: Customer, input: CustomerAddressInput): CustomerAddressDto {
  // Texts use || so that an empty one becomes null. Coordinates use ??, because 0 is a valid
  // latitude or longitude and must stay.
  const address: CustomerAddressDto = {
    id: newId(),
    label: input.label || null,
    fullText: input.fullText,
    district: input.district || null,
    directions: input.directions || null,
    building: input.building ?? null,
    floor: input.floor ?? null,
    door: input.door ?? null,
    lat: input.lat ?? null,
    lng: input.lng ?? null,
  };
  customer.addresses.push(address);
  return address;
}

export function openCustomers({ app, enter, enterAsOwner, evening }: Core) {
  type ById = { Params: { id: string } };

  function list(restaurant: Restaurant, isArchived: boolean) {
    // Orders are grouped once, which spares a pass over all of them for each customer. Those
    // without a customer form a group that nobody asks for.
    const orders = groupBy(
      restaurant.orders.filter((order) => !isCancelled(order)),
      ({ customerId }) => customerId,
    );
    return restaurant.customers
      .filter(({ archivedAt }) => (archivedAt !== null) === isArchived)
      .map((customer) => customerDto(customer, orders.get(customer.id) ?? []));
  }

  // Address routes carry no customer id, so the owner is found through the address. Both are
  // returned because a delete has to change the owner's array.
  function addressOf({ customers }: Restaurant, id: string) {
    const customer = customers.find(({ addresses }) => addresses.some((address) => address.id === id));
    const address = customer?.addresses.find((each) => each.id === id);
    if (!customer || !address) throw new CloudError(404, 'customers.address_not_found');
    return { customer, address };
  }

  app.get('/customers/snapshot', async (request) => list(enter(request).restaurant, false));
  app.get('/customers/archived', async (request) => list(enter(request).restaurant, true));

  app.get('/customers/stats', async (request): Promise<CustomerStatsRow[]> => {
    const { orders } = enter(request).restaurant;
    // Only closed orders count as spending, unlike the order count elsewhere, which also includes
    // open ones. Dropping orders without a customer is what makes the cast to string below hold.
    const closed = orders.filter((order) => order.customerId !== null && isClosed(order));
    return [...groupBy(closed, ({ customerId }) => customerId as string)].map(([customerId, theirs]) => ({
      customerId,
      spendKurus: theirs.reduce((sum, { grandTotalKurus }) => sum + grandTotalKurus, 0),
      source: mostFrequent(theirs.map(({ channel }) => channel))!,
    }));
  });

  app.get<ById>('/customers/:id', async (request) => {
    const { restaurant } = enter(request);
    const customer = findCustomer(restaurant, request.params.id, 'customers.not_found');
    return {
      ...customerDto(customer, ordersOf(restaurant, customer.id)),
      recentOrders: recentOrders(restaurant, customer.id, HISTORY_ORDERS),
    };
  });

  app.post('/customers', async (request) => {
    const { restaurant } = enter(request);
    const input = customerInputSchema.parse(request.body);
    // Must come before addCustomer, which would quietly return the existing customer instead of
    // refusing.
    refuseTakenPhone(restaurant, validPhone(input.phone));
    const customer = addCustomer(restaurant, input);
    return customerDto(customer, ordersOf(restaurant, customer.id));
  });

  app.patch<ById>('/customers/:id', async (request) => {
    const { restaurant } = enter(request);
    const customer = findCustomer(restaurant, request.params.id, 'customers.not_found');
    const patch = withBirthday(customerPatchSchema.parse(request.body));
    const phone = patch.phone === undefined ? customer.phone : validPhone(patch.phone);
    // Skipped for an unchanged number, since the search would find this very customer and refuse
    // the edit.
    if (phone !== customer.phone) refuseTakenPhone(restaurant, phone);
    // The phone is assigned last, so the normalized form wins over the typed one in the patch.
    Object.assign(customer, cleared(patch), { phone });
    return customerDto(customer, ordersOf(restaurant, customer.id));
  });

  for (const action of ['archive', 'restore']) {
    app.post<ById>(`/customers/:id/${action}`, async (request) => {
      const { restaurant } = enter(request);
      const customer = findCustomer(restaurant, request.params.id, 'customers.not_found');
      // Archiving twice renews the date; restoring somebody who isn't archived changes nothing.
      customer.archivedAt = action === 'archive' ? new Date().toISOString() : null;
      return customerDto(customer, ordersOf(restaurant, customer.id));
    });
  }

  app.delete<ById>('/customers/:id', async (request): Promise<CustomerErasedDto> => {
    const { restaurant } = enterAsOwner(request);
    const { id } = findCustomer(restaurant, request.params.id, 'customers.not_found');
    // The customer's record and addresses go, but orders keep their customerId, so sales can still
    // be grouped.
    restaurant.customers = restaurant.customers.filter((each) => each.id !== id);
    // What was sold stays in the books. An order that is still under way needs its address.
    for (const order of restaurant.orders) {
      if (order.customerId !== id || !(isClosed(order) || isCancelled(order))) continue;
      // Read first and put back after NO_ADDRESS is spread, so distance and delivery time survive
      // whatever it holds for them.
      const { distanceMeters, etaMinutes } = order;
      Object.assign(order, {
        customerName: null,
        customerPhone: null,
        ...NO_ADDRESS,
        distanceMeters,
        etaMinutes,
      });
    }
    return { id, deletedAt: new Date().toISOString() };
  });

  app.get<ById>('/customers/:id/suggestions', async (request) => {
    const { restaurant } = enter(request);
    // There is no customer lookup here: an id without orders gives suggestionsFrom an empty list,
    // not a 404.
    return suggestionsFrom(ordersOf(restaurant, request.params.id));
  });

  app.post<ById>('/customers/:id/addresses', async (request) => {
    const { restaurant } = enter(request);
    const customer = findCustomer(restaurant, request.params.id, 'customers.not_found');
    return addAddress(customer, customerAddressInputSchema.parse(request.body));
  });

  app.patch<ById>('/customers/addresses/:id', async (request) => {
    const { address } = addressOf(enter(request).restaurant, request.params.id);
    // Changes the address inside the customer's array and returns it. Fields absent from the patch
    // keep their values.
    return Object.assign(address, cleared(customerAddressPatchSchema.parse(request.body)));
  });

  app.delete<ById>('/customers/addresses/:id', async (request, reply) => {
    const { customer, address } = addressOf(enter(request).restaurant, request.params.id);
    customer.addresses = customer.addresses.filter((each) => each !== address);
    return reply.code(204).send();
  });

  // Some have moved away since.
  evening.begins(({ customers }) => {
    // Takes the end of the array: of 200 customers the 197th to 200th. With four or fewer, all are
    // archived.
    for (const customer of customers.slice(-GONE_CUSTOMERS)) customer.archivedAt = new Date().toISOString();
  });
}

/**
 * Archived customers count as well, so their number can't be given to somebody new while they
 * might be restored.
 */
function refuseTakenPhone(restaurant: Restaurant, phone: string) {
  if (withPhone(restaurant, phone)) throw new CloudError(409, 'customers.phone_exists');
}

// An emptied text is none.
const cleared = (patch: object) =>
  Object.fromEntries(Object.entries(patch).map(([field, value]) => [field, value === '' ? null : value]));

/**
 * Groups equal values and takes one from the largest group. The sort is stable, so on a tie the
 * group that came first wins. An empty input gives undefined.
 */
function mostFrequent<Value>(values: readonly Value[]): Value | undefined {
  const groups = [...groupBy(values, (value) => value).values()];
  return groups.sort((a, b) => b.length - a.length)[0]?.[0];
}
