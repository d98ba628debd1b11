import * as z from 'zod';

// Quantities are whole thousandths of the item's unit: 1 kg is 1000, 250 g is 250,000 in an item kept in grams.

// "adet" are pieces.
export const STOCK_UNITS = ['kg', 'g', 'lt', 'ml', 'adet'] as const;
export type StockUnit = (typeof STOCK_UNITS)[number];
export const stockUnitSchema = z.enum(STOCK_UNITS);

export const MILLI_PER_UNIT = 1000;
export const STOCK_MAX_MILLI = 1_000_000_000;

// Scales show these with three decimals.
export const FIXED_DECIMAL_UNITS: readonly StockUnit[] = ['kg', 'lt'];

const groupThousands = (digits: string) => digits.replace(/\B(?=(\d{3})+$)/g, '.');

function milliToText(quantityMilli: number, fixed: boolean) {
  const size = Math.abs(Math.trunc(quantityMilli));
  const whole = groupThousands(String(Math.floor(size / MILLI_PER_UNIT)));
  const thousandths = String(size % MILLI_PER_UNIT).padStart(3, '0');
  const decimals = fixed ? thousandths : thousandths.replace(/0+$/, '');
  return `${quantityMilli < 0 ? '-' : ''}${whole}${decimals && `,${decimals}`}`;
}

// 1,234,567 thousandths of a gram → "1.234,567 g"
export const formatStockQuantity = (quantityMilli: number, unit: StockUnit) =>
  `${milliToText(quantityMilli, FIXED_DECIMAL_UNITS.includes(unit))} ${unit}`;

// For an input field: 1,234,500 → "1234,5"
export const stockQuantityToText = (quantityMilli: number) =>
  milliToText(quantityMilli, false).replaceAll('.', '');

// A point separates thousands only beside a comma: "1.234,5" is 1234.5, but "1.500" is one and a half.
export function parseStockQuantityText(text: string): number | null {
  const compact = text.replace(/\s/g, '');
  const decimal = compact.includes(',') ? compact.replaceAll('.', '').replace(',', '.') : compact;
  const match = /^(\d+)(?:\.(\d{1,3}))?$/.exec(decimal);
  if (!match) return null;
  const [, whole, decimals = ''] = match;
  const quantityMilli = Number(whole) * MILLI_PER_UNIT + Number(decimals.padEnd(3, '0'));
  return Number.isSafeInteger(quantityMilli) ? quantityMilli : null;
}
