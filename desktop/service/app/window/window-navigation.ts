export const ALLOWED_EXTERNAL_SCHEMES: readonly string[] = ['https:', 'tel:', 'mailto:'];

export function schemeOf(url: string): string | undefined {
  return URL.canParse(url) ? new URL(url).protocol : undefined;
}

export function isExternalUrlAllowed(url: string): boolean {
  const scheme = schemeOf(url);
  return scheme !== undefined && ALLOWED_EXTERNAL_SCHEMES.includes(scheme);
}

export function isInAppNavigation(targetUrl: string, currentUrl: string): boolean {
  if (!URL.canParse(targetUrl) || !URL.canParse(currentUrl)) return false;
  const target = new URL(targetUrl);
  const current = new URL(currentUrl);
  if (target.protocol !== current.protocol) return false;
  return target.protocol === 'file:'
    ? target.pathname === current.pathname
    : target.origin === current.origin;
}

// `wa.me` leads to the same chat, but loses the hearts and emoji of its text on the way.
function keepingEmoji(url: string): string {
  const [, phone, text] = /^https:\/\/wa\.me\/(\d+)\?(text=.*)$/.exec(url) ?? [];
  return phone ? `https://api.whatsapp.com/send?phone=${phone}&${text}` : url;
}

type Outside = { open(url: string): Promise<void>; warn(message: string, details: { scheme: string }): void };

// The application never gets another window; what may be opened is opened by the computer's own programs. Only the scheme
// is logged: an address may name a customer.
export function handleWindowOpen(url: string, { open, warn }: Outside): 'deny' {
  const scheme = schemeOf(url) ?? 'invalid';
  if (isExternalUrlAllowed(url)) {
    open(keepingEmoji(url)).catch(() => warn('[main] window_open.failed', { scheme }));
  } else {
    warn('[main] window_open.denied', { scheme });
  }
  return 'deny';
}
