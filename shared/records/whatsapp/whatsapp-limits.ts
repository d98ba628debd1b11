import { digitsOf } from '@shared/domain/text/digits-of';
import { normalizeTurkishPhone } from '@shared/domain/text/turkish-phone';
import { integer } from '@shared/fields/values';
import * as z from 'zod';

export const WHATSAPP_TEXT_MAX = 4096;
export const WHATSAPP_CONVERSATION_PAGE_DEFAULT = 30;
export const WHATSAPP_CONVERSATION_PAGE_MAX = 50;
export const WHATSAPP_MESSAGE_PAGE_DEFAULT = 50;
export const WHATSAPP_MESSAGE_PAGE_MAX = 100;
export const WHATSAPP_SEARCH_MAX = 60;
export const WHATSAPP_SIMULATE_TEXT_MAX = 1000;

// Staff may write freely for 24 hours after the customer's newest message; later only templates arrive.
export const WHATSAPP_WINDOW_MS = 86_400_000;

type Instant = Date | string;

export const whatsAppWindowOpenUntil = (lastInboundAt: Instant | null): Date | null =>
  lastInboundAt === null ? null : new Date(new Date(lastInboundAt).getTime() + WHATSAPP_WINDOW_MS);

export const isWhatsAppWindowOpen = (openUntil: Instant | null, now: Date): boolean =>
  openUntil !== null && now < new Date(openUntil);

// Digits only, country code first.
export const WA_ID_RE = /^[1-9]\d{7,14}$/;

function internationalDigits(phone: string): string | null {
  const digits = digitsOf(phone);
  if (phone.startsWith('+')) return digits;
  if (phone.startsWith('00')) return digits.slice(2);
  return digits.length >= 11 && !digits.startsWith('0') ? digits : null;
}

// A foreign number may have as many digits as a Turkish one without its country code.
const FOREIGN = /^\s*(?:\+|00)(?!90)[1-9]/;

export function toWaId(rawPhone: string): string | null {
  const { e164 } = normalizeTurkishPhone(rawPhone);
  if (e164 && !FOREIGN.test(rawPhone)) return e164.slice(1);
  const digits = internationalDigits(rawPhone.trim());
  // A Turkish number that got here is a wrong one.
  return digits && !digits.startsWith('90') && WA_ID_RE.test(digits) ? digits : null;
}

// The cloud's WhatsApp storage is not set up yet: for the screens, the same as no account.
export const WHATSAPP_NOT_MIGRATED = 'whatsapp.not_migrated';

// What the error body of a failed call tells beside its `message`.
export const whatsAppGraphErrorBodySchema = z.object({
  graphCode: integer.nullable(),
  graphTitle: z.string().nullable(),
});

// The restaurant's own number and short link, for QR codes while no account is connected.
export const whatsappNumberSchema = z.string().regex(/^\+[1-9]\d{9,14}$/);
export const whatsappDeeplinkSchema = z.string().regex(/^https:\/\/wa\.me\/message\/[A-Za-z0-9]{6,32}$/);
