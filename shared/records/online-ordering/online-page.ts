/*
 * Zod schemas for the data that a guest's ordering page gets: the bootstrap with which it starts,
 * the menu, the state of an order and a few small answers. The bootstrap is put together from the
 * smaller schemas here, so a change to one of those reaches it too. Amounts are integers in fields
 * ending in Kurus. A nullable field must be sent, if need be as null, while a field with a default
 * may be left out and is filled in on parsing. The schemas check shapes and ranges; whether two
 * fields agree with each other is up to the sender.
 */
import { DELIVERY_REFUSALS } from '@shared/domain/delivery/delivery-zones';
import { ONLINE_CLOSED_REASONS } from '@shared/domain/delivery/opening-hours';
import { MEAL_CARD_BRANDS, ORDER_STATUSES, PAYMENT_METHODS } from '@shared/domain/vocabulary/enumerations';
import { instant, integer, uuid } from '@shared/fields/values';
import * as z from 'zod';

// What the restaurant's own ordering page tells a guest.

export const onlineFulfilmentSchema = z.enum(['DELIVERY', 'PICKUP']);

/**
 * The values come from the domain list, so a reason added there is accepted here without an edit.
 */
export const onlineClosedReasonSchema = z.enum(ONLINE_CLOSED_REASONS);

/**
 * The zone refusals below are this enum less address_needed, so that value has to stay in the
 * domain list.
 */
export const deliveryRefusalSchema = z.enum(DELIVERY_REFUSALS);

// Why a known address can't be served.
export const zoneRefusalSchema = deliveryRefusalSchema.exclude(['address_needed']);

/**
 * Used for courier, destination and shop. Extending it makes a new schema, so the courier's `at`
 * isn't asked of the other two.
 */
const position = z.object({ lat: z.number(), lng: z.number() });
/**
 * A missing key and a null both come out as null, so a reader has one case to test for a step not
 * yet reached.
 */
const notYet = instant.nullable().default(null);
/**
 * The default replaces undefined and nothing else, so 0 minutes stays apart from an unknown time.
 */
const unknownMinutes = integer.nullable().default(null);
/**
 * An empty string passes unchanged and doesn't turn into null.
 */
const noText = z.string().nullable().default(null);

// Pages and servers of different age talk to each other, so whatever came later has a default.
export const publicOrderStatusDtoSchema = z.object({
  orderId: uuid,
  dailyNumber: integer,
  status: z.enum(ORDER_STATUSES),
  fulfilmentType: onlineFulfilmentSchema,
  grandTotalKurus: integer,
  paymentText: z.string(),
  placedAt: instant,
  etaMinutes: integer.nullable(),
  courierFirstName: z.string().nullable(),
  // Shared only while the order is on its way.
  courierLocation: position.extend({ at: instant }).nullable().default(null),
  destination: position.nullable().default(null),
  shop: position.nullable().default(null),
  mapsClientKey: noText,
  mapProvider: z.enum(['google', 'mapbox', 'openfreemap']).default('google'),
  mapboxToken: noText,
  courierHasOtherPackage: z.boolean().default(false),
  stopsBefore: integer.min(0).nullable().optional(),
  // Routes are encoded polylines.
  courierRoute: noText,
  liveEtaMinutes: unknownMinutes,
  shopRoute: noText,
  shopEtaMinutes: unknownMinutes,
  estimateMinutes: unknownMinutes,
  ratingToken: noText,
  acceptedAt: notYet,
  readyAt: notYet,
  pickedUpAt: notYet,
  deliveredAt: notYet,
});

/**
 * Lines carry ids, a quantity and a name but no prices; the one amount is the total of the earlier
 * order. Modifiers are a flat list of ids, without the groups they have in the menu.
 */
export const publicReorderSchema = z.object({
  placedAt: instant,
  grandTotalKurus: integer,
  items: z.array(
    z.object({
      productId: uuid,
      variantId: uuid.nullable(),
      modifierIds: z.array(uuid),
      qty: integer,
      name: z.string(),
    }),
  ),
});

// Null wherever a promotion isn't for this guest.
export const publicPromotionsSchema = z.object({
  allProductsPercent: integer,
  applyToOptions: z.boolean(),
  firstOrder: z.object({ amountKurus: integer, minBasketKurus: integer }).nullable(),
  storeCredit: z.object({ balanceKurus: integer, earnPercent: integer, minBasketKurus: integer }).nullable(),
  winbackGift: z
    .object({
      kind: z.enum(['percent', 'amount', 'freeDelivery']),
      percent: integer,
      amountKurus: integer,
      minBasketKurus: integer,
      expiresAt: instant,
    })
    .nullable()
    .default(null),
});

