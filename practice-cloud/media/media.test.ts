/*
 * Uploads a picture of exactly the allowed size and fetches it back, then checks the two refusals,
 * for size and for type.
 */
import { MEDIA_MAX_BYTES } from '@shared/records/printing/media';
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';

cloudTest('a picture of 2 MB is shown at the address that its upload answers', async ({ till }) => {
  const picture = Buffer.alloc(MEDIA_MAX_BYTES, 7);
  // Only the signature makes these bytes a PNG; the rest is filler.
  picture.write('\x89PNG\r\n\x1a\n', 'latin1');
  const upload = (bytes: Buffer) =>
    till.ask('POST', '/media', { kind: 'product', dataBase64: bytes.toString('base64') });

  const { url } = (await upload(picture)).body as { url: string };
  // A plain fetch without the till's sign-in, as the address alone must be enough.
  const shown = await fetch(url);
  expect(shown.headers.get('content-type')).toBe('image/png');
  expect(picture.equals(Buffer.from(await shown.arrayBuffer()))).toBe(true);

  const larger = Buffer.concat([picture, Buffer.alloc(9)]);
  expect(await upload(larger)).toEqual({ status: 400, body: { message: 'media.too_large' } });
  const text = await upload(Buffer.from('<svg onload="…"/>'));
  expect(text).toEqual({ status: 400, body: { message: 'media.unsupported_type' } });
});
