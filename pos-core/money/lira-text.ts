// Amounts as staff type them: lira with a comma, without "₺".

// 1250 → "12,50"
export function kurusToText(kurus: number): string {
  const digits = String(Math.abs(kurus)).padStart(3, '0');
  return `${kurus < 0 ? '-' : ''}${digits.slice(0, -2)},${digits.slice(-2)}`;
}

// "12,5" → 1250; null when this is no amount.
export function parseLiraText(text: string, allowNegative: boolean): number | null {
  const amount = /^(-?)(\d+)(?:[.,](\d{1,2}))?$/.exec(text.replace(/\s/g, ''));
  if (!amount) return null;
  const [, minus, lira, decimals = ''] = amount;
  const kurus = Number(`${lira}${decimals.padEnd(2, '0')}`);
  if (!Number.isSafeInteger(kurus)) return null;
  if (!minus || kurus === 0) return kurus;
  return allowNegative ? -kurus : null;
}

// The same for a field, where staff also write an amount as the screens show it: "1.250,00". Without its comma "1.250" may
// as well be 1,25.
export const readLiraField = (text: string, allowNegative: boolean): number | null =>
  parseLiraText(GROUPED.test(text.trim()) ? text.replaceAll('.', '') : text, allowNegative);

const GROUPED = /^-?\d{1,3}(\.\d{3})+,\d{1,2}$/;
