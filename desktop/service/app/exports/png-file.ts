/*
 * Takes a picture as a data URL from a request of unknown shape and saves it as a PNG file. The
 * picture is decoded and checked first, and only one that passes leads to a dialog, with a cleaned
 * form of the suggested name. A refused picture and a failed write give the same error, while a
 * closed dialog is told apart as canceled.
 */
import type { SavedFile } from '@shared/device/saved-file';
import { foldTr } from '@shared/domain/text/fold-tr';
import type { Shell } from '@shell/shell';

const PNG_DATA_URL_PREFIX = 'data:image/png;base64,';
const PNG_MAX_BYTES = 15 * 1_048_576;
/**
 * Buffer.from skips characters outside Base64 without a word, so they have to be caught
 * beforehand.
 */
const BASE64_BODY = /^[A-Za-z0-9+/]+={0,2}$/;
const PNG_SIGNATURE = Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]);

const NAME_MAX = 80;
const FALLBACK_NAME = 'whatsapp';
const SAVE_PNG_ERROR: SavedFile = { saved: false, error: 'whatsapp.admin.advert.saveFailed' };

// Null for anything but a picture of a size that we save.
export function decodePngDataUrl(dataUrl: unknown, maxBytes = PNG_MAX_BYTES): Uint8Array | null {
  if (typeof dataUrl !== 'string' || !dataUrl.startsWith(PNG_DATA_URL_PREFIX)) return null;
  const body = dataUrl.slice(PNG_DATA_URL_PREFIX.length);
  if (body === '' || body.length % 4 !== 0) return null;
  // Each padding sign stands for one byte fewer in the last group of three. Sixteen characters
  // with one sign are 12 - 1 = 11 bytes.
  const padding = body.endsWith('==') ? 2 : Number(body.endsWith('='));
  // Known from the length alone, so that a giant picture costs no decoding.
  if ((body.length / 4) * 3 - padding > maxBytes || !BASE64_BODY.test(body)) return null;
  const bytes = Buffer.from(body, 'base64');
  // Strictly longer, so a bare signature doesn't count as a picture.
  const isPng = bytes.length > PNG_SIGNATURE.length && bytes.subarray(0, 8).equals(PNG_SIGNATURE);
  return isPng ? bytes : null;
}

export function sanitizePngName(suggested: unknown): string {
  // The ending is added again below; left on, it would end up inside the name.
  const stem = typeof suggested === 'string' ? suggested.replace(/\.png$/i, '') : '';
  // Hyphens are trimmed after the cut, because the cut itself can leave one at the end. A name
  // with nothing left gets the fallback.
  const name = foldTr(stem).replaceAll(' ', '-').slice(0, NAME_MAX).replace(/-+$/, '');
  return `${name || FALLBACK_NAME}.png`;
}

export async function savePngFile(dialog: Pick<Shell, 'chooseFile'>, request: unknown): Promise<SavedFile> {
  // A request of null or undefined becomes an empty object, and its missing picture is then
  // refused like any other.
  const { dataUrl, suggestedName } = (request ?? {}) as Record<string, unknown>;
  const png = decodePngDataUrl(dataUrl);
  if (!png) return SAVE_PNG_ERROR;
  const filter = { name: 'PNG', extension: 'png' };
  const file = await dialog.chooseFile(sanitizePngName(suggestedName), filter);
  if (!file) return { saved: false, canceled: true };
  try {
    await file.write(png);
    return { saved: true, file: file.name };
  } catch (error) {
    console.error('[media] PNG write failed', error);
    return SAVE_PNG_ERROR;
  }
}
