import { integer } from '@shared/fields/values';
import * as z from 'zod';
import {
  PLATFORM_CATEGORY_STATUSES,
  PLATFORM_PRODUCT_STATUSES,
  platformSalesChannelSchema,
} from './store-controls';

// How the restaurant's store stands on a platform. Null is what the platform does not tell.

// GO: the platform's couriers deliver; STORE: the restaurant's own.
export const PLATFORM_DELIVERY_TYPES = ['GO', 'STORE'] as const;

export const platformStoreInfoSchema = z.object({
  name: z.string().nullable(),
  // With `channels`, their summary.
  open: z.boolean().nullable(),
  prepMinutes: z.number().nullable(),
  // Whether the restaurant's own couriers deliver at the moment.
  courierAvailable: z.boolean().nullable(),
  rating: z.number().nullable(),
  deliveryType: z.enum(PLATFORM_DELIVERY_TYPES).nullable(),
  channels: z.array(z.object({ channel: platformSalesChannelSchema, open: z.boolean() })).optional(),
});
export type PlatformStoreInfo = z.infer<typeof platformStoreInfoSchema>;

export const platformMenuProductSchema = z.object({
  id: z.string(),
  name: z.string(),
  priceKurus: integer.nullable(),
  // UNKNOWN: a status that the platform does not document.
  status: z.enum([...PLATFORM_PRODUCT_STATUSES, 'UNKNOWN']),
});
export type PlatformMenuProduct = z.infer<typeof platformMenuProductSchema>;

export const platformMenuSchema = z.object({
  categories: z.array(
    z.object({
      id: z.string(),
      name: z.string(),
      status: z.enum([...PLATFORM_CATEGORY_STATUSES, 'UNKNOWN']).optional(),
      products: z.array(platformMenuProductSchema),
    }),
  ),
});
export type PlatformMenu = z.infer<typeof platformMenuSchema>;

export const platformPaymentMethodSchema = z.object({
  id: z.string(),
  name: z.string(),
  // Null: not told, so it can't be switched.
  active: z.boolean().nullable(),
  // The platform lets nobody but itself switch it.
  locked: z.boolean().optional(),
});
export type PlatformPaymentMethod = z.infer<typeof platformPaymentMethodSchema>;

export const platformPaymentMethodsSchema = z.object({ methods: z.array(platformPaymentMethodSchema) });

// Amounts are in lira.
export const platformDeliveryAreaSchema = z.object({
  id: z.string(),
  name: z.string(),
  minMinutes: z.number().nullable(),
  maxMinutes: z.number().nullable(),
  // The platform's own words, where it gives no minutes.
  eta: z.string().nullable(),
  minBasket: z.number().nullable(),
  active: z.boolean().nullable(),
  fee: z.number().nullable().optional(),
});
export type PlatformDeliveryArea = z.infer<typeof platformDeliveryAreaSchema>;

export const platformDeliveryAreasSchema = z.object({
  areas: z.array(platformDeliveryAreaSchema),
  // What may be written as an area's `eta`.
  etaOptions: z.array(z.string()),
  editable: z.boolean(),
});
export type PlatformDeliveryAreas = z.infer<typeof platformDeliveryAreasSchema>;
