/*
 * Serves the routes under /integrations/accounts/:id/store, where a restaurant reads and changes
 * its store on a platform. A request leads through the restaurant and the account id to one Store
 * object, and a control that the platform may lack is checked in the store's `can` before a
 * change. The handlers parse bodies with the shared schemas and write into that same object, so a
 * later read shows what an earlier write left. Answers about the store and its menu are put
 * together from this state at the moment of asking.
 */
import {
  platformBusyInputSchema,
  platformCategoryStatusInputSchema,
  platformCourierInputSchema,
  platformDeliveryAreaInputSchema,
  platformDeliveryAreaStatusInputSchema,
  platformDeliveryTimeInputSchema,
  platformPaymentMethodInputSchema,
  platformPrepTimeInputSchema,
  platformProductStatusInputSchema,
  platformSalesChannelSchema,
  platformStoreCloseInputSchema,
  type StoreCapabilities,
} from '@shared/records/integrations/store-controls';
import type {
  PlatformDeliveryAreas,
  PlatformMenu,
  PlatformStoreInfo,
} from '@shared/records/integrations/store-details';
import {
  type PlatformWorkingHours,
  platformDailyHoursInputSchema,
  platformWorkingHoursInputSchema,
} from '@shared/records/integrations/store-hours';
import type { FastifyRequest } from 'fastify';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import type { Restaurant } from '../core/restaurant';
import { findAccount } from './accounts';
import { ETA_OPTIONS, type Store, storeOf } from './store-state';

/**
 * Keeps the name of a capability whose type is boolean and turns the others into never, so that
 * Control below is left with the on/off capabilities. The list productStatuses drops out this way
 * and needs its own check in the products route.
 */
type Flag = { [Name in keyof StoreCapabilities]: StoreCapabilities[Name] extends boolean ? Name : never };
type Control = Flag[keyof Flag];
type ById = { Params: { id: string } };
type ByPart = { Params: { id: string; part: string } };

