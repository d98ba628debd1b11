/*
 * Sums up the state of online ordering for staff: which ways to order work, whether the restaurant
 * is open, where it delivers and which discounts run. Most results are message keys with values,
 * put into words elsewhere. `onlineAvailability` gives the reasons that `orderingNotes` condenses
 * into at most one note; the other summaries are independent and read the settings or switches
 * directly.
 */
import { maxDeliveryDistanceMeters } from '@shared/domain/delivery/delivery-zones';
import { formatDistanceTr } from '@shared/domain/delivery/distance';
import { type OnlineSwitches, onlineOpenState, openingLabelTr } from '@shared/domain/delivery/opening-hours';
import { minuteToClock } from '@shared/domain/delivery/weekdays';
import { formatKurus } from '@shared/domain/money/kurus';
import { onlinePaymentChoices } from '@shared/domain/payments/payment-choices';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import { istanbulClock } from '@shared/domain/time/istanbul';
import type { Message } from './message';

const MS_PER_MINUTE = 60_000;

type Reason = 'switchedOff' | 'noAddressSearch' | 'noPayment';

// Null: customers can order this way.
export type Availability = { delivery: Reason | null; pickup: Reason | null };

export function onlineAvailability(settings: RestaurantSettingsDto, hasMaps: boolean): Availability {
  const { onlineDeliveryEnabled, onlinePickupEnabled, shopLat, shopLng, shopCity } = settings;
  // Coordinates are compared with null because 0 is a valid one; a city that is null or empty
  // counts as missing.
  const canSearch = hasMaps && shopLat !== null && shopLng !== null && Boolean(shopCity);
  const unpaid = (fulfilment: 'DELIVERY' | 'PICKUP') =>
    onlinePaymentChoices(settings, fulfilment).length === 0 ? 'noPayment' : null;
  // A missing address search hides a missing payment method, so only one reason is given at a
  // time. Pickup needs no address and skips this test.
  const delivery = canSearch ? unpaid('DELIVERY') : 'noAddressSearch';
  return {
    delivery: onlineDeliveryEnabled ? delivery : 'switchedOff',
    pickup: onlinePickupEnabled ? unpaid('PICKUP') : 'switchedOff',
  };
}

// What keeps customers from ordering although staff may think that they can.
export function orderingNotes({ delivery, pickup }: Availability) {
  // Order matters: the later notes speak of delivery alone, so they are right only once it is
  // known that pickup works or delivery does.
  if (delivery && pickup) return ['noFulfilment'] as const;
  if (delivery === 'noAddressSearch') return ['pickupOnly'] as const;
  // Delivery that was switched off on purpose gets no note, and neither does a problem with pickup
  // while delivery works.
  return delivery === 'noPayment' ? (['deliveryNoPayment'] as const) : [];
}

export type OpenStatus = Message & { tone: 'ok' | 'neutral' | 'warn' };

export function openStatus(switches: OnlineSwitches, now: number): OpenStatus {
  const { open, reason, closesAt, nextOpeningAt } = onlineOpenState(switches, now);
  // Asked first, because a switch turned off calls for a warning, whereas being closed by the
  // hours is neutral.
  if (reason === 'switch') return { tone: 'warn', key: 'whatsapp.admin.open.switchOff' };
  if (open) {
    // Open without a known end, so there is no time to name.
    if (!closesAt) return { tone: 'ok', key: 'whatsapp.admin.open.open' };
    return {
      tone: 'ok',
      key: 'whatsapp.admin.open.openUntil',
      values: { when: closingLabel(closesAt, now) },
    };
  }
  if (!nextOpeningAt) return { tone: 'neutral', key: 'whatsapp.admin.open.closedNoOpening' };
  const when = openingLabelTr(nextOpeningAt, now);
  return { tone: 'neutral', key: 'whatsapp.admin.open.closedUntil', values: { when } };
}

// Midnight is the end of today, not the beginning of tomorrow.
export function closingLabel(closesAt: Date, now: number): string {
  const today = istanbulClock(now).date;
  const { date, minutes } = istanbulClock(closesAt);
  if (date === today) return minuteToClock(minutes);
  // Closing at 00:00 already has tomorrow's date. A minute earlier it is 23:59 today, so the label
  // is 24:00; a midnight further ahead gets the ordinary label with its day.
  const isMidnight = minutes === 0 && istanbulClock(closesAt.getTime() - MS_PER_MINUTE).date === today;
  return isMidnight ? '24:00' : openingLabelTr(closesAt, now);
}

export function zoneSummary({
  deliveryTiers,
  onlineMinBasketKurus,
  blockedNeighbourhoods,
}: RestaurantSettingsDto): Message[] {
  const blocked: Message = {
    key: 'whatsapp.admin.overview.blockedCount',
    values: { count: blockedNeighbourhoods.length },
  };
  return [area(), ...(blockedNeighbourhoods.length > 0 ? [blocked] : [])];

  function area(): Message {
    const meters = maxDeliveryDistanceMeters(deliveryTiers);
    // Tiers that yield a distance decide the text; the minimum basket is mentioned only without
    // one.
    if (meters !== null) {
      return { key: 'whatsapp.admin.overview.areaTiers', values: { distance: formatDistanceTr(meters) } };
    }
    if (onlineMinBasketKurus === 0) return { key: 'whatsapp.admin.overview.areaFlatNone' };
    return {
      key: 'whatsapp.admin.overview.areaFlat',
      values: { amount: formatKurus(onlineMinBasketKurus) },
    };
  }
}

export function discountChips({ discounts }: RestaurantSettingsDto): Message[] {
  const { allProductsPercent, firstOrder, storeCredit } = discounts;
  // A discount that is off leaves `false` in its place, which is filtered out below, so the chips
  // keep this order. A first-order discount of 0 gets no chip even when enabled.
  const chips: (Message | false)[] = [
    allProductsPercent > 0 && {
      key: 'whatsapp.admin.overview.chipPercent',
      values: { percent: allProductsPercent },
    },
    firstOrder.enabled &&
      firstOrder.amountKurus > 0 && {
        key: 'whatsapp.admin.overview.chipFirst',
        values: { amount: formatKurus(firstOrder.amountKurus) },
      },
    storeCredit.enabled && {
      key: 'whatsapp.admin.overview.chipCredit',
      values: { percent: storeCredit.earnPercent },
    },
  ];
  return chips.filter((chip) => chip !== false);
}
