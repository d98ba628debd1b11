/*
 * Drives ServerClient and a real SessionManager against a small HTTP server on this computer.
 * Before each test the session signs in at kadıköy, so the first request carries token 1, and each
 * renewal or switch counts one further. A test sets cloud.answers for a path, sends through the
 * client, then reads the reply or cloud.requests. An answer may itself act on the session, which
 * is how a sign-out or a switch of restaurant happens in mid-request.
 */
import { Readable } from 'node:stream';
import { setTimeout as sleep } from 'node:timers/promises';
import { SessionManager } from '@service/app/session/session-manager';
import { TenantGuard } from '@service/app/session/tenant-guard';
import { openLocalDb } from '@service/local-db';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { accessTokenUntil, type LoopbackCloud, openLoopbackCloud } from './cloud.fake';
import { ServerClient } from './server-client';

const NOW = Date.parse('2026-10-06T20:50:00.000Z');
const lasting = accessTokenUntil(NOW + 3_600_000);
const noReply = { ok: false, status: 0, body: null };

let cloud: LoopbackCloud;
let db: ReturnType<typeof openLocalDb>;
let session: SessionManager;
let client: ServerClient;
/**
 * The client reads this at each request, while the session keeps using cloud.url. Tests can change
 * or clear it without touching the sign-in.
 */
let serverUrl: string;
let signIns = 0;

// Every sign-in and renewal gives a token of its own: "…1", "…2" and so on.
const signInAt = (restaurantId: string) => () => {
  signIns += 1;
  const user = { id: '1', name: 'Ayşe', role: 'OWNER', restaurantId };
  return { status: 200, body: { accessToken: lasting + signIns, refreshToken: `refresh-${signIns}`, user } };
};
/**
 * Leaves out sign-ins and renewals and keeps only the number at a token's end: the second token
 * gives '2'. A request without the header gives undefined.
 */
const sentTokens = () =>
  cloud.requests
    .filter(({ path }) => !path.startsWith('/auth'))
    .map(({ headers }) => headers.authorization?.replace(`Bearer ${lasting}`, ''));

beforeEach(async () => {
  signIns = 0;
  cloud = await openLoopbackCloud({
    '/auth/staff/login': signInAt('kadıköy'),
    '/auth/refresh': signInAt('kadıköy'),
    '/auth/switch': signInAt('beşiktaş'),
  });
  serverUrl = cloud.url;
  db = openLocalDb(':memory:');
  session = new SessionManager({
    serverUrl: () => cloud.url,
    now: () => NOW,
    tenantGate: new TenantGuard(db),
    vault: null,
  });
  client = new ServerClient(session, () => serverUrl);
  await session.login('ayse', 'parola');
});
afterEach(() => {
  cloud.close();
  db.close();
});

test('a request carries token, body and branch to the address and path as they are', async () => {
  // The slashes at the end are cut and the path is appended as text, giving /pos/customers with
  // its %C3%87 untouched.
  serverUrl = `${cloud.url}/pos//`;
  cloud.answers['/pos/customers?q=%C3%87'] = () => ({ status: 201, body: { id: '7' } });

  // null is a body and is sent as JSON; only undefined means none.
  const answer = await client.request('POST', '/customers?q=%C3%87', null, { restaurantId: 'besiktas-1' });

  expect(answer).toEqual({ ok: true, status: 201, body: { id: '7' } });
  expect(cloud.requests.at(-1)).toMatchObject({
    method: 'POST',
    headers: { authorization: `Bearer ${lasting}1`, 'x-restaurant-id': 'besiktas-1' },
    body: null,
  });
});

test('what goes wrong is an answer too', async () => {
  cloud.answers['/menu'] = () => ({ status: 422, body: { message: 'menu.closed' } });
  cloud.answers['/ready'] = () => ({ status: 204 });
  cloud.answers['/late'] = () => new Promise((answer) => setTimeout(answer, 400, { status: 200 }));
  cloud.answers['/lost'] = () => 'cut';

  expect(await client.request('GET', '/menu')).toEqual({
    ok: false,
    status: 422,
    body: { message: 'menu.closed' },
  });
  expect(await client.request('POST', '/ready')).toEqual({ ok: true, status: 204, body: null });
  expect(await client.request('GET', '/late', undefined, { timeoutMs: 50 })).toEqual(noReply);
  expect(await client.request('GET', '/lost')).toEqual(noReply);
  serverUrl = '';
  cloud.requests.length = 0;
  expect(await client.request('GET', '/menu')).toEqual(noReply);
  expect(cloud.requests).toEqual([]);
});

