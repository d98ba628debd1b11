import type { Platform } from '@shared/domain/vocabulary/enumerations';
import { hasChanges } from '@shared/fields/changes';
import { trimmedText } from '@shared/fields/texts';
import { integer } from '@shared/fields/values';
import * as z from 'zod';

// What the restaurant can switch in its store on a platform.

export const STORE_CONTROL_PLATFORMS = [
  'GETIR',
  'TRENDYOL',
  'TIKLA_GELSIN',
  'FUUDY',
] as const satisfies Platform[];
export type StoreControlPlatform = (typeof STORE_CONTROL_PLATFORMS)[number];

export const supportsStoreControl = (platform: string): platform is StoreControlPlatform =>
  STORE_CONTROL_PLATFORMS.some((controlled) => controlled === platform);

export const PLATFORM_PRODUCT_STATUSES = ['ACTIVE', 'DAILY_INACTIVE', 'INACTIVE'] as const;
export type PlatformProductStatus = (typeof PLATFORM_PRODUCT_STATUSES)[number];

export const PLATFORM_CATEGORY_STATUSES = ['ACTIVE', 'INACTIVE'] as const;

export const PLATFORM_SALES_CHANNELS = ['DELIVERY', 'PICKUP'] as const;
export type PlatformSalesChannel = (typeof PLATFORM_SALES_CHANNELS)[number];
export const platformSalesChannelSchema = z.enum(PLATFORM_SALES_CHANNELS);

// Opening, closing until opened again and switching products work on every platform below.
const BASIC_CONTROLS = {
  productStatuses: ['ACTIVE', 'INACTIVE'] as readonly PlatformProductStatus[],
  // The platform opens the store again by itself.
  timedClose: false,
  busy: false,
  deliveryTime: false,
  workingHours: false,
  // One opening window for every day, which can't be read back.
  dailyHours: false,
  paymentMethods: false,
  paymentMethodAdd: false,
  // Delivery and take-away have switches and payment methods of their own.
  salesChannels: false,
  restaurantCourier: false,
  categoryStatus: false,
  deliveryAreas: false,
  deliveryAreaEdit: false,
  deliveryAreaStatus: false,
  prepTime: false,
  storeInfo: true,
  reviews: false,
  claims: false,
};
export type StoreCapabilities = Readonly<typeof BASIC_CONTROLS>;

export const CAPABILITIES: Readonly<Record<StoreControlPlatform, StoreCapabilities>> = {
  GETIR: {
    ...BASIC_CONTROLS,
    productStatuses: PLATFORM_PRODUCT_STATUSES,
    timedClose: true,
    busy: true,
    workingHours: true,
    paymentMethods: true,
    paymentMethodAdd: true,
    restaurantCourier: true,
    deliveryAreas: true,
    deliveryAreaEdit: true,
    deliveryAreaStatus: true,
    prepTime: true,
  },
  TRENDYOL: {
    ...BASIC_CONTROLS,
    deliveryTime: true,
    workingHours: true,
    categoryStatus: true,
    deliveryAreas: true,
    reviews: true,
    claims: true,
  },
  TIKLA_GELSIN: {
    ...BASIC_CONTROLS,
    dailyHours: true,
    paymentMethods: true,
    salesChannels: true,
    deliveryAreas: true,
    deliveryAreaStatus: true,
  },
  FUUDY: BASIC_CONTROLS,
};

export const storeControlCapabilities = (platform: string): StoreCapabilities | null =>
  supportsStoreControl(platform) ? CAPABILITIES[platform] : null;

// How long a store may pause, be busy or do without its own couriers.
export const PLATFORM_STORE_MINUTES = [15, 30, 45] as const;
export type PlatformStoreMinutes = (typeof PLATFORM_STORE_MINUTES)[number];
export const minutesSchema = z.literal(PLATFORM_STORE_MINUTES);

// Without minutes the store stays closed until somebody opens it.
export const platformStoreCloseInputSchema = z.object({ minutes: minutesSchema.optional() });

// The minutes are added to the delivery time.
export const platformBusyInputSchema = z.object({ busy: z.boolean(), minutes: minutesSchema.optional() });

export const PLATFORM_PREP_MINUTES_MIN = 5;
export const PLATFORM_PREP_MINUTES_MAX = 90;

export const platformPrepTimeInputSchema = z.object({
  minutes: integer.min(PLATFORM_PREP_MINUTES_MIN).max(PLATFORM_PREP_MINUTES_MAX),
});

const abort = true;
const fiveMinuteStep = (min: number, max: number) =>
  integer.min(min, { abort }).max(max, { abort }).multipleOf(5, { abort });

// From where to where each end of the delivery time may lie.
export const PLATFORM_DELIVERY_MINUTES = { min: [15, 85], max: [20, 90] } as const;

export const platformDeliveryTimeInputSchema = z
  .object({
    min: fiveMinuteStep(...PLATFORM_DELIVERY_MINUTES.min),
    max: fiveMinuteStep(...PLATFORM_DELIVERY_MINUTES.max),
  })
  .refine(({ min, max }) => min < max, { path: ['max'] });

export const platformProductStatusInputSchema = z.object({ status: z.enum(PLATFORM_PRODUCT_STATUSES) });

export const platformCategoryStatusInputSchema = z.object({ status: z.enum(PLATFORM_CATEGORY_STATUSES) });

// The restaurant's own couriers can be away for a while, but not at work for a while.
export const platformCourierInputSchema = z
  .object({ enabled: z.boolean(), minutes: minutesSchema.optional() })
  .refine(({ enabled, minutes }) => !enabled || minutes === undefined, { path: ['minutes'] });

export const platformPaymentMethodInputSchema = z.object({
  active: z.boolean(),
  // Delivery when absent.
  channel: platformSalesChannelSchema.optional(),
});

const twoDecimals = (lira: number) => Math.abs(Math.round(lira * 100) - lira * 100) < 0.000001;

export const platformDeliveryAreaInputSchema = z
  .object({
    // One of the texts that the platform offers.
    eta: trimmedText(1, 40),
    // In lira.
    minBasket: z.number().min(1, { abort }).max(100_000, { abort }).refine(twoDecimals),
  })
  .partial()
  .refine(hasChanges, 'eta or minBasket');

export const platformDeliveryAreaStatusInputSchema = z.object({ active: z.boolean() });
