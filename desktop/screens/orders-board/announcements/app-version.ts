/*
 * Finds out this program's version and compares two versions, which together decide whether an
 * announcement is meant for it.
 */
import { bridge } from '@screens/base/bridge';

// "1.9.3-beta" → 1, 9, 3
const versionParts = (version: string) => version.split('.').map((part) => Number.parseInt(part, 10) || 0);

/**
 * Compares numbers, not text: 1.10.0 is not older than 1.9.3, since 10 − 9 is above zero. Missing
 * places count as 0, and equal versions give false.
 */
export function olderThan(version: string, other: string): boolean {
  const [own, others] = [versionParts(version), versionParts(other)];
  for (const place of [0, 1, 2]) {
    const difference = (own[place] ?? 0) - (others[place] ?? 0);
    if (difference !== 0) return difference < 0;
  }
  return false;
}

// Null: not known, as on a web page.
export async function appVersion(): Promise<string | null> {
  if (bridge.platform === 'web') return null;
  try {
    return (await bridge.update.status()).currentVersion;
  } catch {
    return null;
  }
}
