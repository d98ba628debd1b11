/*
 * Signs a user in to the cloud over real HTTP and returns functions that send further requests
 * with his token. The token is shared by the closures: it is empty for the login itself and filled
 * in from the answer.
 */
import type { Cloud } from './cloud';
import { PRACTICE_USER } from './core/accounts';

export type Answer = { status: number; body: unknown };

// Somebody who is signed in and asks the cloud, for tests.
export async function signInAt(cloud: Cloud, user = PRACTICE_USER) {
  let token = '';

  async function send(method: string, path: string, body?: object, restaurantId?: string): Promise<Response> {
    const headers = new Headers({ authorization: `Bearer ${token}` });
    if (body) headers.set('content-type', 'application/json');
    if (restaurantId) headers.set('X-Restaurant-Id', restaurantId);
    return fetch(cloud.address + path, { method, headers, body: body && JSON.stringify(body) });
  }

  async function ask(method: string, path: string, body?: object, restaurantId?: string): Promise<Answer> {
    const response = await send(method, path, body, restaurantId);
    // A body that isn't JSON, such as an empty one, becomes null, so that a test can still look at
    // the status.
    return { status: response.status, body: await response.json().catch(() => null) };
  }

  const { body } = await ask('POST', '/auth/staff/login', user);
  // A refused login doesn't throw here if its answer has a JSON body; the token is then undefined.
  token = (body as { accessToken: string }).accessToken;
  return { ask, send, token };
}

export type Till = Awaited<ReturnType<typeof signInAt>>;
