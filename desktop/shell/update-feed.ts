import { createHash, createPublicKey, verify } from 'node:crypto';
import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import { pipeline } from 'node:stream/promises';

const FEED_TIMEOUT_MS = 30_000;

// The feed is this record as JSON; the file lies beside it. `sha512` and `signature` are Base64.
export type SignedUpdate = { version: string; file: string; size: number; sha512: string; signature: string };

// All that decides what will run here, so that no part of it can come from elsewhere.
export const signedText = ({ version, file, size, sha512 }: Omit<SignedUpdate, 'signature'>) =>
  Buffer.from([version, file, size, sha512].join('\n'));

export async function readUpdateFeed(
  address: string,
  publicKey: string,
  request: typeof fetch,
): Promise<SignedUpdate> {
  if (!address.startsWith('https://')) throw new Error('updates come over https only');
  const reply = await request(address, { signal: AbortSignal.timeout(FEED_TIMEOUT_MS) });
  if (!reply.ok) throw new Error(`the update feed answers ${reply.status}`);
  const update = (await reply.json()) as SignedUpdate;

  const key = createPublicKey({ key: Buffer.from(publicKey, 'base64'), format: 'der', type: 'spki' });
  const signature = Buffer.from(String(update.signature), 'base64');
  if (!verify(null, signedText(update), key, signature))
    throw new Error('the update is not signed by its maker');
  return update;
}

export async function isIntact(file: string, { size, sha512 }: SignedUpdate): Promise<boolean> {
  try {
    if ((await stat(file)).size !== size) return false;
    const hash = createHash('sha512');
    await pipeline(createReadStream(file), hash);
    return hash.digest('base64') === sha512;
  } catch {
    return false;
  }
}
