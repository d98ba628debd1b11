import { digitsOf } from '@shared/domain/text/digits-of';
export type NormalizedPhone = {
  // "+90" and ten digits; null when this is no usable Turkish number.
  e164: string | null;
  raw: string;
  // A relay or foreign number, which can't tell who is calling.
  isMasked: boolean;
};

export const MASKED_NATIONAL_PREFIX = '850';
export const REAL_TR_FIRST_DIGITS = '2345';

export function normalizeTurkishPhone(raw: string): NormalizedPhone {
  const digits = digitsOf(raw);
  const national = /^(?:90|0)?(\d{10})$/.exec(digits)?.[1];
  if (national) {
    if (national.startsWith(MASKED_NATIONAL_PREFIX)) return { e164: null, raw, isMasked: true };
    const isReal = REAL_TR_FIRST_DIGITS.includes(national.charAt(0));
    return { e164: isReal ? `+90${national}` : null, raw, isMasked: false };
  }
  const isForeign = raw.trim().startsWith('+') && /^(?!90)\d{8,15}$/.test(digits);
  return { e164: null, raw, isMasked: isForeign };
}
