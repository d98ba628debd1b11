import { digitsOf } from '@shared/domain/text/digits-of';
import { lowerTr } from '@shared/domain/text/lower-tr';
import type { CourierDeliveryRow } from '@shared/records/couriers/courier-performance';

// One or two digits stand in nearly every phone number.
const MIN_PHONE_DIGITS = 3;

// "+90 532 111 22 33" and "0532…" → "532…"
export const phoneDigits = (text: string) =>
  digitsOf(text)
    .replace(/^90(?=5\d{9}$)/, '')
    .replace(/^0/, '');

type SearchedDelivery = Pick<
  CourierDeliveryRow,
  'dailyNumber' | 'customerName' | 'customerPhone' | 'district' | 'addressText'
>;

// "#12" finds that order alone, digits its number or a phone, and words the customer or the address.
export function matchesDelivery(delivery: SearchedDelivery, query: string): boolean {
  const { dailyNumber, customerName, customerPhone, district, addressText } = delivery;
  const wanted = lowerTr(query.trim());
  if (wanted === '') return true;
  if (wanted.startsWith('#')) return wanted.slice(1).trim() === String(dailyNumber);
  if (/^[\d\s()+-]+$/.test(wanted)) {
    const digits = digitsOf(wanted);
    if (digits === String(dailyNumber)) return true;
    if (digits.length < MIN_PHONE_DIGITS || !customerPhone) return false;
    return phoneDigits(customerPhone).includes(phoneDigits(digits));
  }
  return [customerName, district, addressText].some((text) => text && lowerTr(text).includes(wanted));
}
