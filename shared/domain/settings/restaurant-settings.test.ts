/*
 * Pins down how restaurant settings are read and how changes to them are checked. Reading goes
 * through restaurantSettingsDtoSchema, which fills gaps with defaults but still refuses values
 * that break a rule. Changes go through restaurantSettingsPatchSchema, which fills in nothing and
 * refuses incomplete blocks. The object of expected defaults is shared by the reading tests, so a
 * new settings field with a default has to be added there as well.
 */
import { defaultLoyaltySettings } from '@shared/domain/customers/loyalty';
import { newId } from '@shared/domain/ids/new-id';
import { defaultOnlineDiscounts } from '@shared/domain/pricing/online-pricing';
import { listIssues } from '@shared/fields/issues';
import { defaultCourierPolicy } from '@shared/records/dispatch/courier-policy';
import { defaultMapProviders, defaultMapsLimits } from '@shared/records/maps/map-providers';
import { defaultDailyReportEmail } from '@shared/records/reports/daily-reports';
import { defaultAutoAdvance } from '@shared/records/settings-blocks/auto-advance';
import { defaultHomeModules } from '@shared/records/settings-blocks/home-modules';
import { DEFAULT_QUICK_NOTES } from '@shared/records/settings-blocks/quick-notes';
import { DEFAULT_RECEIPT_SECTIONS } from '@shared/records/settings-blocks/receipt-sections';
import { defaultStaffAlerts } from '@shared/records/settings-blocks/staff-alerts';
import { defaultTableQrSettings } from '@shared/records/table-qr/table-qr';
import { defaultTableCharges } from '@shared/records/tables/table-charges';
import {
  defaultBirthdayMessages,
  defaultMissedCallMessages,
} from '@shared/records/whatsapp/customer-messages';
import { defaultOrderMessages } from '@shared/records/whatsapp/order-messages';
import { defaultWinbackAutomation, defaultWinbackSettings } from '@shared/records/winback/winback-settings';
import { describe, expect, test } from 'vitest';
import { restaurantSettingsDtoSchema, restaurantSettingsPatchSchema } from './restaurant-settings';

/**
 * What parsing {} must give, in the field order of the schema, since the first test compares the
 * keys as a list. dispatchRules is left out on purpose of the comparison: it is optional without a
 * default, so it stays absent.
 */
const untouched = {
  isOpen: true,
  autoAcceptOrders: false,
  avgDeliveryMinutes: 20,
  shopAddress: null,
  shopLat: null,
  shopLng: null,
  shopCity: null,
  shopDistrict: null,
  hasMapsKey: false,
  showInReferences: true,
  showContactInReferences: false,
  disabledPaymentMethods: [],
  disabledMealCardBrands: [],
  removedPaymentMethods: [],
  removedMealCardBrands: [],
  customPaymentMethods: [],
  defaultDeliveryFeeKurus: 0,
  phoneDeliveryFee: { mode: 'flat' },
  onlineMinBasketKurus: 0,
  onlineDeliveryEnabled: true,
  onlinePickupEnabled: true,
  onlineHours: null,
  onlineHoursToday: null,
  deliveryTiers: [],
  freeDeliveryAboveKurus: null,
  blockedNeighbourhoods: [],
  discounts: defaultOnlineDiscounts(),
  whatsappNumber: null,
  whatsappDeeplink: null,
  winback: defaultWinbackSettings(),
  winbackAutomation: defaultWinbackAutomation(),
  winbackCampaigns: [],
  orderMessages: defaultOrderMessages(),
  mapsLimits: defaultMapsLimits(),
  mapProviders: defaultMapProviders,
  businessDayStartHour: 0,
  dailyReportEmail: defaultDailyReportEmail(),
  loyalty: defaultLoyaltySettings,
  birthdayMessages: defaultBirthdayMessages(),
  missedCallMessages: defaultMissedCallMessages(),
  autoAdvance: defaultAutoAdvance,
  quickNotes: DEFAULT_QUICK_NOTES,
  courierPolicy: defaultCourierPolicy,
  staffAlerts: defaultStaffAlerts,
  staffAccess: {},
  hasManagerPin: false,
  receiptHeader: '',
  receiptFooter: '',
  receiptSections: DEFAULT_RECEIPT_SECTIONS,
  kitchenScreen: false,
  tableQr: defaultTableQrSettings,
  homeModules: defaultHomeModules,
  tableCharges: defaultTableCharges,
  stockAutoSoldOut: false,
};

test('the empty settings of an old server read as those of a restaurant that changed nothing', () => {
  const settings = restaurantSettingsDtoSchema.parse({});

  // The strict comparison also fails on a key that is present but undefined, which toEqual would
  // let pass.
  expect(settings).toStrictEqual(untouched);
  expect(Object.keys(settings)).toEqual(Object.keys(untouched));
});

// Each line below changes an array or a nested object in place. If a default handed out the same
// object each time, the next parse would return the changed one, and one restaurant's settings
// would show up in another's.
test('what one reader changes in its copy does not reach the next', () => {
  const settings = restaurantSettingsDtoSchema.parse({});
  settings.quickNotes.push('Ekstra peçete');
  settings.loyalty.productIds.push('ayran');
  settings.dailyReportEmail.to.push('patron@example.com');
  settings.phoneDeliveryFee.mode = 'manual';
  settings.discounts.storeCredit.enabled = true;
  settings.mapsLimits.mapbox.place = 0;
  settings.birthdayMessages.gift.enabled = true;
  settings.staffAccess.tables = false;

  expect(restaurantSettingsDtoSchema.parse({})).toEqual(untouched);
});

