/*
 * Checks the session manager against a cloud on the loopback interface, with a real database,
 * tenant guard and encrypted vault file in a temporary folder. A test sets the cloud's answer for
 * a path, calls the session, and then compares the requests that arrived, the token left in the
 * vault and the `changed` events. The clock is a variable that tests move by hand. Another session
 * over the same folder plays the next start of the program. Where timing matters, the cloud's
 * answer itself signs in or out, which places that step exactly between request and reply.
 */
import { randomBytes } from 'node:crypto';
import { existsSync, mkdtempSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { accessTokenUntil, type LoopbackCloud, openLoopbackCloud } from '@service/app/cloud/cloud.fake';
import { openLocalDb } from '@service/local-db';
import { SystemEncryption } from '@shell/string-encryption';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { SessionManager } from './session-manager';
import { TenantGuard } from './tenant-guard';
import { fileTokenVault } from './token-vault';

const NOW = Date.parse('2026-10-06T20:50:00.000Z');
const owner = { id: '1', name: 'Ayşe', role: 'OWNER', restaurantId: 'kadıköy' };
/**
 * Good for an hour from the start time, so a test that leaves the clock alone never needs a
 * renewal because of age.
 */
const lasting = accessTokenUntil(NOW + 3_600_000);

// The cloud's answer to any sign-in: tokens named after their number.
const signedIn = (number: number, user: unknown = owner, accessToken = `${lasting}${number}`) => ({
  status: 200,
  body: { accessToken, refreshToken: `refresh-${number}`, user },
});

let cloud: LoopbackCloud;
let folder: string;
let db: ReturnType<typeof openLocalDb>;
let tenant: TenantGuard;
let encryption: SystemEncryption;
let session: SessionManager;
let now: number;
/**
 * Holds one entry for each `changed` event: the restaurant's id, or null for nobody. The sessions
 * of a test share it, so it is emptied through `length` and never replaced.
 */
const changes: unknown[] = [];

/**
 * A second call gives a manager with an empty memory over the same vault file and guard, as after
 * a restart.
 */
function newSession(serverUrl = cloud.url, builtInUrl: string | null = null) {
  const made = new SessionManager({
    serverUrl: () => serverUrl,
    now: () => now,
    tenantGate: tenant,
    vault: fileTokenVault(folder, encryption, builtInUrl),
  });
  made.on('changed', (user) => changes.push(user?.restaurantId ?? null));
  return made;
}

beforeEach(async () => {
  now = NOW;
  // The cloud comes first, because `newSession` reads its address.
  cloud = await openLoopbackCloud({ '/auth/staff/login': () => signedIn(1) });
  folder = mkdtempSync(join(tmpdir(), 'pos-session-'));
  db = openLocalDb(join(folder, 'test.db'));
  tenant = new TenantGuard(db);
  encryption = new SystemEncryption();
  // A fresh random key for each test. Opening the encryption again with another key makes the
  // existing file unreadable, which a test below uses.
  await encryption.open(async () => randomBytes(32));
  session = newSession();
  changes.length = 0;
});
afterEach(() => {
  cloud.close();
  db.close();
  rmSync(folder, { recursive: true });
  vi.restoreAllMocks();
});

/**
 * Goes through a new vault object, so it shows what is in the file and not what a session has in
 * memory.
 */
const remembered = () => fileTokenVault(folder, encryption, null).load(cloud.url);
/**
 * One row in the outbox is enough for the guard to see an unsent order. The columns only have to
 * satisfy the table.
 */
const storeUnsentOrder = () =>
  db.exec(
    `INSERT INTO outbox (id, kind, payload_json, idempotency_key, created_at) VALUES ('1', '', '', '1', '')`,
  );

describe('signing in', () => {
  test('lasts until the next start, which asks the cloud once', async () => {
    expect(await session.login('ayse', 'parola', true)).toEqual({ ok: true, user: owner });
    const file = join(folder, 'session.vault');
    // Read as latin1, where each byte becomes one character, so a token in plain text would be
    // found even among binary data.
    expect(readFileSync(file, 'latin1')).not.toContain('refresh-1');
    // The mask leaves just the permission bits: the owner may read and write, others nothing.
    // Windows doesn't keep such bits.
    if (process.platform !== 'win32') expect(statSync(file).mode & 0o777).toBe(0o600);

    cloud.answers['/auth/refresh'] = () => signedIn(2);
    const nextStart = newSession();
    // Two callers at once must share one renewal, since a refresh token is good for one use. The
    // third call afterwards is answered without the cloud.
    expect(await Promise.all([nextStart.restore(), nextStart.restore()])).toEqual([owner, owner]);
    expect(await nextStart.restore()).toEqual(owner);

    expect(cloud.requests.map(({ path, body }) => [path, body])).toEqual([
      ['/auth/staff/login', { username: 'ayse', password: 'parola' }],
      ['/auth/refresh', { refreshToken: 'refresh-1' }],
    ]);
    // One event from the sign-in and one from the next start. The renewed token has replaced the
    // first one in the file.
    expect([changes, remembered()]).toEqual([['kadıköy', 'kadıköy'], 'refresh-2']);
  });

  test('without "remember me" forgets an earlier one too', async () => {
    await session.login('ayse', 'parola', true);
    // Leaving the third argument out means not to remember. The file has to go, or the next start
    // would bring back the sign-in that was remembered before.
    await session.login('ayse', 'parola');
    expect(existsSync(join(folder, 'session.vault'))).toBe(false);
    expect(await newSession().restore()).toBe(null);
  });

  // The 401 here has an HTML content type but only a plain word as its body, and still counts as
  // the cloud's refusal. A 200 without a session, or with a role outside OWNER and STAFF, fails
  // the schema and becomes 'server'. A cut connection gives no reply at all, hence 'network'.
  test.each([
    [{ status: 400 }, 'invalid'],
    [{ status: 401, headers: { 'Content-Type': 'text/html' }, body: 'Unauthorized' }, 'invalid'],
    [{ status: 429 }, 'rate-limited'],
    [{ status: 503 }, 'server'],
    [{ status: 200 }, 'server'],
    [signedIn(1, { ...owner, role: 'COURIER' }), 'server'],
    ['cut', 'network'],
  ] as const)('answered %j fails as "%s"', async (answer, error) => {
    cloud.answers['/auth/staff/login'] = () => answer;
    expect(await session.login('ayse', 'parola')).toEqual({ ok: false, error });
    expect([session.getUser(), changes]).toEqual([null, []]);
  });

  test.each([
    [' ', 'no-server', 'no-server'],
    ['bulut.example', 'invalid-url', 'no-server'],
    ['http://[', 'invalid-url', 'network'],
  ])('with the server address %j', async (serverUrl, loginError, signupError) => {
    const lost = newSession(serverUrl);
    expect(await lost.login('ayse', 'parola')).toEqual({ ok: false, error: loginError });
    expect(await lost.signup({})).toEqual({ ok: false, error: signupError, code: null });
  });

  test('is refused, and the new session revoked, while another restaurant has unsent orders', async () => {
    tenant.enter('beşiktaş');
    storeUnsentOrder();
    expect(await session.login('ayse', 'parola')).toEqual({ ok: false, error: 'pending-sync' });
    // The cloud had already opened a session when the guard refused, so its refresh token is
    // handed back through a sign-out. Login doesn't wait for that call, so the test has to.
    await vi.waitFor(() => expect(cloud.requests.at(-1)?.body).toEqual({ refreshToken: 'refresh-1' }));
    expect([cloud.paths().at(-1), tenant.current(), changes]).toEqual(['/auth/logout', 'beşiktaş', []]);
  });
});

describe('the sign-in of the last run', () => {
  beforeEach(async () => {
    await session.login('ayse', 'parola', true);
    // Drops the event of the sign-in above, so the tests see only what the next start causes.
    changes.length = 0;
  });

  // Only the cloud's own refusal forgets the sign-in. The 403 is a page from something in between,
  // which `postAuth` turns into null, and an outage says nothing about the token either.
  // Forgetting in those cases would make staff sign in again after each disturbance.
  test.each([
    [{ status: 401 }, null],
    [
      { status: 403, headers: { 'Content-Type': 'text/html' }, body: '<h1>Erişim engellendi</h1>' },
      'refresh-1',
    ],
    [{ status: 500 }, 'refresh-1'],
    ['cut', 'refresh-1'],
  ] as const)('answered %j', async (answer, kept) => {
    cloud.answers['/auth/refresh'] = () => answer;
    expect(await newSession().restore()).toBe(null);
    expect([remembered(), changes]).toEqual([kept, []]);
  });

  test('refused after somebody signed in leaves the newer one alone', async () => {
    const nextStart = newSession();
    cloud.answers['/auth/staff/login'] = () => signedIn(5);
    // The sign-in happens while the renewal of `refresh-1` is still open. The 401 that follows
    // concerns that older token, so it must not clear `refresh-5` from the vault.
    cloud.answers['/auth/refresh'] = async () => {
      await nextStart.login('ayse', 'parola', true);
      return { status: 401 };
    };
    expect(await nextStart.restore()).toEqual(owner);
    expect(remembered()).toBe('refresh-5');
  });

  test('does not come back after somebody signed in and out', async () => {
    const nextStart = newSession();
    // Here the renewal succeeds, but too late: somebody has signed out in the meantime. Taking it
    // would sign a user in again after the sign-out, so only the two events of the login and
    // logout may appear.
    cloud.answers['/auth/refresh'] = async () => {
      await nextStart.login('ayse', 'parola', true);
      await nextStart.logout();
      return signedIn(2);
    };
    expect(await nextStart.restore()).toBe(null);
    expect([remembered(), changes]).toEqual([null, ['kadıköy', null]]);
  });

  test('is gone when the file can no longer be read', async () => {
    // The new key can't decrypt the file. The restore deletes it and sends no renewal, so the
    // sign-in stays the only request.
    await encryption.open(async () => randomBytes(32));
    expect(await newSession().restore()).toBe(null);
    expect([existsSync(join(folder, 'session.vault')), cloud.paths()]).toEqual([
      false,
      ['/auth/staff/login'],
    ]);
  });
});

// Below 500 the code is the reply's message if that is text, `http_` and the status if there is no
// body, and null if the message is something else, such as 7. A 502 is the server's failure, and
// its message is not passed on as a code.
test.each([
  { status: 422, body: { message: 'email_taken' }, error: 'rejected', code: 'email_taken' },
  { status: 429, body: undefined, error: 'rejected', code: 'http_429' },
  { status: 404, body: { message: 7 }, error: 'rejected', code: null },
  { status: 502, body: { message: 'bad gateway' }, error: 'server', code: null },
])(
  'a sign-up answered $status fails as "$error" with the code $code',
  async ({ status, body, error, code }) => {
    cloud.answers['/auth/signup'] = () => ({ status, body });
    expect(await session.signup({ restaurantName: 'Köşe' })).toEqual({ ok: false, error, code });
    expect(cloud.requests[0]?.body).toEqual({ restaurantName: 'Köşe' });
  },
);

describe('the access token', () => {
  // Ends 900 seconds after the start. With the margin of 60 seconds, renewal is due from second
  // 840.
  const old = accessTokenUntil(NOW + 900_000);
  beforeEach(async () => {
    cloud.answers['/auth/staff/login'] = () => signedIn(1, owner, old);
    await session.login('ayse', 'parola', true);
    changes.length = 0;
  });
  const renewals = () => cloud.paths().filter((path) => path === '/auth/refresh').length;

  test('serves until its last minute, then one renewal does for everybody', async () => {
    cloud.answers['/auth/refresh'] = () => ({
      status: 200,
      body: { accessToken: lasting, refreshToken: 'refresh-2' },
    });
    // Second 839 is one before the renewal is due, so the old token still serves. Two seconds
    // later, at 841, it no longer does.
    now += 839_000;
    expect(await session.getValidAccessToken()).toBe(old);
    now += 2000;

    // Ten callers at once get the same new token from a single request. No event follows, because
    // the user is the same.
    const tokens = await Promise.all(Array.from({ length: 10 }, () => session.getValidAccessToken()));

    expect([new Set(tokens), renewals()]).toEqual([new Set([lasting]), 1]);
    expect([remembered(), session.getUser(), changes]).toEqual(['refresh-2', owner, []]);
  });

  test('stays when it can not be renewed now, and the next use tries again', async () => {
    // The token has now ended by this clock. A failed renewal still returns it and not null, since
    // the clock may be wrong and the cloud decides. Neither failure holds the next attempt back.
    now += 900_000;
    cloud.answers['/auth/refresh'] = () => ({ status: 500 });
    expect(await session.getValidAccessToken()).toBe(old);
    cloud.answers['/auth/refresh'] = () => 'cut';
    expect(await session.getValidAccessToken()).toBe(old);
    cloud.answers['/auth/refresh'] = () => signedIn(2);
    expect(await session.getValidAccessToken()).toBe(`${lasting}2`);
  });

  test('is renewed once, not at every use, on a computer whose clock is an hour fast', async () => {
    // The first use finds second 3600 past the due 840 and renews. The new token also ends at 900,
    // so it looks expired on arrival, and `renewalTimeMs` gives infinity. Without that rule each
    // further use would renew again.
    now += 3_600_000;
    cloud.answers['/auth/refresh'] = () => signedIn(renewals(), owner, old);
    for (let use = 0; use < 3; use += 1) expect(await session.getValidAccessToken()).toBe(old);
    expect(renewals()).toBe(1);
    // Renews regardless of the clock, so a token the cloud has refused can still be replaced.
    await session.forceRefresh();
    expect([renewals(), remembered()]).toEqual([2, 'refresh-2']);
  });

  test('ends with the session when the cloud refuses to renew it', async () => {
    // Keeps the expected warning out of the test output. The shared `afterEach` restores the
    // console.
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    now += 900_000;
    // A 403 without a page is a real refusal. User and remembered token go together, with a single
    // null event.
    cloud.answers['/auth/refresh'] = () => ({ status: 403 });
    expect(await session.getValidAccessToken()).toBe(null);
    expect([session.getUser(), remembered(), changes]).toEqual([null, null, [null]]);
  });

  test('renewed for a session that has ended is not taken', async () => {
    // The session ends between request and reply. The new tokens belong to a session that is over,
    // so neither memory nor vault may take them.
    cloud.answers['/auth/refresh'] = async () => {
      await session.logout();
      return signedIn(2);
    };
    expect(await session.forceRefresh()).toBe(null);
    expect([session.getUser(), remembered()]).toEqual([null, null]);
  });
});

describe('new tokens that come after more than eight seconds', () => {
  let answer: (reply: ReturnType<typeof signedIn>) => void;
  beforeEach(async () => {
    await session.login('ayse', 'parola', true);
    changes.length = 0;
    // The promise runs its function at once, so `answer` is set before any test uses it. The
    // cloud's reply stays open until a test calls it.
    const late = new Promise<ReturnType<typeof signedIn>>((resolve) => (answer = resolve));
    cloud.answers['/auth/refresh'] = () => late;
    // Switched on only after the sign-in. Only the two timeout functions are faked, which leaves
    // the rest of the network code on real scheduling.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  });
  afterEach(() => vi.useRealTimers());

  test('are taken, though nobody waited for them', async () => {
    const waiting = session.forceRefresh();
    // Callers wait eight seconds, while the renewal request itself may take 30. The wait ends here
    // with the old token, and the request goes on.
    vi.advanceTimersByTime(8000);
    expect(await waiting).toBe(`${lasting}1`);
    // Nor is the same renewal asked for twice: its old token is good for one use.
    expect(await session.forceRefresh()).toBe(`${lasting}1`);
    answer(signedIn(2));
    await vi.waitFor(() => expect(remembered()).toBe('refresh-2'));
    expect(await session.getValidAccessToken()).toBe(`${lasting}2`);
    expect(cloud.paths()).toEqual(['/auth/staff/login', '/auth/refresh']);
  });

  test('bring the last run’s user back', async () => {
    const nextStart = newSession();
    const waiting = nextStart.restore();
    vi.advanceTimersByTime(8000);
    // The restore has already answered null, so the user who arrives later is made known only by
    // the `changed` event.
    expect(await waiting).toBe(null);
    answer(signedIn(2));
    await vi.waitFor(() => expect(nextStart.getUser()).toEqual(owner));
    expect(changes).toEqual(['kadıköy']);
  });
});

describe('switching to another restaurant of the account', () => {
  const atBesiktas = { ...owner, restaurantId: 'beşiktaş' };
  beforeEach(async () => {
    await session.login('ayse', 'parola', true);
    cloud.answers['/auth/switch'] = () => signedIn(2, atBesiktas);
    // Leaves out the sign-in, so the first recorded request is the one the switch makes.
    cloud.requests.length = 0;
    changes.length = 0;
  });

  test('takes the new session and enters the restaurant', async () => {
    expect(await session.switchRestaurant('beşiktaş')).toEqual({ ok: true, user: atBesiktas });
    expect(cloud.requests[0]).toMatchObject({
      headers: { authorization: `Bearer ${lasting}1` },
      body: { restaurantId: 'beşiktaş', refreshToken: 'refresh-1' },
    });
    expect([tenant.current(), remembered(), changes]).toEqual(['beşiktaş', 'refresh-2', ['beşiktaş']]);
  });

  test('asks nothing for the own restaurant, nor while an order is unsent or being created', async () => {
    expect(await session.switchRestaurant('kadıköy')).toEqual({ ok: true, user: owner });
    // The guard refuses while an order is being created, and also while a row is in the outbox.
    // Both are decided before anything is sent, as the empty request list shows.
    await tenant.createOrder(async () => {
      expect(await session.switchRestaurant('beşiktaş')).toEqual({ ok: false, error: 'pending-sync' });
    });
    storeUnsentOrder();
    expect(await session.switchRestaurant('beşiktaş')).toEqual({ ok: false, error: 'pending-sync' });
    expect(cloud.requests).toEqual([]);
  });

  // A 403 here means only that the user doesn't belong to that restaurant, so the session stays,
  // unlike a 403 to a renewal. Only the 401 ends it. In none of the cases does the guard leave the
  // old restaurant.
  test.each([
    [{ status: 403 }, 'not-member', owner],
    [{ status: 500 }, 'server', owner],
    ['cut', 'network', owner],
    [{ status: 401 }, 'no-session', null],
  ] as const)('answered %j fails as "%s"', async (answer, error, user) => {
    cloud.answers['/auth/switch'] = () => answer;
    expect(await session.switchRestaurant('beşiktaş')).toEqual({ ok: false, error });
    expect([session.getUser(), tenant.current()]).toEqual([user, 'kadıköy']);
  });

  test('renews a token that ended while a slow clock called it good', async () => {
    cloud.answers['/auth/refresh'] = () => signedIn(3);
    const isNew = (authorization?: string) => authorization === `Bearer ${lasting}3`;
    // Refuses any token but the renewed one. The switch therefore takes three steps: refused with
    // token 1, renewed to 3, then repeated and answered with session 4. The renewal in between
    // causes no event.
    cloud.answers['/auth/switch'] = ({ headers }) =>
      isNew(headers.authorization) ? signedIn(4, atBesiktas) : { status: 401 };
    expect(await session.switchRestaurant('beşiktaş')).toEqual({ ok: true, user: atBesiktas });
    expect([remembered(), changes]).toEqual(['refresh-4', ['beşiktaş']]);
  });

  test('after somebody signed out meanwhile is undone in the cloud', async () => {
    cloud.answers['/auth/switch'] = async () => {
      await session.logout();
      return signedIn(2, atBesiktas);
    };
    expect(await session.switchRestaurant('beşiktaş')).toEqual({ ok: false, error: 'no-session' });
    // The cloud has opened a session nobody wants any more, so `refresh-2` is sent back to end it.
    // The guard never entered the new restaurant.
    await vi.waitFor(() => expect(cloud.requests.at(-1)?.body).toEqual({ refreshToken: 'refresh-2' }));
    expect([session.getUser(), tenant.current(), remembered()]).toEqual([null, 'kadıköy', null]);
  });

  test('holds back an order until it is over, and drops it when the restaurant changed', async () => {
    const order = vi.fn(async () => 'created');
    let creating: Promise<string | null> | undefined;
    cloud.answers['/auth/switch'] = () => {
      // Kept in a variable and not awaited, because the order waits for the switch and the switch
      // waits for this answer. Awaiting it here would block both.
      creating = tenant.createOrder(order);
      return signedIn(2, atBesiktas);
    };
    expect(await session.switchRestaurant('beşiktaş')).toMatchObject({ ok: true });
    // The order was meant for the old restaurant, so it resolves to null and its function is never
    // run.
    expect(await creating).toBe(null);
    expect(order).not.toHaveBeenCalled();
  });
});

describe('another cloud than the one where staff signed in', () => {
  let other: LoopbackCloud;
  beforeEach(async () => {
    other = await openLoopbackCloud({ '/auth/refresh': () => signedIn(9) });
  });
  afterEach(() => other.close());

  test('gets no remembered sign-in, and the first one finds it again', async () => {
    await session.login('ayse', 'parola', true);
    expect(await newSession(other.url).restore()).toBe(null);
    expect(other.requests).toEqual([]);
    cloud.answers['/auth/refresh'] = () => signedIn(2);
    // The added path makes no difference: the sign-in is found again, and `postAuth` puts its own
    // path in place of `/pos`.
    expect(await newSession(`${cloud.url}/pos`).restore()).toEqual(owner);
  });

  test('gets it where both addresses were built into the program', async () => {
    await newSession(cloud.url, cloud.url).login('ayse', 'parola', true);
    // Without the built-in address the sign-in isn't handed over, but it isn't deleted either, as
    // the next line finds it.
    expect(await newSession(other.url).restore()).toBe(null);
    expect(await newSession(other.url, other.url).restore()).toEqual(owner);
    expect(other.requests.map(({ body }) => body)).toEqual([{ refreshToken: 'refresh-1' }]);
  });

  test('does not get what an earlier version remembered, either', async () => {
    // Writes a bare encrypted token with no server address beside it. The first cloud that is
    // asked gets it, and the other one must not get it afterwards.
    writeFileSync(join(folder, 'session.vault'), encryption.encrypt('refresh-0'));
    cloud.answers['/auth/refresh'] = () => 'cut';
    await session.restore();
    expect(cloud.requests.at(-1)?.body).toEqual({ refreshToken: 'refresh-0' });
    await newSession(other.url).restore();
    expect(other.requests).toEqual([]);
  });
});

test('signing out is over at once, whatever the cloud says, and asks nothing a second time', async () => {
  await session.login('ayse', 'parola', true);
  cloud.answers['/auth/logout'] = () => 'cut';
  const over = session.logout();
  // Checked before the promise is awaited: user, file and event are done in the same turn, so a
  // cloud that can't be reached doesn't delay the sign-out.
  expect([session.getUser(), remembered(), changes]).toEqual([null, null, ['kadıköy', null]]);
  await over;
  await session.logout();
  expect(cloud.paths()).toEqual(['/auth/staff/login', '/auth/logout']);
  // Signing out doesn't leave the restaurant, so the guard still names it.
  expect(tenant.current()).toBe('kadıköy');
});

test('signing out before the line is there forgets the remembered sign-in, also one that is being asked for', async () => {
  await session.login('ayse', 'parola', true);
  cloud.answers['/auth/refresh'] = () => 'cut';
  const nextStart = newSession();
  expect(await nextStart.restore()).toBeNull();

  cloud.answers['/auth/refresh'] = () => signedIn(2);
  // Not awaited, so that the sign-out falls into the open renewal. Its tokens must then reach
  // neither this restore, nor a later one, nor the vault.
  const restoring = nextStart.restore();
  await nextStart.logout();
  expect([await restoring, await nextStart.restore(), remembered()]).toEqual([null, null, null]);
  expect(cloud.requests.at(-1)?.body).toEqual({ refreshToken: 'refresh-1' });
});
