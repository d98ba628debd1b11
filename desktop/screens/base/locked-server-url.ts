import { lockedApiUrl } from '@shared/device/locked-api-url';

// The cloud's address, where it was built into the page: then nobody has to know or set one.
export const lockedServerUrl = (page: Document): string | null =>
  lockedApiUrl(page.querySelector<HTMLMetaElement>('meta[name="tarlemo-api-url"]')?.content);
