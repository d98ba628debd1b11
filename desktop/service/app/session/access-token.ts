import { readJson } from '@service/json-text';

const RENEWAL_MARGIN_MS = 60_000;

// By this computer's clock, which can be an hour off: a token that seems to have ended when it comes is good until the cloud
// refuses it.
export function renewalTimeMs(accessToken: string, receivedAtMs: number): number {
  const renewAtMs = (jwtExpiryMs(accessToken) ?? 0) - RENEWAL_MARGIN_MS;
  return renewAtMs > receivedAtMs ? renewAtMs : Number.POSITIVE_INFINITY;
}

// `null` when the token doesn't say. The signature is the cloud's to check.
function jwtExpiryMs(accessToken: string): number | null {
  const payload = accessToken.split('.')[1];
  if (!payload) return null;
  const claims = readJson(Buffer.from(payload, 'base64url').toString('utf8')) as
    | { exp?: unknown }
    | null
    | undefined;
  return typeof claims?.exp === 'number' ? claims.exp * 1000 : null;
}
