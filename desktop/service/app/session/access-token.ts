import { readJson } from '@service/json-text';

// `null` when the token doesn't say. The signature is the cloud's to check.
export function jwtExpiryMs(accessToken: string): number | null {
  const payload = accessToken.split('.')[1];
  if (!payload) return null;
  const claims = readJson(Buffer.from(payload, 'base64url').toString('utf8')) as
    | { exp?: unknown }
    | null
    | undefined;
  return typeof claims?.exp === 'number' ? claims.exp * 1000 : null;
}
