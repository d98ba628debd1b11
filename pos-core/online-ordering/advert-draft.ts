/*
 * Turns the saved WhatsApp number and short link into editable text and back into a settings
 * patch, and picks what the QR code opens. `advertSpec` fills both fields from the settings; its
 * `toPatch` runs `advertFieldErrors` first and builds a patch only when neither field has an
 * error. `qrPayload` takes saved values, so the short link goes before a chat link made from the
 * number.
 */
import type { DraftSpec, PatchResult } from '@core/settings-draft';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import { whatsappDeeplinkSchema } from '@shared/records/whatsapp/whatsapp-limits';
import { toE164Loose, waMeUrl } from './links';

export type AdvertDraft = { numberText: string; deeplinkText: string };

const NUMBER_INVALID = 'whatsapp.admin.advert.number.invalid';
const DEEPLINK_INVALID = 'whatsapp.admin.advert.number.deeplinkInvalid';

export function advertFieldErrors({ numberText, deeplinkText }: AdvertDraft) {
  const link = deeplinkText.trim();
  // An empty field is no error: it is how a number or link gets cleared.
  return {
    number: numberText.trim() && !toE164Loose(numberText) ? NUMBER_INVALID : null,
    deeplink: link && !whatsappDeeplinkSchema.safeParse(link).success ? DEEPLINK_INVALID : null,
  } as const;
}

function advertPatch(draft: AdvertDraft): PatchResult {
  const { number, deeplink } = advertFieldErrors(draft);
  const error = number ?? deeplink;
  if (error) return { ok: false, error };
  // Null can only mean an empty field here, since a number that can't be read was refused above.
  const whatsappNumber = toE164Loose(draft.numberText);
  return { ok: true, patch: { whatsappNumber, whatsappDeeplink: draft.deeplinkText.trim() || null } };
}

// `write` gives a number as staff read it.
export const advertSpec = (write: (e164: string) => string): DraftSpec<AdvertDraft> => ({
  fromSettings: ({ whatsappNumber, whatsappDeeplink }) => ({
    numberText: whatsappNumber ? write(whatsappNumber) : '',
    deeplinkText: whatsappDeeplink ?? '',
  }),
  toPatch: advertPatch,
});

type SavedLinks = Pick<RestaurantSettingsDto, 'whatsappNumber' | 'whatsappDeeplink'>;

// The restaurant answers this word with the order link.
export const chatUrl = ({ whatsappNumber }: SavedLinks) => whatsappNumber && waMeUrl(whatsappNumber, 'Menü');

// What the QR code opens. Null: there is nothing to open yet.
export const qrPayload = (saved: SavedLinks) => saved.whatsappDeeplink ?? chatUrl(saved);
