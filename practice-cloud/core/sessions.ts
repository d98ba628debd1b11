import { randomBytes } from 'node:crypto';
import type { FastifyRequest } from 'fastify';
import { CloudError } from './cloud-error';

export type Identity = { userId: string; restaurantId: string };

const encoded = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');

// Access tokens say when they end, refresh tokens are good for one use.
export function openSessions() {
  const accesses = new Map<string, Identity & { exp: number }>();
  const refreshes = new Map<string, Identity>();

  const sessions = {
    accessSeconds: 15 * 60,

    issue(identity: Identity) {
      const exp = Math.floor(Date.now() / 1000) + sessions.accessSeconds;
      const accessToken = `${encoded({ alg: 'none' })}.${encoded({ ...identity, exp })}.${randomBytes(16).toString('hex')}`;
      const refreshToken = randomBytes(32).toString('base64url');
      accesses.set(accessToken, { ...identity, exp });
      refreshes.set(refreshToken, identity);
      return { accessToken, refreshToken };
    },

    // Whom a refresh token belonged to; from now on to nobody.
    redeem(refreshToken: string): Identity {
      const identity = refreshes.get(refreshToken);
      if (!refreshes.delete(refreshToken) || !identity) throw new CloudError(401, 'auth.refresh_rejected');
      return identity;
    },

    who(accessToken: string): (Identity & { exp: number }) | null {
      const found = accesses.get(accessToken);
      return found && found.exp * 1000 > Date.now() ? found : null;
    },

    // Every signed-in call begins with this.
    of(request: FastifyRequest): Identity {
      const found = sessions.who(request.headers.authorization?.replace(/^Bearer /, '') ?? '');
      if (!found) throw new CloudError(401, 'auth.unauthorized');
      return { userId: found.userId, restaurantId: found.restaurantId };
    },

    // One account's tokens for one restaurant.
    revoke({ userId, restaurantId }: Identity) {
      for (const tokens of [accesses, refreshes]) {
        for (const [token, identity] of tokens) {
          if (identity.userId === userId && identity.restaurantId === restaurantId) tokens.delete(token);
        }
      }
    },

    // As if every token had been called back.
    revokeAll() {
      accesses.clear();
      refreshes.clear();
    },
  };
  return sessions;
}

export type Sessions = ReturnType<typeof openSessions>;
