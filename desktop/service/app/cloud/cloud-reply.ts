import { EventEmitter } from 'node:events';
import { readJson } from '@service/json-text';
import type { ServerResult } from '@shared/device/server-result';
import { isSameCloud, rememberMove, securedAddress } from './cloud-address';

const REDIRECTS_MAX = 5;
// Any line brings more in its time. A server that only sends a byte now and then would hold up whoever waits for good.
const HEARD_BYTES = 1000;

// `bytes`: null when the line was lost before all of them were here.
type CloudReply = { ok: boolean; status: number; bytes: Uint8Array | null; isPage: boolean };

// Why a cloud couldn't be reached: the code of what is wrong with its certificate, its name or the connection.
export const lineFailures = new EventEmitter<{ failure: [cloud: string, code: string] }>();

// `null` when the cloud itself didn't answer: the sign-in page of a Wi-Fi network, the page of a proxy and a redirect to
// elsewhere come from others, who get nothing of what was sent. Over a slow line an answer may take long; only silence ends it.
export async function cloudReply(
  address: string,
  request: RequestInit,
  silenceMs: number,
): Promise<CloudReply | null> {
  const line = new AbortController();
  const silence = setTimeout(() => line.abort(new DOMException('silence', 'TimeoutError')), silenceMs);
  try {
    let url = securedAddress(address);
    let sent = request;
    for (let redirects = 0; redirects <= REDIRECTS_MAX; redirects += 1) {
      const reply = await fetch(url, { ...sent, redirect: 'manual', signal: line.signal });
      silence.refresh();
      const place = reply.status >= 300 && reply.status < 400 ? reply.headers.get('Location') : null;
      if (place === null) {
        const read = await readReply(reply, () => silence.refresh());
        return read.ok && read.isPage ? null : read;
      }
      await reply.body?.cancel();
      const next = new URL(place, url).href;
      if (!isSameCloud(url, next)) return null;
      rememberMove(url, next);
      // "See other": the request is done, and its result lies there.
      if (reply.status === 303) sent = { ...request, method: 'GET', body: undefined };
      url = next;
    }
  } catch (error) {
    tellFailure(address, error as Error);
  } finally {
    clearTimeout(silence);
  }
  return null;
}

async function readReply({ ok, status, body, url }: Response, heard: () => void): Promise<CloudReply> {
  const pieces: Uint8Array[] = [];
  let unheardBytes = 0;
  let isWhole = true;
  try {
    for await (const piece of body ?? []) {
      pieces.push(piece);
      unheardBytes += piece.length;
      if (unheardBytes < HEARD_BYTES) continue;
      unheardBytes = 0;
      heard();
    }
  } catch (error) {
    isWhole = false;
    tellFailure(url, error as Error);
  }
  const bytes = Buffer.concat(pieces);
  // What a server calls HTML may be a plain "OK".
  const isPage = /^\s*</.test(new TextDecoder().decode(bytes.subarray(0, 1000)));
  return { ok, status, bytes: isWhole ? bytes : null, isPage };
}

export const jsonIn = (bytes: Uint8Array | null): unknown =>
  (bytes && readJson(new TextDecoder().decode(bytes))) ?? null;

// While the cloud restarts, the gateway before it finds nobody there. The cloud itself says what it lacks.
export const isGatewayAlone = ({ status, body }: ServerResult) => status === 404 && body === null;

function tellFailure(address: string, { name, cause }: Error) {
  if (!URL.canParse(address)) return;
  const { code = name } = (cause ?? {}) as { code?: string };
  lineFailures.emit('failure', new URL(address).origin, code);
}
