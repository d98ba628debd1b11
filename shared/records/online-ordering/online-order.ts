/*
 * Defines the shapes in which a guest searches for an address, asks for a quote and places an
 * order. A found place carries a `ref`, which fits the quote's `addressRef` and the `ref` of a new
 * address. Quote and order share one basket schema, so both accept the same items under the same
 * limits. These schemas check form only: whether an id exists or a total adds up is not decided
 * here.
 */
import { addressDetailInputSchema } from '@shared/domain/customers/customer';
import { onlineDiscountLineSchema } from '@shared/domain/pricing/online-pricing';
import { safeText } from '@shared/domain/text/safe-text';
import { MEAL_CARD_BRANDS, ORDER_STATUSES } from '@shared/domain/vocabulary/enumerations';
import { trimmedText } from '@shared/fields/texts';
import { instant, integer, uuid } from '@shared/fields/values';
import * as z from 'zod';
import {
  deliveryRefusalSchema,
  onlineClosedReasonSchema,
  onlineFulfilmentSchema,
  zoneRefusalSchema,
} from './online-page';
import { ONLINE_MAX_LINE_QTY, ONLINE_MAX_LINES } from './order-limits';

// What guests send from the ordering page, each with its answer. Unknown fields from outside are refused.

// The version of the personal-data notice that the guest was shown, such as "2026-01".
export const KVKK_NOTICE_VERSION_RE = /^[\w.-]{1,20}$/;

/**
 * A set drops repeats, so two equal ids give size 1 against length 2. An empty list passes.
 */
const hasNoRepeats = (ids: readonly string[]) => new Set(ids).size === ids.length;

/**
 * An absent `modifierIds` parses to a new empty array each time, so later code can count on a list
 * and no two items share one.
 */
export const publicOrderItemInputSchema = z.strictObject({
  productId: uuid,
  variantId: uuid.optional(),
  qty: integer.min(1).max(ONLINE_MAX_LINE_QTY),
  modifierIds: z
    .array(uuid)
    .max(30)
    .refine(hasNoRepeats, 'duplicate modifier')
    .default(() => []),
  note: safeText(0, 140).optional(),
});

/**
 * Repeats are checked only among the modifiers of one line; two lines may name the same product.
 */
const basket = z.array(publicOrderItemInputSchema).min(1).max(ONLINE_MAX_LINES);

/**
 * Not trimmed, so spaces count towards the length. The place answer declares `ref` as any string,
 * yet one outside 8 to 64 characters can't be sent back.
 */
const placeRef = z.string().min(8).max(64);

export const publicAddressSearchInputSchema = z.object({
  q: safeText(2, 120),
  session: trimmedText(8, 64),
});

/**
 * Nullable fields are not optional: a value that is not known has to be sent as null, or parsing
 * fails.
 */
export const publicPlaceDtoSchema = z.object({
  ref: z.string(),
  fullText: z.string(),
  district: z.string().nullable(),
  city: z.string().nullable(),
  lat: z.number(),
  lng: z.number(),
  // Says no more than `refusal`; older pages read it.
  inArea: z.boolean(),
  neighbourhood: z.string().nullable(),
  distanceMeters: integer.nullable(),
  distanceEstimated: z.boolean(),
  refusal: zoneRefusalSchema.nullable(),
  minBasketKurus: integer.nullable(),
});

export const publicSavedAddressRefInputSchema = z.strictObject({ addressId: uuid });

/**
 * `kind` picks the branch before the other fields are checked, so a saved address that also brings
 * a `building` is refused for the unknown field.
 */
export const publicAddressInputSchema = z.discriminatedUnion('kind', [
  z.strictObject({ kind: z.literal('saved'), addressId: uuid }),
  z.strictObject({
    kind: z.literal('new'),
    ref: placeRef,
    label: safeText(0, 60).optional(),
    building: addressDetailInputSchema,
    floor: addressDetailInputSchema,
    door: addressDetailInputSchema,
    directions: safeText(0, 500).optional(),
  }),
]);

/**
 * Nothing ties `addressRef` to the fulfilment type, so a delivery can be quoted before an address
 * is chosen. The order itself is stricter.
 */
export const publicQuoteInputSchema = z.strictObject({
  fulfilmentType: onlineFulfilmentSchema,
  items: basket,
  addressRef: placeRef.optional(),
  // Absent means yes, here and in the order itself.
  useStoreCredit: z.boolean().optional(),
});

/**
 * Amounts are whole kurus, so 25,000 stands for 250 lira. The schema does not compare them with
 * each other. Entries of `lines` name no product, so only their position can relate them to items.
 */
export const publicQuoteDtoSchema = z.object({
  itemsTotalKurus: integer,
  basketKurus: integer,
  deliveryFeeListKurus: integer,
  deliveryFeeKurus: integer,
  freeDelivery: z.boolean(),
  freeDeliveryAboveKurus: integer.nullable(),
  freeDeliveryShortfallKurus: integer.nullable(),
  discountLines: z.array(onlineDiscountLineSchema),
  discountKurus: integer,
  grandTotalKurus: integer,
  minBasketKurus: integer,
  meetsMinimum: z.boolean(),
  shortfallKurus: integer,
  isOpen: z.boolean(),
  closedReason: onlineClosedReasonSchema.nullable(),
  nextOpeningAt: instant.nullable(),
  delivery: z
    .object({
      refusal: deliveryRefusalSchema.nullable(),
      distanceMeters: integer.nullable(),
      distanceEstimated: z.boolean(),
      tierUpToMeters: integer.nullable(),
      maxDistanceMeters: integer.nullable(),
    })
    .nullable(),
  storeCredit: z
    .object({ balanceKurus: integer, usableKurus: integer, appliedKurus: integer, earnKurus: integer })
    .nullable(),
  lines: z.array(z.object({ unitPriceKurus: integer, lineTotalKurus: integer })),
});

/**
 * The address rule needs two fields, so it sits on the whole object and `path` moves its issue to
 * `address`. An address sent with another fulfilment type is accepted. `mealCardBrand` is not
 * checked against `paymentKey`, and an expected total of 0 is valid.
 */
export const publicSubmitOrderInputSchema = z
  .strictObject({
    submissionId: uuid,
    fulfilmentType: onlineFulfilmentSchema,
    customerName: safeText(2, 80),
    address: publicAddressInputSchema.optional(),
    items: basket,
    paymentKey: z.string().min(1).max(60),
    mealCardBrand: z.enum(MEAL_CARD_BRANDS).optional(),
    note: safeText(0, 500).optional(),
    expectedGrandTotalKurus: integer.min(0),
    useStoreCredit: z.boolean().optional(),
    noticeVersion: z.string().regex(KVKK_NOTICE_VERSION_RE),
  })
  .refine(({ fulfilmentType, address }) => fulfilmentType !== 'DELIVERY' || address !== undefined, {
    error: 'Address required for delivery',
    path: ['address'],
  });

export const publicOrderPlacedDtoSchema = z.object({
  orderId: uuid,
  dailyNumber: integer,
  status: z.enum(ORDER_STATUSES),
  grandTotalKurus: integer,
  fulfilmentType: onlineFulfilmentSchema,
});