test('over a slow line an answer takes as long as it needs, and only silence ends it', async () => {
  const timeoutMs = 1000;
  // Gives the JSON [1] with five pieces of blanks inside, which JSON allows, so the pieces only
  // stretch the time. At 300 ms a pause that makes 1.5 s, beyond the limit of 1 s although no
  // single silence reaches it.
  async function* slowly(pauseMs: number, piece: string) {
    yield '[1';
    for (let left = 5; left > 0; left -= 1) {
      await sleep(pauseMs);
      yield piece;
    }
    yield ']';
  }
  const answers = [
    { path: '/customers', pauseMs: 300, piece: ' '.repeat(1000), body: [1] },
    { path: '/lost', pauseMs: 2000, piece: ' '.repeat(1000), body: null },
    // Such an answer may never end.
    { path: '/dripping', pauseMs: 300, piece: ' ', body: null },
  ];
  for (const { path, pauseMs, piece } of answers) {
    cloud.answers[path] = () => ({ status: 200, body: Readable.from(slowly(pauseMs, piece)) });
  }
  const replies = answers.map(({ path }) => client.request('GET', path, undefined, { timeoutMs }));
  // The status came through before the body failed, so these replies stay ok with 200 and only
  // their body is null.
  expect(await Promise.all(replies)).toEqual(answers.map(({ body }) => ({ ok: true, status: 200, body })));
});

describe('what stands between this computer and the cloud', () => {
  const asHtml = { 'Content-Type': 'text/html; charset=utf-8' };

  test('a page is no answer, an empty body and a plain word are', async () => {
    // A byte order mark, a line break and a space stand before the first tag; it still has to
    // count as a page.
    cloud.answers['/page'] = () => ({ status: 200, headers: asHtml, body: '\uFEFF\r\n <h1>Wi-Fi</h1>' });
    cloud.answers['/empty'] = () => ({ status: 200, headers: asHtml });
    cloud.answers['/word'] = () => ({ status: 200, headers: asHtml, body: 'OK' });
    cloud.answers['/broken'] = () => ({ status: 502, headers: asHtml, body: '<h1>Bad Gateway</h1>' });

    expect(await client.request('POST', '/page', {})).toEqual(noReply);
    expect(await client.requestBytes('GET', '/page')).toEqual({ ok: false, status: 0, bytes: null });
    for (const path of ['/empty', '/word']) {
      expect(await client.request('POST', path, {})).toEqual({ ok: true, status: 200, body: null });
    }
    expect(await client.request('POST', '/broken', {})).toMatchObject({ ok: false, status: 502 });
  });

  test('a redirect is followed on the own host, with all that was sent', async () => {
    cloud.answers['/orders'] = () => ({ status: 301, headers: { Location: '/v2/orders' } });
    cloud.answers['/v2/orders'] = () => ({ status: 201, headers: { Location: '/v2/orders/7' }, body: {} });
    expect(await client.request('POST', '/orders', { total: 5 })).toEqual({
      ok: true,
      status: 201,
      body: {},
    });
    const [first, second] = cloud.requests.slice(-2);
    // A plain fetch would turn a POST into a GET after a 301. Here method, headers and body must
    // arrive the same.
    expect(second).toEqual({ ...first, path: '/v2/orders' });

    cloud.answers['/round'] = () => ({ status: 302, headers: { Location: '/round' } });
    expect(await client.request('GET', '/round')).toEqual(noReply);
  });

  test('a redirect to anywhere else gets nothing, neither an order nor a password', async () => {
    const portal = await openLoopbackCloud({ '/hello': () => ({ status: 200, body: {} }) });
    // 307 asks for the same method and body again, so following it would hand the order or the
    // password to the other server.
    const away = () => ({ status: 307, headers: { Location: `${portal.url}/hello` } });
    cloud.answers['/orders'] = away;
    cloud.answers['/auth/staff/login'] = away;

    expect(await client.request('POST', '/orders', {})).toEqual(noReply);
    expect(await session.login('ayse', 'parola')).toEqual({ ok: false, error: 'network' });
    expect(portal.requests).toEqual([]);
    portal.close();
  });
});

