/*
 * Lets a restaurant keep named lists of customers and give all members of a list a gift. Lists
 * hold only customer ids; names, order figures and consent are looked up when a list is opened, so
 * they follow the customer records. Reading needs a signed-in user, while changes and gifts need
 * the owner. Routes that change a list find it first, alter it in place and stamp updatedAt.
 */
import { newId } from '@shared/domain/ids/new-id';
import {
  type CustomerList,
  type CustomerListDetail,
  type CustomerListGiftResult,
  type CustomerListMember,
  customerListGiftInputSchema,
  customerListMembersInputSchema,
  customerListNameInputSchema,
} from '@shared/records/winback/customer-lists';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import { standingOf } from '../winback/contact-book';
import { customersWhoOrdered, optOutOf } from '../winback/lapsed-customers';
import { grantGift } from './gifts';

type List = { id: string; name: string; updatedAt: string; memberIds: Set<string> };

/**
 * A practice restaurant starts with one list of its first 12 customers, or fewer if it has fewer;
 * others start with none.
 */
const firstLists = ({ practice, customers }: Restaurant): List[] =>
  practice
    ? [
        {
          id: newId(),
          name: 'Hafta sonu müdavimleri',
          updatedAt: new Date().toISOString(),
          memberIds: new Set(customers.slice(0, 12).map(({ id }) => id)),
        },
      ]
    : [];

/**
 * The Set itself would turn into an empty object in JSON, so only its size goes out.
 */
const rowOf = ({ memberIds, ...list }: List): CustomerList => ({ ...list, memberCount: memberIds.size });

export function openCustomerLists({ app, enter, enterAsOwner }: Core) {
  type ById = { Params: { id: string } };
  // The array sits in an object so that a delete can put a filtered array in its place and later
  // requests see it.
  const listsOf = perRestaurant((restaurant) => ({ all: firstLists(restaurant) }));

  function findList(restaurant: Restaurant, id: string): List {
    const list = listsOf(restaurant).all.find((each) => each.id === id);
    if (!list) throw new CloudError(404, 'customers.list_not_found');
    return list;
  }

  // Members come in the order of the restaurant's customers, not in the order they were added, and
  // an id without a customer gives no row. Whoever has ordered gets the row that
  // customersWhoOrdered computed; the others get one with zero orders and no last date.
  function membersOf(restaurant: Restaurant, { memberIds }: List): CustomerListMember[] {
    const ordered = new Map(customersWhoOrdered(restaurant).map((row) => [row.customerId, row]));
    return restaurant.customers
      .filter(({ id }) => memberIds.has(id))
      .map(
        ({ id, name, phone }) =>
          ordered.get(id) ?? {
            customerId: id,
            name,
            phone,
            orderCount: 0,
            totalSpentKurus: 0,
            lastOrderAt: null,
            daysSince: null,
            ...standingOf(restaurant, id),
            optOut: optOutOf(phone),
          },
      );
  }

  const detailOf = (restaurant: Restaurant, list: List): CustomerListDetail => ({
    ...rowOf(list),
    members: membersOf(restaurant, list),
  });

  // Object.assign returns the list itself, so callers can stamp it and pass it on in one
  // expression.
  const changed = (list: List) => Object.assign(list, { updatedAt: new Date().toISOString() });

  app.get('/customers/lists', async (request) => listsOf(enter(request).restaurant).all.map(rowOf));

  app.post('/customers/lists', async (request) => {
    const { name } = customerListNameInputSchema.parse(request.body);
    const list = { id: newId(), name, updatedAt: new Date().toISOString(), memberIds: new Set<string>() };
    listsOf(enterAsOwner(request).restaurant).all.push(list);
    return rowOf(list);
  });

  app.get<ById>('/customers/lists/:id', async (request) => {
    const { restaurant } = enter(request);
    return detailOf(restaurant, findList(restaurant, request.params.id));
  });

  app.patch<ById>('/customers/lists/:id', async (request) => {
    const list = findList(enterAsOwner(request).restaurant, request.params.id);
    return rowOf(changed(Object.assign(list, customerListNameInputSchema.parse(request.body))));
  });

  app.delete<ById>('/customers/lists/:id', async (request, reply) => {
    const { restaurant } = enterAsOwner(request);
    const state = listsOf(restaurant);
    const list = findList(restaurant, request.params.id);
    // Compares by identity with the list just found; an unknown id has already ended in a 404.
    state.all = state.all.filter((each) => each !== list);
    return reply.code(204).send();
  });

  app.post<ById>('/customers/lists/:id/members', async (request) => {
    const { restaurant } = enterAsOwner(request);
    const list = findList(restaurant, request.params.id);
    const { add, remove } = customerListMembersInputSchema.parse(request.body);
    // Adding comes first, so an id in both add and remove ends up outside the list. Adding a
    // member twice has no effect, as the ids are a Set.
    for (const id of add) list.memberIds.add(id);
    for (const id of remove) list.memberIds.delete(id);
    return detailOf(restaurant, changed(list));
  });

  app.post<ById>('/customers/lists/:id/gifts', async (request): Promise<CustomerListGiftResult> => {
    const { restaurant } = enterAsOwner(request);
    const { name, gift } = customerListGiftInputSchema.parse(request.body);
    const members = membersOf(restaurant, findList(restaurant, request.params.id));
    // The filter does the granting as it goes. Members who opted out never reach grantGift, and it
    // returns null for those who still hold an unused, unexpired gift of this name. Of 12 members
    // with 2 opted out and 1 still holding, 9 are granted and 3 skipped, so a repeated request
    // doesn't double the gifts.
    const granted = members.filter(
      ({ customerId, optedOut }) => !optedOut && grantGift(restaurant, customerId, name, gift),
    ).length;
    return { granted, skipped: members.length - granted };
  });
}
