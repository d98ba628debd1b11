import { createHash, type KeyLike, sign } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { type SignedUpdate, signedText } from '@shell/update-feed';

// What the update feed says of an archive, under its maker's private key.
export function signUpdate(archive: string, version: string, key: KeyLike): SignedUpdate {
  const content = readFileSync(archive);
  const update = {
    version,
    file: basename(archive),
    size: content.length,
    sha512: createHash('sha512').update(content).digest('base64'),
  };
  return { ...update, signature: sign(null, signedText(update), key).toString('base64') };
}
