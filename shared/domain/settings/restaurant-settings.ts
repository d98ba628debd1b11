/*
 * Checks restaurant settings in two directions: a partial change on its way in and the complete
 * settings on their way out. Both build on one table of field rules. The patch schema makes those
 * fields optional, while the DTO schema adds defaults, so that {} yields usable settings. Some
 * blocks have a separate schema for reading, because stored blocks may be incomplete where a
 * change must be whole. In the DTO, default supplies a finished value without checking it, whereas
 * prefault sends its value through the schema, which then fills in the inner defaults.
 */
import { loyaltySettingsSchema } from '@shared/domain/customers/loyalty';
import {
  BLOCKED_NEIGHBOURHOODS_MAX,
  blockedNeighbourhoodSchema,
} from '@shared/domain/delivery/delivery-zones';
import { todayHoursSchema, weekHoursSchema } from '@shared/domain/delivery/opening-hours';
import { customPaymentMethodSchema } from '@shared/domain/payments/payment-methods';
import {
  DELIVERY_AMOUNT_MAX_KURUS,
  deliveryAmountSchema,
  deliveryTiersSchema,
  phoneDeliveryFeeSchema,
} from '@shared/domain/pricing/delivery-fees';
import { defaultOnlineDiscounts, onlineDiscountsSchema } from '@shared/domain/pricing/online-pricing';
import { MEAL_CARD_BRANDS, PAYMENT_METHODS } from '@shared/domain/vocabulary/enumerations';
import { hasChanges, NOTHING_TO_UPDATE } from '@shared/fields/changes';
import { trimmedText } from '@shared/fields/texts';
import { integer, latitude, longitude } from '@shared/fields/values';
import { courierPolicySchema, courierPolicyStoredSchema } from '@shared/records/dispatch/courier-policy';
import { dispatchRulesSchema } from '@shared/records/dispatch/dispatch-rules';
import { mapProvidersSchema, mapsLimitsSchema } from '@shared/records/maps/map-providers';
import {
  dailyReportEmailSchema,
  dailyReportEmailStoredSchema,
  defaultDailyReportEmail,
} from '@shared/records/reports/daily-reports';
import { autoAdvanceSchema, defaultAutoAdvance } from '@shared/records/settings-blocks/auto-advance';
import { homeModulesSchema, homeModulesStoredSchema } from '@shared/records/settings-blocks/home-modules';
import { DEFAULT_QUICK_NOTES, quickNotesSchema } from '@shared/records/settings-blocks/quick-notes';
import {
  receiptSectionsSchema,
  receiptSectionsStoredSchema,
  receiptTextSchema,
} from '@shared/records/settings-blocks/receipt-sections';
import {
  staffAccessPatchSchema,
  staffAccessStoredSchema,
} from '@shared/records/settings-blocks/staff-access';
import {
  staffAlertsPatchSchema,
  staffAlertsStoredSchema,
} from '@shared/records/settings-blocks/staff-alerts';
import { tableQrSettingsSchema, tableQrStoredSchema } from '@shared/records/table-qr/table-qr';
import { tableChargesPatchSchema, tableChargesSchema } from '@shared/records/tables/table-charges';
import {
  birthdayMessagesPatchSchema,
  birthdayMessagesSchema,
  defaultBirthdayMessages,
  defaultMissedCallMessages,
  missedCallMessagesSchema,
} from '@shared/records/whatsapp/customer-messages';
import {
  defaultOrderMessages,
  orderMessagesPatchSchema,
  orderMessagesSchema,
} from '@shared/records/whatsapp/order-messages';
import { whatsappDeeplinkSchema, whatsappNumberSchema } from '@shared/records/whatsapp/whatsapp-limits';
import { winbackCampaignsSchema } from '@shared/records/winback/winback-campaigns';
import {
  defaultWinbackAutomation,
  defaultWinbackSettings,
  winbackAutomationSchema,
  winbackSettingsSchema,
} from '@shared/records/winback/winback-settings';
import * as z from 'zod';

