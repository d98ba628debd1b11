import { isSameCloud, rememberMove, securedAddress } from './cloud-address';

const REDIRECTS_MAX = 5;

// `null` when the cloud itself didn't answer: the sign-in page of a Wi-Fi network, the page of a proxy and a redirect to
// elsewhere come from others, who get nothing of what was sent.
export async function cloudReply(address: string, request: RequestInit): Promise<Response | null> {
  try {
    let url = securedAddress(address);
    let sent = request;
    for (let redirects = 0; redirects <= REDIRECTS_MAX; redirects += 1) {
      const reply = await fetch(url, { ...sent, redirect: 'manual' });
      const place = reply.status >= 300 && reply.status < 400 ? reply.headers.get('Location') : null;
      if (place === null) return reply.ok && (await isPage(reply)) ? null : reply;
      await reply.body?.cancel();
      const next = new URL(place, url).href;
      if (!isSameCloud(url, next)) return null;
      rememberMove(url, next);
      // "See other": the request is done, and its result lies there.
      if (reply.status === 303) sent = { ...request, method: 'GET', body: undefined };
      url = next;
    }
  } catch {}
  return null;
}

// Some servers call an empty body HTML too.
export async function isPage(reply: Response): Promise<boolean> {
  if (!/^text\/html\b/i.test(reply.headers.get('Content-Type') ?? '')) return false;
  const copy = reply.clone();
  return (await copy.text().catch(() => null)) !== '';
}