describe('stored settings', () => {
  test('keep the choices of blocks that have grown since', () => {
    // Blocks with only some of today's fields, as they may lie in storage. The parse must keep the
    // fields that are there and add defaults for the others.
    const stored = {
      courierPolicy: { canCancel: true },
      tableCharges: { servicePercent: 10 },
      loyalty: { stampsForReward: 5 },
      orderMessages: { enabled: true, onTheWay: true, approaching: true, delivered: false },
      staffAccess: 'everything',
      // Refused when it is typed.
      dailyReportEmail: { enabled: true, to: ['info@çiçek.com.tr'], hour: 23 },
    };

    // staffAccess is not listed here because its unreadable text falls back to the empty object in
    // untouched. The e-mail block comes back exactly as stored, although its address would not
    // pass in a change.
    expect(restaurantSettingsDtoSchema.parse(stored)).toEqual({
      ...untouched,
      courierPolicy: { ...defaultCourierPolicy, canCancel: true },
      tableCharges: { coverPerPersonKurus: 0, servicePercent: 10 },
      loyalty: { ...defaultLoyaltySettings, stampsForReward: 5 },
      orderMessages: { ...stored.orderMessages, received: false, ready: false },
      dailyReportEmail: stored.dailyReportEmail,
    });
  });

  // Takes a single field out of otherwise valid discounts, so that the missing field is the one
  // possible cause of the error.
  const { applyToOptions, ...brokenDiscounts } = defaultOnlineDiscounts();
  // Called once per array element, so each of the 31 methods gets its own id and the length alone
  // is wrong.
  const customMethod = () => ({ id: newId(), name: 'Havale' });

  // The numbers lie one step outside their limits: 121 minutes with a maximum of 120, hour 24 with
  // a maximum of 23, 0 kuruş with a minimum of 1, and 31 methods where 30 are allowed. The null
  // for isOpen fails because a default replaces undefined, not null.
  test.each([
    { field: 'discounts.applyToOptions', stored: { discounts: brokenDiscounts } },
    { field: 'isOpen', stored: { isOpen: null } },
    { field: 'avgDeliveryMinutes', stored: { avgDeliveryMinutes: 121 } },
    { field: 'businessDayStartHour', stored: { businessDayStartHour: 24 } },
    { field: 'freeDeliveryAboveKurus', stored: { freeDeliveryAboveKurus: 0 } },
    {
      field: 'customPaymentMethods',
      stored: { customPaymentMethods: Array.from({ length: 31 }, customMethod) },
    },
  ])('are unreadable with a broken $field', ({ field, stored }) => {
    const { error } = restaurantSettingsDtoSchema.safeParse(stored);

    // If the parse succeeds, error is undefined and the comparison fails. Comparing the whole list
    // also proves that no other field was reported.
    expect(error && listIssues(error).map(({ path }) => path)).toEqual([field]);
  });
});

describe('a change of settings', () => {
  test.each([
    { name: 'one switch', change: { kitchenScreen: true } },
    { name: 'no more opening hours', change: { onlineHours: null } },
    { name: 'a whole courier policy', change: { courierPolicy: { ...defaultCourierPolicy } } },
  ])('holds $name and nothing else', ({ change }) => {
    // Strict, so that a default slipping into the patch would be noticed: saving it would
    // overwrite a setting that nobody touched. The null for onlineHours has to survive, as it
    // clears the hours.
    expect(restaurantSettingsPatchSchema.parse(change)).toStrictEqual(change);
  });

  // Fields that are not part of a change are dropped before the check for emptiness, so the second
  // case ends like the first, with an issue on the whole object and an empty path. In the last
  // case the issues follow the field order of the schema, which has courierPolicy before tableQr,
  // not the order in the change.
  test.each([
    { name: 'nothing', change: {}, issues: [{ path: '', message: 'Nothing to update' }] },
    {
      name: 'only what the cloud itself decides',
      change: { hasMapsKey: true, mapProviders: { map: 'mapbox' }, hasManagerPin: false },
      issues: [{ path: '', message: 'Nothing to update' }],
    },
    {
      name: 'half of the table charges',
      change: { tableCharges: { coverPerPersonKurus: 500 } },
      issues: [{ path: 'tableCharges.servicePercent' }],
    },
    {
      name: 'one switch of the table menu and one of the couriers',
      change: {
        tableQr: { ordering: true },
        courierPolicy: { ...defaultCourierPolicy, hideAmount: undefined },
      },
      issues: [{ path: 'courierPolicy.hideAmount' }, { path: 'tableQr.calls' }],
    },
  ])('is refused with $name', ({ change, issues }) => {
    const { error } = restaurantSettingsPatchSchema.safeParse(change);

    // Matches only the properties that a case lists, so most cases can leave out the message, but
    // the number and order of issues must agree.
    expect(error && listIssues(error)).toMatchObject(issues);
  });
});
