/*
 * Derives what a store's panel shows and offers from the platform's last known answer and its
 * capabilities. The open state goes through one list of chips, on which both questions about being
 * open rest, so a store with one state and a store with sales channels are treated alike. A null
 * in the store's record means the platform didn't tell, and it is carried on as unknown or left
 * out.
 */
import type { TextKey, Translate } from '@core/translate';
import {
  PLATFORM_DELIVERY_MINUTES,
  PLATFORM_PREP_MINUTES_MAX,
  PLATFORM_PREP_MINUTES_MIN,
  type PlatformSalesChannel,
  type StoreCapabilities,
} from '@shared/records/integrations/store-controls';
import type { PlatformMenu, PlatformStoreInfo } from '@shared/records/integrations/store-details';

// What the panel of a platform's store shows and offers.

const STEP = 5;
/**
 * Both ends are included: 10 to 20 gives 10, 15, 20. The distance must be a multiple of the step,
 * or the upper end is missing from the list.
 */
const steps = (from: number, to: number) =>
  Array.from({ length: (to - from) / STEP + 1 }, (_, index) => from + index * STEP);

export const PREP_MINUTE_CHOICES = steps(PLATFORM_PREP_MINUTES_MIN, PLATFORM_PREP_MINUTES_MAX);
export const PREP_DEFAULT = 20;
/**
 * Each limit is a pair, the first and the last choice.
 */
export const DELIVERY_MIN = steps(...PLATFORM_DELIVERY_MINUTES.min);
export const DELIVERY_MAX = steps(...PLATFORM_DELIVERY_MINUTES.max);

/**
 * A time that isn't among the choices becomes the default, so 17 gives 20 and not 15.
 */
export const prepMinutesOf = (info: PlatformStoreInfo | null): number =>
  PREP_MINUTE_CHOICES.find((minutes) => minutes === info?.prepMinutes) ?? PREP_DEFAULT;

/**
 * A null channel stands for the store as a whole.
 */
export type OpenChip = { channel: PlatformSalesChannel | null; open: boolean };

// One for each sales channel that has a state of its own; none while the state is unknown.
export function storeOpenChips(info: PlatformStoreInfo | null): OpenChip[] {
  // Channels go before the store's own state; an empty list falls through to it.
  if (info?.channels?.length) return info.channels;
  return info && info.open !== null ? [{ channel: null, open: info.open }] : [];
}

// Null: not known, or one channel may differ from the other.
export function storeIsOpen(info: PlatformStoreInfo | null): boolean | null {
  const [chip, ...others] = storeOpenChips(info);
  // A single chip that names a channel gives null as well, since it speaks for that channel and
  // not for the store.
  return chip && others.length === 0 && !chip.channel ? chip.open : null;
}

// On every sales channel.
export const isStoreAll = (info: PlatformStoreInfo | null, open: boolean) =>
  storeOpenChips(info).length > 0 && storeOpenChips(info).every((chip) => chip.open === open);

// After the platform has opened or closed the store.
export function withOpenState(info: PlatformStoreInfo, open: boolean): PlatformStoreInfo {
  // Nothing was told before, so the record is returned unchanged and the state stays unknown.
  if (info.open === null && !info.channels?.length) return info;
  return {
    ...info,
    open,
    ...(info.channels && { channels: info.channels.map((channel) => ({ ...channel, open })) }),
  };
}

const ONE_DECIMAL = new Intl.NumberFormat('tr-TR', { minimumFractionDigits: 1, maximumFractionDigits: 1 });
export const ratingText = (rating: number) => ONE_DECIMAL.format(rating);

export function storeInfoFacts(
  { name, prepMinutes, courierAvailable, rating, deliveryType }: PlatformStoreInfo,
  t: Translate,
): string[] {
  // Gives a list of one text or none, so the caller can spread it. Only null is left out; false
  // and 0 are values of their own.
  const fact = <Value>(value: Value | null, key: (value: Value) => TextKey, values?: object) =>
    value === null ? [] : [t(key(value), { ...values })];
  // The order here is the order of the facts. Values are built even for a null, which is why the
  // rating needs a number there; that 0 is never shown.
  return [
    ...fact(name, () => 'integrations.store.info.name', { name }),
    ...fact(prepMinutes, () => 'integrations.store.info.prep', { minutes: prepMinutes }),
    ...fact(courierAvailable, (isOn) => `integrations.store.info.${isOn ? 'courierOn' : 'courierOff'}`),
    ...fact(rating, () => 'integrations.store.info.rating', { rating: ratingText(rating ?? 0) }),
    ...fact(
      deliveryType,
      (type) => `integrations.store.info.${type === 'GO' ? 'deliveryGo' : 'deliveryStore'}`,
    ),
  ];
}

// The platform's own couriers keep their own time.
export const showDeliveryTime = (can: StoreCapabilities, info: PlatformStoreInfo | null) =>
  can.deliveryTime && info?.deliveryType !== 'GO';

/**
 * True for a menu without products as well, since there is no state to show.
 */
export const hasUnknownStates = ({ categories }: PlatformMenu) =>
  categories.every(({ products }) => products.every(({ status }) => status === 'UNKNOWN'));
