import type { TextKey } from '@core/translate';
import type { SyncStatus } from '@shared/device/sync-status';
import { createStore, useStore } from 'zustand';
import { bridge } from './bridge';
import { whileWatched } from './while-watched';

const sync = createStore<{ status: SyncStatus | null }>(() => ({ status: null }));

const know = (status: SyncStatus) => sync.setState({ status });

// Without an answer, the next push tells. An order that was just taken offline is not announced before it is sent.
export const readSyncStatus = () => bridge.sync.status().then(know, () => {});

const followed = whileWatched(sync, () => {
  readSyncStatus();
  return bridge.sync.onChanged(know);
});

// Null: not known yet.
export const useSyncStatus = () => useStore(followed).status;

// Orders that still wait to be sent don't count: they go out by themselves.
export function syncPillState(status: SyncStatus | null): { tone: 'ok' | 'warn' | 'err'; labelKey: TextKey } {
  if (!status) return { tone: 'warn', labelKey: 'status.checking' };
  return status.online
    ? { tone: 'ok', labelKey: 'status.online' }
    : { tone: 'err', labelKey: 'status.offline' };
}
