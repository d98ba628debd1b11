import { formatKurus } from '@shared/domain/money/kurus';

// A real minus sign: a hyphen is easily overlooked in front of an amount.
export const MINUS = '−';

export const minusMoney = (kurus: number) => (kurus < 0 ? MINUS + formatKurus(-kurus) : formatKurus(kurus));

export const signedMoney = (kurus: number) => (kurus > 0 ? `+${formatKurus(kurus)}` : minusMoney(kurus));

// "₺12.346": where a sentence has no room for kuruş.
export const wholeLira = (kurus: number) => formatKurus(Math.round(kurus / 100) * 100).replace(/,00$/, '');

const KURUS_PER_THOUSAND = 100_000;
const KURUS_PER_MILLION = 100_000_000;

// "₺40", "₺1,5 bin", "₺12 mn": for chart axes and bars.
export function shortMoney(kurus: number, locale = 'tr'): string {
  const isEnglish = locale === 'en';
  const amount = Math.abs(kurus);
  const sign = kurus < 0 ? MINUS : '';
  if (amount >= KURUS_PER_MILLION) {
    return `${sign}₺${shortNumber(amount, KURUS_PER_MILLION, isEnglish)}${isEnglish ? 'M' : ' mn'}`;
  }
  if (amount >= KURUS_PER_THOUSAND) {
    return `${sign}₺${shortNumber(amount, KURUS_PER_THOUSAND, isEnglish)}${isEnglish ? 'k' : ' bin'}`;
  }
  return `${sign}₺${Math.round(amount / 100)}`;
}

function shortNumber(kurus: number, unitKurus: number, isEnglish: boolean): string {
  if (kurus >= 10 * unitKurus) return String(Math.round(kurus / unitKurus));
  const text = String(Math.round((kurus * 10) / unitKurus) / 10);
  return isEnglish ? text : text.replace('.', ',');
}
