import { join } from 'node:path';
import { UPDATE_FEED, UPDATE_KEY } from '@service/app/build-settings';
import type { UpdateSource } from '@shell/updater';
import { ownUpdaterCacheDir } from './update-cleanup';

// An installed build that was given no feed stays as it is.
export function updateSource(resourcesFolder: string): UpdateSource | undefined {
  if (!UPDATE_FEED || !UPDATE_KEY) return undefined;
  const folder = join(ownUpdaterCacheDir(resourcesFolder), 'pending');
  return { feed: UPDATE_FEED, publicKey: UPDATE_KEY, folder };
}
