/*
 * Checks which controls each platform offers and which request bodies the input schemas turn down.
 * Platform names go through `storeControlCapabilities`, and the flags that come back switched on
 * are compared with a written list. Bodies go through `safeParse`, and the paths of the issues are
 * compared, so a case fixes where an error is reported and not only that there is one.
 */
import { listIssues } from '@shared/fields/issues';
import { expect, test } from 'vitest';
import {
  platformBusyInputSchema,
  platformCourierInputSchema,
  platformDeliveryAreaInputSchema,
  platformDeliveryTimeInputSchema,
  storeControlCapabilities,
} from './store-controls';

test.each([
  {
    platform: 'GETIR',
    controls: [
      'timedClose',
      'busy',
      'workingHours',
      'paymentMethods',
      'paymentMethodAdd',
      'restaurantCourier',
      'deliveryAreas',
      'deliveryAreaEdit',
      'deliveryAreaStatus',
      'prepTime',
      'storeInfo',
    ],
  },
  {
    platform: 'TRENDYOL',
    controls: [
      'deliveryTime',
      'workingHours',
      'categoryStatus',
      'deliveryAreas',
      'storeInfo',
      'reviews',
      'claims',
    ],
  },
  {
    platform: 'TIKLA_GELSIN',
    controls: [
      'dailyHours',
      'paymentMethods',
      'salesChannels',
      'deliveryAreas',
      'deliveryAreaStatus',
      'storeInfo',
    ],
  },
  { platform: 'FUUDY', controls: ['storeInfo'] },
])('$platform allows $controls', ({ platform, controls }) => {
  // The statuses are a list, which is truthy, so they are taken out before the flags are filtered.
  const { productStatuses, ...flags } = storeControlCapabilities(platform)!;

  // Order counts here. Spreading `BASIC_CONTROLS` first fixes the key order, and later overrides
  // keep it, so TRENDYOL lists `storeInfo` before `reviews`.
  expect(Object.keys(flags).filter((flag) => flags[flag as keyof typeof flags])).toEqual(controls);
  expect(productStatuses.includes('DAILY_INACTIVE')).toBe(platform === 'GETIR');
});

// Every plain object inherits `constructor`, so looking a name up without checking the platform
// list first would find something.
test.each(['YEMEKSEPETI', 'MIGROS', 'constructor'])('the store on %s is out of reach', (platform) => {
  expect(storeControlCapabilities(platform)).toBeNull();
});

// 17 lies within 15 to 85 but is no multiple of 5. 45 to 45 passes field by field and fails only
// the comparison, which reports at `max`. 12.345 gives 1234.5 hundredths, half a unit from a whole
// number. An empty body breaks a rule of the whole object, hence the empty path.
test.each([
  { record: platformDeliveryTimeInputSchema, body: { min: 15, max: 90 }, refused: [] },
  { record: platformDeliveryTimeInputSchema, body: { min: 17, max: 40 }, refused: ['min'] },
  { record: platformDeliveryTimeInputSchema, body: { min: 45, max: 45 }, refused: ['max'] },
  { record: platformCourierInputSchema, body: { enabled: false, minutes: 15 }, refused: [] },
  { record: platformCourierInputSchema, body: { enabled: true, minutes: 15 }, refused: ['minutes'] },
  { record: platformBusyInputSchema, body: { busy: true, minutes: 20 }, refused: ['minutes'] },
  { record: platformBusyInputSchema, body: { busy: true, minutes: '15' }, refused: ['minutes'] },
  { record: platformDeliveryAreaInputSchema, body: { minBasket: 12.34 }, refused: [] },
  { record: platformDeliveryAreaInputSchema, body: { minBasket: 12.345 }, refused: ['minBasket'] },
  { record: platformDeliveryAreaInputSchema, body: {}, refused: [''] },
])('$body', ({ record, body, refused }) => {
  const { error } = record.safeParse(body);
  expect(error ? listIssues(error).map(({ path }) => path) : []).toEqual(refused);
});
