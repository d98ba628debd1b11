// Clouds move their callers from http to https. Any other host, port or protocol is somebody else.
export function isSameCloud(address: string, other: string): boolean {
  if (!URL.canParse(address) || !URL.canParse(other)) return address === other;
  const [from, to] = [new URL(address), new URL(other)];
  const isSecured = from.protocol === 'http:' && to.protocol === 'https:' && from.hostname === to.hostname;
  return from.origin === to.origin || isSecured;
}

const securedOrigins = new Map<string, string>();

// Once the cloud has moved a call to https, nothing is sent there unencrypted any more, and the live line, which follows no
// redirect, finds its way too.
export function rememberMove(address: string, next: string): void {
  const [from, to] = [new URL(address).origin, new URL(next).origin];
  if (from !== to) securedOrigins.set(from, to);
}

export function securedAddress(address: string): string {
  if (!URL.canParse(address)) return address;
  const { origin, pathname, search } = new URL(address);
  const secured = securedOrigins.get(origin);
  return secured ? secured + pathname + search : address;
}
