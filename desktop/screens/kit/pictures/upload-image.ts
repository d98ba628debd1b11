/*
 * Checks a picture file, reads it as base64 and posts it to the cloud. Each step that fails ends
 * the upload with an error key, so callers get a result to look at for these cases and not an
 * exception. The answer counts only if it holds a url as text.
 */
import { sendCloud } from '@screens/base/cloud-send';
import { MEDIA_MAX_BYTES, type MediaKind } from '@shared/records/printing/media';
import * as z from 'zod';

export const IMAGE_TYPES = ['image/jpeg', 'image/png', 'image/webp'];

export type UploadedImage = { ok: true; url: string } | { ok: false; errorKey: string };

const storedImage = z.object({ url: z.string() });

// Null: nothing speaks against it.
export function checkImageFile({ type, size }: Pick<File, 'type' | 'size'>): string | null {
  // The type comes first: an empty GIF is reported as unsupported, not as empty.
  if (!IMAGE_TYPES.includes(type)) return 'media.unsupported_type';
  if (size === 0) return 'media.empty';
  return size > MEDIA_MAX_BYTES ? 'media.too_large' : null;
}

// Answers the address under which everybody finds the picture.
export async function uploadImage(kind: MediaKind, file: File): Promise<UploadedImage> {
  const errorKey = checkImageFile(file);
  if (errorKey) return { ok: false, errorKey };
  const dataBase64 = await readBase64(file);
  // Catches null as well as an empty text.
  if (!dataBase64) return { ok: false, errorKey: 'media.invalid_base64' };
  const answer = await sendCloud('POST', '/media', { kind, dataBase64 }, storedImage);
  return answer.ok ? { ok: true, url: answer.data.url } : { ok: false, errorKey: answer.errorKey };
}

// Null: the file has gone since it was chosen, or may not be read.
function readBase64(file: File): Promise<string | null> {
  const reader = new FileReader();
  return new Promise((resolve) => {
    // "data:image/png;base64,AP+JUA==" is cut at its comma. Base64 itself has none, so part 1 is
    // the whole content.
    reader.onload = () => resolve(String(reader.result).split(',')[1] ?? null);
    reader.onerror = () => resolve(null);
    reader.readAsDataURL(file);
  });
}
