import { EventEmitter } from 'node:events';
import { isSameCloud } from '@service/app/cloud/cloud-address';
import type { LoginOutcome, SessionUser, SignupOutcome, SwitchOutcome } from '@shared/device/session';
import { renewalTimeMs } from './access-token';
import {
  type AuthReply,
  isHttpUrl,
  isRefused,
  postAuth,
  readRenewal,
  readSession,
  SESSION_HTTP_TIMEOUT_MS,
  type Session,
} from './auth-calls';
import type { TenantGuard } from './tenant-guard';
import type { TokenVault } from './token-vault';

export type TenantGate = Pick<TenantGuard, 'canEnter' | 'enter' | 'switchRestaurant'>;

type Surroundings = {
  serverUrl: () => string;
  now: () => number;
  tenantGate: TenantGate;
  // Without one, every start begins signed out.
  vault: TokenVault | null;
};

type LiveSession = Session & { renewAtMs: number; renewal: Promise<void> | null };

const failed = <Code extends string>(error: Code) => ({ ok: false, error }) as const;

// New tokens may come late, and count then too. Whoever waits for them goes on after the time of any other call.
function withinPatience(renewal: Promise<void>): Promise<void> {
  return new Promise((goOn, fail) => {
    const patience = setTimeout(goOn, SESSION_HTTP_TIMEOUT_MS).unref();
    renewal.then(goOn, fail).finally(() => clearTimeout(patience));
  });
}

// Who is signed in on this computer. "changed" tells of a new session and of its end, not of renewed tokens.
//
// Whatever waited for the cloud compares the session it began with to the live one: every change makes a new object.
export class SessionManager extends EventEmitter<{ changed: [SessionUser | null] }> {
  readonly #surroundings: Surroundings;
  #session: LiveSession | null = null;
  #remember = false;
  #lastRestaurantId: string | null = null;
  #restoring: Promise<void> | null = null;

  constructor(surroundings: Surroundings) {
    super();
    this.#surroundings = surroundings;
  }

  getUser(): SessionUser | null {
    return this.#session?.user ?? null;
  }

  // Somebody works here, also before the cloud could be asked about it since the start.
  isRemembered(): boolean {
    return this.#session !== null || this.#loadRemembered(this.#serverUrl()) !== null;
  }

  // Whose data this computer works with: also after signing out, until another restaurant signs in.
  restaurantId(): string | null {
    return this.#lastRestaurantId;
  }

