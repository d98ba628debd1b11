import { digitsOf } from '@shared/domain/text/digits-of';
import { normalizeTurkishPhone } from '@shared/domain/text/turkish-phone';
import { DAY_MS } from '@shared/records/reports/report-period';
import { whatsappNumberSchema } from '@shared/records/whatsapp/whatsapp-limits';

const TURKISH_E164_LENGTH = 13;
const CHAT_LINK = 'https://wa.me/';

// Null: no Turkish number that a customer could have.
export const linkPhoneE164 = (typed: string) => normalizeTurkishPhone(typed).e164;

// A business's own number may be a foreign one. Null: no number.
export function toE164Loose(typed: string): string | null {
  const text = typed.trim();
  const number = withCountry(text, digitsOf(text));
  if (number?.startsWith('+90') && number.length !== TURKISH_E164_LENGTH) return null;
  return whatsappNumberSchema.safeParse(number).data ?? null;
}

function withCountry(text: string, digits: string): string | null {
  if (text.startsWith('+')) return `+${digits}`;
  if (digits.startsWith('00')) return `+${digits.slice(2)}`;
  if (digits.startsWith('0')) return `+90${digits.slice(1)}`;
  if (digits.startsWith('90') && digits.length === 12) return `+${digits}`;
  return digits.length === 10 ? `+90${digits}` : null;
}

// Opens a chat with the number in which the text is written already.
export function waMeUrl(e164: string, text: string): string {
  const chat = CHAT_LINK + digitsOf(e164);
  return text ? `${chat}?text=${encodeURIComponent(text)}` : chat;
}

export function daysLeft(until: string, now: Date | number): number {
  const days = Math.ceil((Date.parse(until) - Number(now)) / DAY_MS);
  // An unreadable date is over.
  return Math.max(days || 0, 0);
}
