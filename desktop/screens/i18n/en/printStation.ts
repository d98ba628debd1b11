/*
 * English messages for receipts printed on a mobile request, shaped by the Turkish set.
 */
import type { printStation as turkish } from '../tr/printStation';

/**
 * `{{where}}` directly follows the word before it, so any separating space must come inside the
 * value.
 */
export const printStation: typeof turkish = {
  printingBy: '{{name}} asked — printing the receipt{{where}}',
  printing: 'Mobile request — printing the receipt{{where}}',
  failed: 'Could not print a mobile request{{where}} — check the printer',
};
