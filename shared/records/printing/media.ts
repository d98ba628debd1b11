/*
 * Limits an image sent as base64 text by its length and its characters; nothing is decoded here.
 */
import * as z from 'zod';

export const MEDIA_KINDS = ['logo', 'product'] as const;
export type MediaKind = (typeof MEDIA_KINDS)[number];

/**
 * 2,097,152 bytes make 699,051 groups of three, so 2,796,204 characters, and 2,796,208 with the
 * spare four.
 */
export const MEDIA_MAX_BYTES = 2 * 1024 * 1024;
// Four characters to spare beyond the largest image.
export const MEDIA_MAX_BASE64_CHARS = Math.ceil(MEDIA_MAX_BYTES / 3) * 4 + 4;

export const mediaUploadInputSchema = z.object({
  kind: z.enum(MEDIA_KINDS),
  dataBase64: z
    .string()
    .min(1)
    .max(MEDIA_MAX_BASE64_CHARS, 'media.too_large')
    .regex(/^[A-Za-z0-9+/]+={0,2}$/, 'media.invalid_base64'),
});
