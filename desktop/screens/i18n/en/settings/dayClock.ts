/*
 * English texts for choosing which clock decides "Today".
 */
import type { dayClock as turkish } from '../../tr/settings/dayClock';

/**
 * The device choice moves only the date; the day's contents stay the restaurant's.
 */
export const dayClock: typeof turkish = {
  title: 'Date',
  restaurant: 'Restaurant time (Istanbul)',
  device: "This device's time",
  hint: {
    device: "“Today” follows this device's date; the day's contents are still the restaurant's day.",
    restaurant: "“Today” follows the restaurant's day.",
  },
};