  async restore(): Promise<SessionUser | null> {
    if (!this.#session) {
      this.#restoring ??= withinPatience(
        this.#restoreRemembered().finally(() => {
          this.#restoring = null;
        }),
      );
      await this.#restoring;
    }
    return this.getUser();
  }

  async #restoreRemembered(): Promise<void> {
    const serverUrl = this.#serverUrl();
    const refreshToken = this.#loadRemembered(serverUrl);
    if (refreshToken === null) return;
    const reply = await this.#post('/auth/refresh', { refreshToken });
    // Somebody signed in or out meanwhile.
    if (this.#session || this.#loadRemembered(serverUrl) !== refreshToken) return;
    if (isRefused(reply)) {
      this.#remember = false;
      this.#persist();
    }
    const session = reply && readSession(reply);
    if (session && this.#surroundings.tenantGate.canEnter(session.user.restaurantId)) {
      this.#accept(session, true);
    }
  }

  async login(username: string, password: string, remember = false): Promise<LoginOutcome> {
    const serverUrl = this.#serverUrl();
    if (serverUrl === '') return failed('no-server');
    if (!isHttpUrl(serverUrl) || !URL.canParse(serverUrl)) return failed('invalid-url');

    const reply = await this.#post('/auth/staff/login', { username, password });
    if (!reply) return failed('network');
    if (reply.status === 400 || reply.status === 401) return failed('invalid');
    if (reply.status === 429) return failed('rate-limited');
    const session = readSession(reply);
    if (!session) return failed('server');
    if (!this.#acceptIfAllowed(session, remember)) return failed('pending-sync');
    return { ok: true, user: session.user };
  }

  // The record passes as the screens made it; the cloud judges it.
  async signup(input: unknown): Promise<SignupOutcome> {
    if (!isHttpUrl(this.#serverUrl())) return { ...failed('no-server'), code: null };
    const reply = await this.#post('/auth/signup', input);
    if (!reply) return { ...failed('network'), code: null };
    if (reply.status >= 400 && reply.status < 500) return { ...failed('rejected'), code: refusalCode(reply) };
    const session = readSession(reply);
    if (!session) return { ...failed('server'), code: null };
    if (!this.#acceptIfAllowed(session, true)) return { ...failed('pending-sync'), code: null };
    return { ok: true, user: session.user };
  }

  async switchRestaurant(restaurantId: string): Promise<SwitchOutcome> {
    const user = this.getUser();
    if (!user) return failed('no-session');
    if (user.restaurantId === restaurantId) return { ok: true, user };
    return this.#surroundings.tenantGate.switchRestaurant(() => this.#switchTo(restaurantId));
  }

  async #switchTo(restaurantId: string, isRepeated = false): Promise<SwitchOutcome> {
    const { tenantGate } = this.#surroundings;
    if (!tenantGate.canEnter(restaurantId)) return failed('pending-sync');
    const accessToken = await this.getValidAccessToken();
    const session = this.#session;
    if (accessToken === null || !session) return failed('no-session');

    const { refreshToken } = session;
    const reply = await this.#post('/auth/switch', { restaurantId, refreshToken }, accessToken);
    if (!reply) return failed('network');
    if (reply.status === 403) return failed('not-member');
    if (reply.status === 401) {
      // By a slow clock, a token that ended long ago is still good.
      const newToken = isRepeated ? null : await this.forceRefresh();
      if (newToken !== null && newToken !== accessToken) return this.#switchTo(restaurantId, true);
      this.#clearSession(session);
      return failed('no-session');
    }
    const next = readSession(reply);
    if (!next) return failed('server');
    if (this.#session !== session) {
      this.#revokeQuietly(next);
      return failed('no-session');
    }
    // The cloud has closed the old session already: to turn back now would sign staff out.
    if (!tenantGate.canEnter(next.user.restaurantId)) console.warn('[session] switched with unsent orders');
    this.#accept(next, this.#remember);
    return { ok: true, user: next.user };
  }

  // Over at once on this computer; the caller may wait until the cloud knows.
  async logout(): Promise<void> {
    const session = this.#session;
    // Remembered, but not signed in since the start: without a word it would come back with the line.
    const refreshToken = session?.refreshToken ?? this.#loadRemembered(this.#serverUrl());
    if (refreshToken === null) return;
    if (session) this.#clearSession(session);
    else this.#persist();
    await this.#post('/auth/logout', { refreshToken });
  }

  async getValidAccessToken(): Promise<string | null> {
    if (!this.#session) return null;
    const { accessToken, renewAtMs } = this.#session;
    return this.#surroundings.now() < renewAtMs ? accessToken : this.forceRefresh();
  }

  async forceRefresh(): Promise<string | null> {
    const session = this.#session;
    if (!session) return null;
    session.renewal ??= withinPatience(
      this.#renew(session).finally(() => {
        session.renewal = null;
      }),
    );
    await session.renewal;
    return this.#session?.accessToken ?? null;
  }

  async #renew(session: Session): Promise<void> {
    const reply = await this.#post('/auth/refresh', { refreshToken: session.refreshToken });
    if (this.#session !== session) return;
    if (isRefused(reply)) {
      console.warn('[session] refresh rejected — session invalidated');
      this.#clearSession(session);
    }
    const renewal = reply && readRenewal(reply);
    if (renewal) this.#take({ ...renewal, user: renewal.user ?? session.user });
  }

  // To be called when the server's address may have changed. Another cloud gets nothing of this session; what is remembered
  // of it waits until the address is put back.
  leaveOtherCloud(): void {
    if (!this.#session || isSameCloud(this.#session.serverUrl, this.#serverUrl())) return;
    this.#session = null;
    this.#remember = false;
    this.emit('changed', null);
  }

  #acceptIfAllowed(session: Session, remember: boolean): boolean {
    const isAllowed = this.#surroundings.tenantGate.canEnter(session.user.restaurantId);
    if (isAllowed) this.#accept(session, remember);
    else this.#revokeQuietly(session);
    return isAllowed;
  }

  #accept(session: Session, remember: boolean) {
    this.#surroundings.tenantGate.enter(session.user.restaurantId);
    this.#lastRestaurantId = session.user.restaurantId;
    this.#remember = remember;
    this.#take(session);
    this.emit('changed', session.user);
  }

  #take(session: Session) {
    const renewAtMs = renewalTimeMs(session.accessToken, this.#surroundings.now());
    this.#session = { ...session, renewAtMs, renewal: null };
    this.#persist();
  }

  // Only the session that the caller used: a newer one must outlive an older one's failure.
  #clearSession(expected: Session) {
    if (this.#session !== expected) return;
    this.#session = null;
    this.#remember = false;
    this.#persist();
    this.emit('changed', null);
  }

  #revokeQuietly({ refreshToken }: Session) {
    void this.#post('/auth/logout', { refreshToken });
  }

  #loadRemembered(serverUrl: string): string | null {
    try {
      return this.#surroundings.vault?.load(serverUrl) ?? null;
    } catch {
      return null;
    }
  }

  #persist() {
    try {
      this.#surroundings.vault?.save(this.#remember ? this.#session : null);
    } catch (error) {
      console.warn('[session] vault write failed', error);
    }
  }

  #serverUrl() {
    return this.#surroundings.serverUrl().trim();
  }

  async #post(path: string, body: unknown, accessToken?: string): Promise<AuthReply | null> {
    const reply = await postAuth(this.#serverUrl(), path, body, accessToken);
    const serverUrl = this.#serverUrl();
    // Without an address the program is ending, and new tokens are for its next start. Otherwise another cloud may have been
    // set meanwhile.
    return reply && (serverUrl === '' || isSameCloud(reply.serverUrl, serverUrl)) ? reply : null;
  }
}

function refusalCode({ status, body }: AuthReply): string | null {
  const message = (body as { message?: unknown } | null)?.message;
  if (typeof message === 'string') return message;
  return status === 429 ? 'http_429' : null;
}