// What the restaurant asks of its store on a platform. Each platform offers less than all of it.
export function openPlatformStores({ app, enter }: Core) {
  const path = (rest: string) => `/integrations/accounts/:id/store${rest}`;

  // Hands the store back, so that the check can stand in front of a write in one expression.
  // Without a control there is nothing to check and the store passes.
  const need = (store: Store, control: Control | undefined): Store => {
    if (control && !store.can[control]) throw new CloudError(409, 'integrations.store_action_unsupported');
    return store;
  };
  // The account is looked up within the restaurant that the request has entered, not by its id
  // alone.
  const find = ({ restaurant }: { restaurant: Restaurant }, request: FastifyRequest<ById>) =>
    storeOf(restaurant, findAccount(restaurant, request.params.id));
  // A missing capability throws here, before the handler holds the store, so a refused request
  // leaves the state as it was.
  const ask = (request: FastifyRequest<ById>, control?: Control) =>
    need(find(enter(request), request), control);

  // Gives the element of the list itself, not a copy: the callers change the store by assigning to
  // it. An id that isn't in the list is answered with 502, as a failure of the platform, and not
  // with 404.
  function partOf<Part extends { id: string }>(parts: readonly Part[], { params }: FastifyRequest<ByPart>) {
    const part = parts.find(({ id }) => id === params.part);
    if (!part) throw new CloudError(502, 'integrations.platform_error');
    return part;
  }

  app.get<ById>(path('/info'), async (request) => infoOf(ask(request)));

  app.post<ById>(path('/open'), async (request) => {
    const store = ask(request);
    store.open.on();
    return infoOf(store);
  });

  app.post<ById>(path('/close'), async (request) => {
    const store = ask(request);
    const { minutes } = platformStoreCloseInputSchema.parse(request.body);
    // Without minutes the second argument is empty and the check is skipped, so closing with no
    // end needs no capability. With minutes the platform must offer timedClose, or need throws
    // before the store is closed.
    need(store, minutes && 'timedClose').open.off(minutes);
    return infoOf(store);
  });

  app.post<ById>(path('/busy'), async (request) => {
    const { busy, minutes = 0 } = platformBusyInputSchema.parse(request.body);
    // A store that is no longer busy goes back to 0, whatever minutes came along: busy with 15
    // gives 15, not busy with 15 gives 0. Busy without minutes also gives 0.
    ask(request, 'busy').extraMinutes = busy ? minutes : 0;
    return { ok: true };
  });

  app.post<ById>(path('/courier'), async (request) => {
    const { enabled, minutes } = platformCourierInputSchema.parse(request.body);
    const { courier } = ask(request, 'restaurantCourier');
    if (enabled) courier.on();
    else courier.off(minutes);
    return { ok: true };
  });

  app.post<ById>(path('/prep-time'), async (request) => {
    // The left side runs first, so a platform without this control answers 409 before the body is
    // looked at. If parsing then fails, the old value stays.
    ask(request, 'prepTime').prepMinutes = platformPrepTimeInputSchema.parse(request.body).minutes;
    return { ok: true };
  });

  app.post<ById>(path('/delivery-time'), async (request) => {
    const store = ask(request, 'deliveryTime');
    // Having the capability isn't enough here: a store whose delivery type is GO is refused as
    // well.
    if (store.deliveryType === 'GO') throw new CloudError(409, 'integrations.delivery_time_own_courier_only');
    const { min, max } = platformDeliveryTimeInputSchema.parse(request.body);
    store.deliveryTime = { min, max };
    // The new range also replaces the times of each area. After 30 to 45, an area that had its own
    // 50 to 60 has 30 to 45 too.
    for (const area of store.areas) Object.assign(area, { minMinutes: min, maxMinutes: max });
    return { ok: true };
  });

  app.get<ById>(path('/menu'), async (request) => menuOf(enter(request).restaurant, ask(request)));

  app.put<ByPart>(path('/products/:part/status'), async (request) => {
    const store = ask(request);
    const { status } = platformProductStatusInputSchema.parse(request.body);
    // The allowed statuses are a list that differs by store, so need can't check them. The refusal
    // carries the same error as a missing control.
    if (!store.can.productStatuses.includes(status))
      throw new CloudError(409, 'integrations.store_action_unsupported');
    // Kept apart from the menu, by product id. A product without an entry counts as ACTIVE when
    // the menu is read.
    store.productStatuses.set(request.params.part, status);
    return { ok: true };
  });

  app.put<ByPart>(path('/categories/:part/status'), async (request) => {
    // Only closed categories are remembered, so opening one means forgetting it. Repeating either
    // request changes nothing.
    const { closedCategories } = ask(request, 'categoryStatus');
    const { status } = platformCategoryStatusInputSchema.parse(request.body);
    if (status === 'ACTIVE') closedCategories.delete(request.params.part);
    else closedCategories.add(request.params.part);
    return { ok: true };
  });

  app.get<ById>(path('/working-hours'), async (request): Promise<PlatformWorkingHours> => {
    const { days, splitDays } = ask(request, 'workingHours');
    // The splitDays key is sent only if there are such days.
    return splitDays.length > 0 ? { days, splitDays } : { days };
  });

  app.put<ById>(path('/working-hours'), async (request) => {
    const store = ask(request, 'workingHours');
    const { days, confirmSplit } = platformWorkingHoursInputSchema.parse(request.body);
    // Saving replaces the days and empties splitDays, so split hours would be lost. The caller has
    // to confirm that once; after the save the list is empty and the next one needs no
    // confirmation.
    if (store.splitDays.length > 0 && !confirmSplit)
      throw new CloudError(409, 'integrations.trendyol_split_hours');
    Object.assign(store, { days, splitDays: [] });
    return { ok: true };
  });

  app.put<ById>(path('/daily-hours'), async (request) => {
    ask(request, 'dailyHours').dailyHours = platformDailyHoursInputSchema.parse(request.body);
    return { ok: true };
  });

  app.get<ById>(path('/delivery-areas'), async (request): Promise<PlatformDeliveryAreas> => {
    const { areas, can } = ask(request, 'deliveryAreas');
    // Areas can be read without being editable. The list of choices is then empty, in line with
    // the edit route, which would refuse.
    const editable = can.deliveryAreaEdit;
    return { areas, editable, etaOptions: editable ? ETA_OPTIONS : [] };
  });

  app.put<ByPart>(path('/delivery-areas/:part'), async (request) => {
    const { areas } = ask(request, 'deliveryAreaEdit');
    const input = platformDeliveryAreaInputSchema.parse(request.body);
    // The eta may be left out; one that is given has to be among the options. The check comes
    // before the assignment, so a refused eta leaves the area untouched.
    if (input.eta && !ETA_OPTIONS.includes(input.eta))
      throw new CloudError(422, 'integrations.zone_eta_invalid');
    return Object.assign(partOf(areas, request), input);
  });

  app.put<ByPart>(path('/delivery-areas/:part/status'), async (request) => {
    const { areas } = ask(request, 'deliveryAreaStatus');
    const { active } = platformDeliveryAreaStatusInputSchema.parse(request.body);
    return Object.assign(partOf(areas, request), { active });
  });

  app.get<ById & { Querystring: { channel?: string } }>(path('/payment-methods'), async (request) => {
    const { payments } = ask(request, 'paymentMethods');
    // A query without a channel means DELIVERY, while an unknown channel fails in the schema
    // instead of falling back.
    return { methods: payments[platformSalesChannelSchema.default('DELIVERY').parse(request.query.channel)] };
  });

  app.post<ByPart>(path('/payment-methods/:part'), async (request) => {
    const { payments } = ask(request, 'paymentMethodAdd');
    // Adding switches on a method that the DELIVERY list already holds. The list doesn't grow, and
    // an id outside it is refused by partOf.
    return Object.assign(partOf(payments.DELIVERY, request), { active: true });
  });

  app.put<ByPart>(path('/payment-methods/:part'), async (request) => {
    const { payments } = ask(request, 'paymentMethods');
    const { active, channel = 'DELIVERY' } = platformPaymentMethodInputSchema.parse(request.body);
    const method = partOf(payments[channel], request);
    // A locked method can be switched neither on nor off here, and the answer is that of a failing
    // platform.
    if (method.locked) throw new CloudError(502, 'integrations.platform_error');
    return Object.assign(method, { active });
  });
}