/**
 * The key is free text beside the method, so two choices with the same method can still be told
 * apart.
 */
export const publicPaymentChoiceSchema = z.object({
  key: z.string(),
  method: z.enum(PAYMENT_METHODS),
  label: z.string(),
});

/**
 * Unlike the later additions to the order status, these parts have no default: an address without
 * a floor must say null.
 */
export const publicSavedAddressSchema = z.object({
  id: uuid,
  title: z.string(),
  district: z.string().nullable(),
  fullText: z.string().nullable(),
  building: z.string().nullable(),
  floor: z.string().nullable(),
  door: z.string().nullable(),
  directions: z.string().nullable(),
});

/**
 * Of these keys logoUrl alone may be left out. The open flag and the reason aren't tied together
 * here, so whoever fills them in must keep them in step.
 */
const restaurant = z.object({
  name: z.string(),
  phone: z.string().nullable(),
  whatsappNumber: z.string().nullable(),
  headerImageUrl: z.string().nullable(),
  logoUrl: noText,
  // The switch and the opening hours together.
  isOpen: z.boolean(),
  closedReason: onlineClosedReasonSchema.nullable(),
  nextOpeningAt: instant.nullable(),
  closesAt: instant.nullable(),
});

/**
 * These terms hold for the shop as a whole. The reason here has its own three values, apart from
 * the refusals above that concern one address. Fee and minimum basket may be 0 but not negative.
 */
const ordering = z.object({
  deliveryEnabled: z.boolean(),
  pickupEnabled: z.boolean(),
  deliveryUnavailableReason: z.enum(['disabled', 'no_address_search', 'no_payment']).nullable(),
  deliveryFeeKurus: integer.min(0),
  minBasketKurus: integer.min(0),
  avgDeliveryMinutes: integer,
  shopCity: z.string().nullable(),
  maxDistanceMeters: integer.nullable(),
  freeDeliveryAboveKurus: integer.nullable(),
});

/**
 * The payment lists have the same keys as the fulfilment types, so the chosen type can be used as
 * the index. An eleventh saved address isn't cut off but fails the whole bootstrap, so the sender
 * must trim the list first. The open order uses the full status schema, and its defaults apply
 * here as well.
 */
export const publicBootstrapDtoSchema = z.object({
  restaurant,
  ordering,
  payment: z.object({
    DELIVERY: z.array(publicPaymentChoiceSchema),
    PICKUP: z.array(publicPaymentChoiceSchema),
    mealCardBrands: z.array(z.enum(MEAL_CARD_BRANDS)),
  }),
  customer: z.object({
    name: z.string().nullable(),
    phoneMasked: z.string(),
    detailsVisible: z.boolean(),
    savedAddresses: z.array(publicSavedAddressSchema).max(10),
  }),
  openOrder: publicOrderStatusDtoSchema.nullable(),
  lastOrder: publicReorderSchema.nullable(),
  promotions: publicPromotionsSchema,
  noticeVersion: z.string(),
  expiresAt: instant,
});

const menuModifier = z.object({ id: uuid, name: z.string(), priceDeltaKurus: integer });

/**
 * A variant has a price of its own, a modifier a difference in price. Empty lists are valid for a
 * product without choices. The schema compares neither minSelect with maxSelect nor
 * variantRequired with the variants.
 */
const menuProduct = z.object({
  id: uuid,
  name: z.string(),
  priceKurus: integer,
  imageUrl: z.string().nullable(),
  variantRequired: z.boolean(),
  variants: z.array(z.object({ id: uuid, name: z.string(), priceKurus: integer })),
  modifierGroups: z.array(
    z.object({
      id: uuid,
      name: z.string(),
      minSelect: integer,
      maxSelect: integer,
      modifiers: z.array(menuModifier),
    }),
  ),
});

/**
 * One moment covers the whole menu; categories and products have no time of their own.
 */
export const publicMenuDtoSchema = z.object({
  categories: z.array(z.object({ id: uuid, name: z.string(), products: z.array(menuProduct) })),
  fetchedAt: instant,
});

export const publicNextOpeningDtoSchema = z.object({ nextOpeningAt: instant.nullable() });
/**
 * Not nullable, unlike the same field in the ordering terms, so this answer needs an actual limit.
 */
export const publicMaxDistanceDtoSchema = z.object({ maxDistanceMeters: integer });
export const publicShortfallDtoSchema = z.object({ minBasketKurus: integer, shortfallKurus: integer });
export const publicGrandTotalDtoSchema = z.object({ grandTotalKurus: integer });