/**
 * Whole minutes, limits included: 5 passes and 4 does not. Keep this at or below 20, the default
 * in the DTO. Defaults skip the checks, so with a minimum of 25 readers would still get 20, while
 * a change that sends 20 back would be refused.
 */
export const AVG_DELIVERY_MINUTES_MIN = 5;
/**
 * Also applied when stored settings are read. Lowering it to 90 would make settings that hold 100
 * fail as a whole, since the default steps in for a missing value, not for one out of range.
 */
export const AVG_DELIVERY_MINUTES_MAX = 120;
/**
 * Limits shopAddress both in a change and in stored settings, because the DTO reuses the same
 * field. Null is accepted beside a text, and it is also what readers get when no address has been
 * stored.
 */
export const SHOP_ADDRESS_MAX = 300;
/**
 * Shared by shopCity and shopDistrict, so a new value moves the limit of both, for changes as well
 * as for settings already stored.
 */
export const SHOP_PLACE_MAX = 80;
/**
 * A list of 30 passes and one of 31 is refused as a whole; nothing is cut off to make it fit.
 */
export const CUSTOM_PAYMENT_METHODS_MAX = 30;

/**
 * Serves both the disabled and the removed list. One unknown entry fails the whole array, so
 * taking a value out of PAYMENT_METHODS makes stored settings that still name it unreadable.
 * Duplicates pass and the order is kept. Methods that a restaurant adds itself go into
 * customPaymentMethods instead.
 */
const paymentMethods = z.array(z.enum(PAYMENT_METHODS));
/**
 * The same rules for meal cards: a brand dropped from MEAL_CARD_BRANDS has to be cleared from both
 * stored lists first.
 */
const mealCardBrands = z.array(z.enum(MEAL_CARD_BRANDS));

// What a restaurant can change. Nothing here has a default: a field that is not sent stays as it is stored.
const changes = {
  isOpen: z.boolean(),
  autoAcceptOrders: z.boolean(),
  avgDeliveryMinutes: integer.min(AVG_DELIVERY_MINUTES_MIN).max(AVG_DELIVERY_MINUTES_MAX),
  shopAddress: trimmedText(0, SHOP_ADDRESS_MAX).nullable(),
  shopLat: latitude.nullable(),
  shopLng: longitude.nullable(),
  // The province.
  shopCity: trimmedText(0, SHOP_PLACE_MAX).nullable(),
  shopDistrict: trimmedText(0, SHOP_PLACE_MAX).nullable(),
  showInReferences: z.boolean(),
  showContactInReferences: z.boolean(),
  // Switched off, or taken off the list altogether.
  disabledPaymentMethods: paymentMethods,
  disabledMealCardBrands: mealCardBrands,
  removedPaymentMethods: paymentMethods,
  removedMealCardBrands: mealCardBrands,
  customPaymentMethods: z.array(customPaymentMethodSchema).max(CUSTOM_PAYMENT_METHODS_MAX),
  defaultDeliveryFeeKurus: deliveryAmountSchema,
  phoneDeliveryFee: phoneDeliveryFeeSchema,
  onlineMinBasketKurus: deliveryAmountSchema,
  onlineDeliveryEnabled: z.boolean(),
  onlinePickupEnabled: z.boolean(),
  // Without hours, the online page is open whenever the restaurant is.
  onlineHours: weekHoursSchema.nullable(),
  onlineHoursToday: todayHoursSchema.nullable(),
  deliveryTiers: deliveryTiersSchema,
  freeDeliveryAboveKurus: integer.min(1).max(DELIVERY_AMOUNT_MAX_KURUS).nullable(),
  blockedNeighbourhoods: z.array(blockedNeighbourhoodSchema).max(BLOCKED_NEIGHBOURHOODS_MAX),
  discounts: onlineDiscountsSchema,
  whatsappNumber: whatsappNumberSchema.nullable(),
  whatsappDeeplink: whatsappDeeplinkSchema.nullable(),
  winback: winbackSettingsSchema,
  winbackAutomation: winbackAutomationSchema,
  winbackCampaigns: winbackCampaignsSchema,
  orderMessages: orderMessagesPatchSchema,
  dispatchRules: dispatchRulesSchema,
  mapsLimits: mapsLimitsSchema,
  businessDayStartHour: integer.min(0).max(23),
  dailyReportEmail: dailyReportEmailSchema,
  loyalty: loyaltySettingsSchema,
  birthdayMessages: birthdayMessagesPatchSchema,
  missedCallMessages: missedCallMessagesSchema,
  autoAdvance: autoAdvanceSchema,
  quickNotes: quickNotesSchema,
  courierPolicy: courierPolicySchema,
  staffAlerts: staffAlertsPatchSchema,
  receiptHeader: receiptTextSchema,
  receiptFooter: receiptTextSchema,
  receiptSections: receiptSectionsSchema,
  kitchenScreen: z.boolean(),
  tableCharges: tableChargesPatchSchema,
  // Marks products sold out when their ingredients are, and on sale again when stock returns.
  stockAutoSoldOut: z.boolean(),
  staffAccess: staffAccessPatchSchema,
  tableQr: tableQrSettingsSchema,
  homeModules: homeModulesSchema,
};

