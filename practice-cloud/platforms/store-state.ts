/*
 * Keeps the state of each storefront as its platform would know it, from opening and couriers to
 * areas and payments. storeOf is the way in: it checks that the platform has store controls, then
 * returns the kept state or builds it with starting values. Callers share that one mutable object,
 * so a change made through one request is there for the next. Timed pauses end by comparing
 * clocks, without timers.
 */
import { WEEKDAYS } from '@shared/domain/delivery/weekdays';
import type { PlatformAccountDto } from '@shared/records/integrations/platform-accounts';
import {
  type PlatformProductStatus,
  type PlatformSalesChannel,
  type StoreCapabilities,
  storeControlCapabilities,
} from '@shared/records/integrations/store-controls';
import type {
  PlatformDeliveryArea,
  PlatformPaymentMethod,
  PlatformStoreInfo,
} from '@shared/records/integrations/store-details';
import type { PlatformDailyHoursInput, PlatformDayHours } from '@shared/records/integrations/store-hours';
import { CloudError } from '../core/cloud-error';
import { perRestaurant } from '../core/per-restaurant';

const MINUTE_MS = 60_000;

export const ETA_OPTIONS = ['20-30', '30-40', '40-50', '50-60'];

// On until somebody switches it off, and off until then or for some minutes.
function pausable() {
  // One number holds the three states: 0 is on, Infinity is off until switched on, and a time in
  // between is off until then. After off(15) at 12:00, isOn is true again from 12:15.
  let offUntil = 0;
  return {
    isOn: () => Date.now() >= offUntil,
    on() {
      offUntil = 0;
    },
    off(minutes?: number) {
      // Zero minutes count the same as none given, so both switch it off without an end.
      offUntil = minutes ? Date.now() + minutes * MINUTE_MS : Number.POSITIVE_INFINITY;
    },
  };
}

// What a storefront's platform knows of it.
export type Store = {
  account: PlatformAccountDto;
  can: StoreCapabilities;
  open: ReturnType<typeof pausable>;
  courier: ReturnType<typeof pausable>;
  prepMinutes: number;
  deliveryType: PlatformStoreInfo['deliveryType'];
  extraMinutes: number;
  deliveryTime: { min: number; max: number } | null;
  days: PlatformDayHours[];
  splitDays: PlatformDayHours['day'][];
  dailyHours: PlatformDailyHoursInput | null;
  areas: PlatformDeliveryArea[];
  payments: Record<PlatformSalesChannel, PlatformPaymentMethod[]>;
  // By the platform's own ids; what isn't here is on sale.
  productStatuses: Map<string, PlatformProductStatus>;
  closedCategories: Set<string>;
};

function firstAreas({ platform }: PlatformAccountDto): PlatformDeliveryArea[] {
  // GETIR gives the time as text and the others as two numbers: 20 minutes become '20-30' or 20
  // and 30. An area without a time gets null in all three fields, as the test on minutes keeps
  // null + 10 from becoming 10. Spreading false adds no key, so only TIKLA_GELSIN areas carry a
  // fee.
  const area = (id: number, name: string, minBasket: number, minutes: number | null) => ({
    id: String(id),
    name,
    minBasket,
    active: platform === 'TRENDYOL' ? null : true,
    minMinutes: platform === 'GETIR' ? null : minutes,
    maxMinutes: platform === 'GETIR' || !minutes ? null : minutes + 10,
    eta: platform === 'GETIR' && minutes ? `${minutes}-${minutes + 10}` : null,
    ...(platform === 'TIKLA_GELSIN' && { fee: 29.9 }),
  });
  return [
    area(1, 'Caferağa', 150, 20),
    area(2, 'Osmanağa', 150, 30),
    area(3, 'Göztepe', 250.5, 40),
    // Its time was never set.
    area(4, 'Fenerbahçe', 300, null),
  ];
}

function firstPayments({ platform }: PlatformAccountDto): PlatformPaymentMethod[] {
  const method = (id: string, name: string, active: boolean | null) => ({ id, name, active });
  // The first three methods are the same everywhere. The fourth has no known on or off state at
  // GETIR, and elsewhere it is on and locked.
  return [
    method('1', 'Nakit', true),
    method('2', 'Kredi Kartı (kapıda)', true),
    method('3', 'Yemek Kartı', false),
    platform === 'GETIR'
      ? method('4', 'İşyeri Yemek Çeki', null)
      : { ...method('4', 'Online Ödeme', true), locked: true },
  ];
}

const storesOf = perRestaurant(() => new Map<string, Store>());

export function storeOf(restaurant: Parameters<typeof storesOf>[0], account: PlatformAccountDto): Store {
  const can = storeControlCapabilities(account.platform);
  // Thrown before the map is touched, so an unsupported platform leaves no state behind.
  if (!can) throw new CloudError(409, 'integrations.store_control_unsupported');
  const stores = storesOf(restaurant);
  const known = stores.get(account.id);
  // The kept store still holds the account object that it was first built with.
  if (known) return known;
  // The starting values apply on first use only. firstPayments is called once per sales channel so
  // that delivery and pickup have separate lists, and switching a method in one leaves the other
  // alone.
  const store: Store = {
    account,
    can,
    open: pausable(),
    courier: pausable(),
    prepMinutes: 20,
    deliveryType: 'STORE',
    extraMinutes: 0,
    deliveryTime: null,
    days: WEEKDAYS.map((day) => ({ day, open: '11:00', close: '23:30', closed: day === 'mon' })),
    splitDays: account.platform === 'TRENDYOL' ? ['tue', 'fri'] : [],
    dailyHours: null,
    areas: firstAreas(account),
    payments: { DELIVERY: firstPayments(account), PICKUP: firstPayments(account) },
    productStatuses: new Map(),
    closedCategories: new Set(),
  };
  stores.set(account.id, store);
  return store;
}
