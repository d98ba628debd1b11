// The cloud's address, where it was built into the page: then nobody has to know or set one.
export function lockedServerUrl(page: Document): string | null {
  const address = page.querySelector<HTMLMetaElement>('meta[name="tarlemo-api-url"]')?.content.trim();
  return address?.replace(/\/+$/, '') || null;
}
