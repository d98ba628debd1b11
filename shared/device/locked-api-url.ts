// The cloud address that a build carries, or null when what it was given is none.
export function lockedApiUrl(buildSetting: string | undefined): string | null {
  const address = buildSetting?.trim().replace(/\/+$/, '') ?? '';
  return /^https:\/\/\S+$/i.test(address) ? address : null;
}
