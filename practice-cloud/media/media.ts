/*
 * Takes pictures as base64, recognises their type by their first bytes and serves them again under
 * a new id. Uploading needs a signed-in request, reading does not. The pictures live in one map in
 * memory, shared by all restaurants.
 */
import { newId } from '@shared/domain/ids/new-id';
import { mediaUploadInputSchema } from '@shared/records/printing/media';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';

type Picture = { bytes: Buffer; type: string };

/**
 * Written as latin1 strings, where one character stands for one byte. WebP's mark sits at byte 8,
 * after the RIFF tag and the length.
 */
const SIGNATURES: readonly [type: string, at: number, start: string][] = [
  ['image/jpeg', 0, '\xff\xd8\xff'],
  ['image/png', 0, '\x89PNG\r\n\x1a\n'],
  ['image/webp', 8, 'WEBP'],
];

/**
 * Data shorter than a signature yields a shorter string and so matches nothing.
 */
const typeOf = (bytes: Buffer) =>
  SIGNATURES.find(([, at, start]) => bytes.toString('latin1', at, at + start.length) === start)?.[0];

function pictureOf(body: unknown): Picture {
  const { data, error } = mediaUploadInputSchema.safeParse(body);
  if (error) {
    const refusal = error.issues.find(({ message }) => message.startsWith('media.'));
    // A message starting with "media." is one the client knows, so it becomes a plain 400. Other
    // schema errors are passed on as they are.
    throw refusal ? new CloudError(400, refusal.message) : error;
  }
  const bytes = Buffer.from(data.dataBase64, 'base64');
  const type = typeOf(bytes);
  if (!type) throw new CloudError(400, 'media.unsupported_type');
  return { bytes, type };
}

// Whoever has its address sees a picture, as a guest does on the restaurant's page.
export function openMedia({ app, enter }: Core) {
  const pictures = new Map<string, Picture>();

  app.post('/media', async (request) => {
    enter(request);
    const picture = pictureOf(request.body);
    const id = newId();
    pictures.set(id, picture);
    // Built from the Host header, so the address leads back to the server by the name the client
    // used.
    return { url: `http://${request.headers.host}/media/${id}` };
  });

  app.get<{ Params: { id: string } }>('/media/:id', async (request, reply) => {
    const picture = pictures.get(request.params.id);
    if (!picture) throw new CloudError(404, 'not_found');
    return reply.type(picture.type).send(picture.bytes);
  });
}