test('reports come as their bytes', async () => {
  // Three letters but five bytes in UTF-8, so bytes that were lost or changed on the way would
  // show in the comparison.
  cloud.answers['/reports/summary.csv'] = () => ({ status: 200, body: 'Şiş' });
  const { bytes } = await client.requestBytes('GET', '/reports/summary.csv');
  expect(bytes && Buffer.from(bytes).toString()).toBe('Şiş');
  expect(await client.requestBytes('GET', '/nowhere')).toMatchObject({ ok: false, status: 404 });
});

describe('a token that the cloud refuses', () => {
  test('is renewed and the request sent once more, and no more than that', async () => {
    cloud.answers['/menu'] = ({ headers }) => ({ status: headers.authorization?.endsWith('2') ? 200 : 401 });
    expect(await client.request('GET', '/menu')).toMatchObject({ status: 200 });
    cloud.answers['/menu'] = () => ({ status: 401 });
    expect(await client.request('GET', '/menu')).toMatchObject({ status: 401 });
    // The first call is refused with 1 and passes with 2. The second starts with 2, is refused,
    // and gets its 401 back after one try with 3.
    expect(sentTokens()).toEqual(['1', '2', '2', '3']);
  });

  test('stays when it can not be renewed, and staff stay signed in', async () => {
    cloud.answers['/menu'] = () => ({ status: 401, body: { message: 'auth.unauthorized' } });
    // The renewal gets no answer, so there is no new token to send and the first 401 goes back to
    // the caller.
    cloud.answers['/auth/refresh'] = () => 'cut';
    const refused = { ok: false, status: 401, body: { message: 'auth.unauthorized' } };
    expect(await client.request('GET', '/menu')).toEqual(refused);
    expect(session.getUser()).not.toBe(null);

    await session.logout();
    expect(await client.request('GET', '/menu')).toEqual(refused);
    // Signed out, the client still sends the request, but without an Authorization header.
    expect(sentTokens()).toEqual(['1', undefined]);
  });
});

describe('when staff switch to another restaurant', () => {
  test('an answer for the first one is dropped, also after they signed out', async () => {
    cloud.answers['/customers/snapshot'] = async () => {
      await session.switchRestaurant('beşiktaş');
      // Signing out doesn't clear session.restaurantId(): it still says beşiktaş, which differs
      // from the kadıköy noted when the request began.
      await session.logout();
      return { status: 200, body: [{ name: 'Müşteri' }] };
    };
    expect(await client.request('GET', '/customers/snapshot')).toEqual(noReply);
  });

  test('a refused request of the first one is not repeated in the second', async () => {
    // The switch is done before the 401 arrives. Without the comparison of restaurants, the
    // renewed token would belong to beşiktaş and the order would be sent there.
    cloud.answers['/orders'] = async () => {
      await session.switchRestaurant('beşiktaş');
      return { status: 401 };
    };
    expect(await client.request('POST', '/orders', {})).toEqual(noReply);
    expect(sentTokens()).toEqual(['1']);
  });

  test('a request that still waits for its token is not sent', async () => {
    // Restores the real method first, so that the last line gets a real token, by now one for
    // beşiktaş. #exchange compares the restaurants after this wait and sends nothing.
    const token = vi.spyOn(session, 'getValidAccessToken').mockImplementationOnce(async () => {
      token.mockRestore();
      await session.switchRestaurant('beşiktaş');
      return session.getValidAccessToken();
    });
    expect(await client.request('POST', '/orders', {})).toEqual(noReply);
    expect(sentTokens()).toEqual([]);
  });
});

test('an answer that arrives after signing out still counts: the data is the same restaurant’s', async () => {
  cloud.answers['/menu'] = async () => {
    // restaurantId() stays kadıköy after signing out, so #exchange sees no change of restaurant
    // and passes the answer on.
    await session.logout();
    return { status: 200, body: {} };
  };
  expect(await client.request('GET', '/menu')).toEqual({ ok: true, status: 200, body: {} });
});