/**
 * A null for prepMinutes or courierAvailable means that the platform has no such control, which
 * differs from 0 or false. Both sales channels repeat the one open switch, as the store keeps no
 * state for each channel.
 */
function infoOf({ account, can, open, courier, prepMinutes, deliveryType }: Store): PlatformStoreInfo {
  const isOpen = open.isOn();
  return {
    name: account.label,
    open: isOpen,
    prepMinutes: can.prepTime ? prepMinutes : null,
    courierAvailable: can.restaurantCourier ? courier.isOn() : null,
    rating: 4.6,
    deliveryType,
    ...(can.salesChannels && {
      channels: [
        { channel: 'DELIVERY', open: isOpen },
        { channel: 'PICKUP', open: isOpen },
      ],
    }),
  };
}

// One platform takes states, but never tells them.
function menuOf({ categories }: Restaurant, { account, can, productStatuses, closedCategories }: Store) {
  // For this platform a product reads UNKNOWN even after its status was stored. Categories work
  // differently: their status is left out entirely where the platform has no control for it.
  const tellsStates = account.platform !== 'FUUDY';
  return {
    categories: categories.map(({ id, name, products }) => ({
      id,
      name,
      ...(can.categoryStatus && { status: closedCategories.has(id) ? 'INACTIVE' : 'ACTIVE' }),
      products: products.map((product) => ({
        id: product.id,
        name: product.name,
        priceKurus: product.priceKurus,
        status: tellsStates ? (productStatuses.get(product.id) ?? 'ACTIVE') : 'UNKNOWN',
      })),
    })),
  } satisfies PlatformMenu;
}
