import type { UpdateStatus } from '@shared/device/update-status';

export type UpdateEvent =
  | { type: 'checking' }
  | { type: 'available'; version: string }
  | { type: 'not-available' }
  | { type: 'progress'; percent: number }
  | { type: 'downloaded'; version: string }
  | { type: 'error'; message: string }
  // What was downloaded failed its check when it was to be installed.
  | { type: 'damaged'; message: string };

// The very same record when the event changes nothing.
export function reduceUpdate(status: UpdateStatus, event: UpdateEvent, now: number): UpdateStatus {
  if (status.state === 'dev') return status;
  // A finished download stays on offer, whatever later checks say.
  if (status.state === 'downloaded' && event.type !== 'downloaded' && event.type !== 'damaged') return status;

  const result = { error: null, checkedAt: now };
  switch (event.type) {
    case 'checking':
      return { ...status, state: 'checking', error: null };
    case 'available':
      return { ...status, ...result, state: 'downloading', nextVersion: event.version, percent: 0 };
    case 'not-available':
      return { ...status, ...result, state: 'up-to-date', nextVersion: null, percent: null };
    case 'progress': {
      const percent = Math.min(Math.max(Math.round(event.percent), 0), 100);
      return { ...status, state: 'downloading', percent };
    }
    case 'downloaded':
      return { ...status, ...result, state: 'downloaded', nextVersion: event.version, percent: 100 };
    case 'error':
    case 'damaged':
      return { ...status, state: 'error', percent: null, error: event.message, checkedAt: now };
  }
}
