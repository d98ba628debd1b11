/*
 * Validates customers and their addresses on the way in and on the way out, and turns address
 * details into text for people. Input schemas trim and limit what is typed, and their partial
 * forms serve as patches. The DTO schemas read finished records and fill younger fields with null.
 * Building, floor and door share one ordered list of names, which the types, the labels and the
 * printed order all follow.
 */
import { trimmedText } from '@shared/fields/texts';
import { instant, integer, latitude, longitude, uuid } from '@shared/fields/values';
import * as z from 'zod';

/**
 * Indexed from 0, so January is at 0. February has 29 days because no year is known.
 */
const DAYS_IN_MONTH = [31, 29, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31] as const;

/**
 * Month 2 reads index 1, so day 29 passes and day 30 fails. A month outside the table counts as
 * having 0 days, which refuses any day from 1 up.
 */
const isBirthday = ({ day, month }: { day: number; month: number }) => day <= (DAYS_IN_MONTH[month - 1] ?? 0);

// The year is nobody's business, so 29 February always exists.
export const birthdayInputSchema = z
  .object({
    day: integer.min(1, { abort: true }).max(31, { abort: true }),
    month: integer.min(1, { abort: true }).max(12, { abort: true }),
  })
  .refine(isBirthday, { error: 'customers.invalid_birthday', path: ['day'] })
  .nullable();

export const customerInputSchema = z.object({
  name: trimmedText(1, 120),
  // As typed: the cloud brings it into its own form and refuses what isn't a real number.
  phone: trimmedText(3, 32),
  note: trimmedText(0, 500).optional(),
  birthday: birthdayInputSchema.optional(),
});
export type CustomerInput = z.infer<typeof customerInputSchema>;

/**
 * An absent `birthday` stays absent after parsing, while null comes through as null, so the two
 * can be told apart.
 */
export const customerPatchSchema = customerInputSchema.partial();
export type CustomerPatch = z.infer<typeof customerPatchSchema>;

export const ADDRESS_DETAIL_MAX = 20;

/**
 * The order here is the order in which `addressDetailParts` puts the details out.
 */
const ADDRESS_DETAILS = ['building', 'floor', 'door'] as const;
export type AddressDetail = (typeof ADDRESS_DETAILS)[number];

export const ADDRESS_DETAIL_LABELS_TR: Readonly<Record<AddressDetail, string>> = {
  building: 'Bina No',
  floor: 'Kat',
  door: 'Kapı No',
};

// In a change, null clears the stored detail and an absent one leaves it alone.
export const addressDetailInputSchema = trimmedText(0, ADDRESS_DETAIL_MAX)
  .transform((detail) => detail || null)
  .nullable()
  .optional();

/**
 * Only `fullText` is required. A blank building, floor or door becomes null, whereas a blank
 * label, district or directions stays an empty text.
 */
export const customerAddressInputSchema = z.object({
  label: trimmedText(0, 60).optional(),
  fullText: trimmedText(1, 500),
  district: trimmedText(0, 120).optional(),
  directions: trimmedText(0, 500).optional(),
  building: addressDetailInputSchema,
  floor: addressDetailInputSchema,
  door: addressDetailInputSchema,
  lat: latitude.nullable().optional(),
  lng: longitude.nullable().optional(),
});
export type CustomerAddressInput = z.infer<typeof customerAddressInputSchema>;

/**
 * Even `fullText` may be left out here, but when it is sent it still can't be blank.
 */
export const customerAddressPatchSchema = customerAddressInputSchema.partial();
export type CustomerAddressPatch = z.infer<typeof customerAddressPatchSchema>;

export const customerSearchQuerySchema = z.object({ q: trimmedText(1, 64) });

// The defaults here and below read what a device stored before the fields existed.
export const customerAddressDtoSchema = z.object({
  id: uuid,
  label: z.string().nullable(),
  fullText: z.string(),
  district: z.string().nullable(),
  directions: z.string().nullable(),
  building: z.string().nullable().default(null),
  floor: z.string().nullable().default(null),
  door: z.string().nullable().default(null),
  lat: z.number().nullable().default(null),
  lng: z.number().nullable().default(null),
});
export type CustomerAddressDto = z.infer<typeof customerAddressDtoSchema>;

/**
 * Birth day and month are checked separately here, not against each other as in the input, so a
 * stored 30 February would still read.
 */
export const customerDtoSchema = z.object({
  id: uuid,
  name: z.string(),
  // Not always a number: erased customers keep a placeholder in its place.
  phone: z.string(),
  note: z.string().nullable(),
  birthDay: integer.min(1).max(31).nullable().default(null),
  birthMonth: integer.min(1).max(12).nullable().default(null),
  orderCount: integer.min(0),
  lastOrderAt: instant.nullable(),
  archivedAt: instant.nullable().default(null),
  addresses: z.array(customerAddressDtoSchema),
});
export type CustomerDto = z.infer<typeof customerDtoSchema>;

export const customerErasedDtoSchema = z.object({ id: uuid, deletedAt: instant });
export type CustomerErasedDto = z.infer<typeof customerErasedDtoSchema>;

export const customerStatsRowSchema = z.object({
  customerId: uuid,
  spendKurus: integer,
  // The channel the customer orders through most, also one that this version doesn't know.
  source: z.string(),
});
export type CustomerStatsRow = z.infer<typeof customerStatsRowSchema>;

export const customerStatsSchema = z.array(customerStatsRowSchema);

export type AddressDetails = Partial<Record<AddressDetail, string | null>>;

/**
 * Custom labels must cover all three details, because they replace the default labels as a whole
 * instead of being merged with them.
 */
type PartFormat = { labels?: Readonly<Record<AddressDetail, string>>; separator?: string };

/**
 * Null, undefined and blank text all end as null. A detail of "0" survives, since only the empty
 * text is falsy.
 */
export const normalizeAddressDetail = (detail: string | null | undefined) => detail?.trim() || null;

export function addressDetailParts(
  details: AddressDetails,
  { labels = ADDRESS_DETAIL_LABELS_TR, separator = ' ' }: PartFormat = {},
) {
  // An empty list drops a detail and a list of one keeps it, so flatMap filters and formats in one
  // pass. Door "4" and building "12/A" give "Bina No 12/A", then "Kapı No 4".
  return ADDRESS_DETAILS.flatMap((name) => {
    // Trims again because details may come from records that never passed the input schema.
    const detail = normalizeAddressDetail(details[name]);
    return detail === null ? [] : [labels[name] + separator + detail];
  });
}

export function addressDetailsLine(
  details: AddressDetails,
  { joiner = ' · ', ...format }: PartFormat & { joiner?: string } = {},
) {
  // Without any details the join gives an empty text, which becomes null, so callers can test for
  // a missing line.
  return addressDetailParts(details, format).join(joiner) || null;
}

type OrderAddress = {
  addressBuilding?: string | null;
  addressFloor?: string | null;
  addressDoor?: string | null;
};

/**
 * Renames an order's own address fields to the names that the functions above expect. Undefined
 * becomes null, but blank text stays as it is until `normalizeAddressDetail` drops it.
 */
export const orderAddressDetails = (order: OrderAddress) => ({
  building: order.addressBuilding ?? null,
  floor: order.addressFloor ?? null,
  door: order.addressDoor ?? null,
});