/**
 * Fields outside the table, such as hasMapsKey, are stripped without an error, and the final check
 * sees what remains: { hasMapsKey: true } turns into {} and is refused as nothing to update.
 * Optional applies to the top level alone, so a block has to arrive complete: { tableCharges: {
 * coverPerPersonKurus: 500 } } fails because servicePercent is missing. Null is a real value here
 * and clears a nullable field such as onlineHours. Adding a default to the table would write that
 * value with every change that leaves the field out.
 */
export const restaurantSettingsPatchSchema = z
  .object(changes)
  .partial()
  .refine(hasChanges, NOTHING_TO_UPDATE);
/**
 * Any field may be undefined, which means it was not sent. Code that applies a patch must tell
 * this from null, which empties the field; a plain truthiness test would also lose false, 0 and
 * ''.
 */
export type RestaurantSettingsPatch = z.infer<typeof restaurantSettingsPatchSchema>;

// Settings that an older version stored lack the fields of today, so every field can be filled in.
export const restaurantSettingsDtoSchema = z.object({
  isOpen: changes.isOpen.default(true),
  autoAcceptOrders: changes.autoAcceptOrders.default(false),
  avgDeliveryMinutes: changes.avgDeliveryMinutes.default(20),
  shopAddress: changes.shopAddress.default(null),
  shopLat: changes.shopLat.default(null),
  shopLng: changes.shopLng.default(null),
  shopCity: changes.shopCity.default(null),
  shopDistrict: changes.shopDistrict.default(null),
  // The key itself never leaves the cloud.
  hasMapsKey: z.boolean().default(false),
  showInReferences: changes.showInReferences.default(true),
  // The phone on record is often the owner's own.
  showContactInReferences: changes.showContactInReferences.default(false),
  disabledPaymentMethods: changes.disabledPaymentMethods.default(() => []),
  disabledMealCardBrands: changes.disabledMealCardBrands.default(() => []),
  removedPaymentMethods: changes.removedPaymentMethods.default(() => []),
  removedMealCardBrands: changes.removedMealCardBrands.default(() => []),
  customPaymentMethods: changes.customPaymentMethods.default(() => []),
  defaultDeliveryFeeKurus: changes.defaultDeliveryFeeKurus.default(0),
  phoneDeliveryFee: changes.phoneDeliveryFee.prefault({ mode: 'flat' }),
  onlineMinBasketKurus: changes.onlineMinBasketKurus.default(0),
  onlineDeliveryEnabled: changes.onlineDeliveryEnabled.default(true),
  onlinePickupEnabled: changes.onlinePickupEnabled.default(true),
  onlineHours: changes.onlineHours.default(null),
  onlineHoursToday: changes.onlineHoursToday.default(null),
  deliveryTiers: changes.deliveryTiers.default(() => []),
  freeDeliveryAboveKurus: changes.freeDeliveryAboveKurus.default(null),
  blockedNeighbourhoods: changes.blockedNeighbourhoods.default(() => []),
  discounts: changes.discounts.default(defaultOnlineDiscounts),
  whatsappNumber: changes.whatsappNumber.default(null),
  whatsappDeeplink: changes.whatsappDeeplink.default(null),
  winback: changes.winback.default(defaultWinbackSettings),
  winbackAutomation: changes.winbackAutomation.default(defaultWinbackAutomation),
  winbackCampaigns: changes.winbackCampaigns.default(() => []),
  orderMessages: orderMessagesSchema.default(defaultOrderMessages),
  dispatchRules: changes.dispatchRules.optional(),
  mapsLimits: changes.mapsLimits.prefault({}),
  // Chosen by the operator of the cloud.
  mapProviders: mapProvidersSchema.prefault({}),
  businessDayStartHour: changes.businessDayStartHour.default(0),
  dailyReportEmail: dailyReportEmailStoredSchema.default(defaultDailyReportEmail),
  loyalty: changes.loyalty.prefault({}),
  birthdayMessages: birthdayMessagesSchema.default(defaultBirthdayMessages),
  missedCallMessages: changes.missedCallMessages.default(defaultMissedCallMessages),
  autoAdvance: changes.autoAdvance.default(() => ({ ...defaultAutoAdvance })),
  quickNotes: changes.quickNotes.default(() => [...DEFAULT_QUICK_NOTES]),
  courierPolicy: courierPolicyStoredSchema.prefault({}),
  staffAlerts: staffAlertsStoredSchema.prefault({}),
  staffAccess: staffAccessStoredSchema.default(() => ({})),
  hasManagerPin: z.boolean().default(false),
  receiptHeader: changes.receiptHeader.default(''),
  receiptFooter: changes.receiptFooter.default(''),
  receiptSections: receiptSectionsStoredSchema.prefault({}),
  kitchenScreen: changes.kitchenScreen.default(false),
  tableQr: tableQrStoredSchema.prefault({}),
  homeModules: homeModulesStoredSchema.prefault({}),
  tableCharges: tableChargesSchema.prefault({}),
  stockAutoSoldOut: changes.stockAutoSoldOut.default(false),
});
/**
 * The type after parsing, with the defaults filled in, so readers need no fallbacks of their own.
 * dispatchRules is the exception: it has no default and may be undefined.
 */
export type RestaurantSettingsDto = z.infer<typeof restaurantSettingsDtoSchema>;

/**
 * The field schemas together with their defaults, so that the smaller DTOs below treat gaps
 * exactly as the full one does: {} gives three empty lists for payments and 20 minutes for
 * couriers. Taking the fields from the table of changes would lose the defaults and demand a
 * complete courier policy. Since z.object strips what it does not name, parsing full settings with
 * either of them leaves just the fields listed there. A change to one of these fields in the full
 * DTO reaches both readers.
 */
const { shape } = restaurantSettingsDtoSchema;

// What a payment picker needs.
export const paymentSettingsDtoSchema = z.object({
  disabledPaymentMethods: shape.disabledPaymentMethods,
  disabledMealCardBrands: shape.disabledMealCardBrands,
  customPaymentMethods: shape.customPaymentMethods,
});

// What the couriers' phone app gets.
export const courierAppSettingsDtoSchema = z.object({
  avgDeliveryMinutes: shape.avgDeliveryMinutes,
  courierPolicy: shape.courierPolicy,
  trackingEnabled: z.boolean().default(true),
});
