import type { UpdateStatus } from '@shared/device/update-status';

export type UpdatePrompt = { kind: 'available' | 'restart' | 'download'; version: string };

// What staff should hear about a new version now. `putOff` is the prompt that they have already answered.
export function pendingPrompt(status: UpdateStatus | null, putOff: UpdatePrompt | null): UpdatePrompt | null {
  const kind = status && kindOf(status);
  const version = status?.nextVersion;
  if (!kind || !version) return null;
  return kind === putOff?.kind && version === putOff.version ? null : { kind, version };
}

function kindOf({ state, manualInstall }: UpdateStatus): UpdatePrompt['kind'] | null {
  if (state === 'downloaded') return manualInstall ? 'download' : 'restart';
  if (state === 'error') return 'download';
  if (state === 'downloading') return manualInstall ? 'download' : 'available';
  return null;
}
