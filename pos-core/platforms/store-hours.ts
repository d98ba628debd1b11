/*
 * Edits and checks the opening hours a platform is given, and derives them from the restaurant's
 * own online hours. Platforms that take hours for each day and those that take daily hours have a
 * conversion each.
 */
import type { Weekday } from '@shared/domain/delivery/weekdays';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import {
  dailyHoursFromWeekHours,
  type PlatformDailyHoursInput,
  type PlatformDayHours,
  platformHoursFromWeekHours,
  platformWorkingHoursSchema,
} from '@shared/records/integrations/store-hours';

/**
 * Returns a new list and leaves the given one alone. The change can't carry a day, so an entry
 * keeps its place in the week; a day that isn't listed changes nothing.
 */
export const setPlatformDay = (
  days: readonly PlatformDayHours[],
  day: Weekday,
  change: Partial<Omit<PlatformDayHours, 'day'>>,
): PlatformDayHours[] => days.map((each) => (each.day === day ? { ...each, ...change } : each));

export const platformHoursValid = (days: readonly PlatformDayHours[]) =>
  platformWorkingHoursSchema.safeParse({ days }).success;

/**
 * Null settings and settings without online hours both end in null.
 */
type Settings = Pick<RestaurantSettingsDto, 'onlineHours'> | null;

// The restaurant's own hours, as a platform takes them. Null: it has none.
export const shopHoursForCopy = (settings: Settings): PlatformDayHours[] | null =>
  settings?.onlineHours ? platformHoursFromWeekHours(settings.onlineHours).days : null;

export const dailyHoursForCopy = (settings: Settings): PlatformDailyHoursInput | null =>
  settings?.onlineHours ? dailyHoursFromWeekHours(settings.onlineHours) : null;
