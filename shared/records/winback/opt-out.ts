/*
 * Checks what a customer enters to stop the messages, and the code and link that each message
 * carries for it. Typed input is tidied before it is checked, while a code in a message must
 * already be exact.
 */
import { normalizeTurkishPhone } from '@shared/domain/text/turkish-phone';
import { convertedText } from '@shared/fields/texts';
import * as z from 'zod';

// Nothing that a customer could misread: no I, L, O, 0 or 1.
export const WINBACK_OPT_OUT_CODE_ALPHABET = 'ABCDEFGHJKMNPQRSTUVWXYZ23456789';
export const WINBACK_OPT_OUT_CODE_LENGTH = 6;

/**
 * Built from the alphabet and length above, so changing either also decides whether codes already
 * sent still pass.
 */
const OPT_OUT_CODE = new RegExp(`^[${WINBACK_OPT_OUT_CODE_ALPHABET}]{${WINBACK_OPT_OUT_CODE_LENGTH}}$`);

/**
 * Trimming and capitals come before the pattern, so ' k7mp2q ' passes as K7MP2Q.
 */
export const winbackOptOutCodeSchema = z.string().trim().toUpperCase().regex(OPT_OUT_CODE);

const PHONE_INPUT_MAX = 32;

export const winbackOptOutPhoneSchema = convertedText(
  PHONE_INPUT_MAX,
  (phone) => normalizeTurkishPhone(phone).e164,
  'customers.invalid_phone',
);

export const winbackOptOutInputSchema = z.strictObject({
  phone: winbackOptOutPhoneSchema,
  code: winbackOptOutCodeSchema,
});

export const winbackOptOutResultSchema = z.object({ ok: z.literal(true) });

// Every message tells the customer how to stop the messages.
export const winbackOptOutRefSchema = z.object({ code: z.string().regex(OPT_OUT_CODE), url: z.url() });
export type WinbackOptOutRef = z.infer<typeof winbackOptOutRefSchema>;
