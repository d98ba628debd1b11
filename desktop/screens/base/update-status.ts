import type { UpdateStatus } from '@shared/device/update-status';
import { createStore, useStore } from 'zustand';
import { bridge } from './bridge';
import { whileWatched } from './while-watched';

const update = createStore<{ status: UpdateStatus | null }>(() => ({ status: null }));

const know = (status: UpdateStatus) => update.setState({ status });

const followed = whileWatched(update, () => {
  bridge.update.status().then(know);
  return bridge.update.onChanged(know);
});

// Null: not known yet.
export const useUpdateStatus = () => useStore(followed).status;

export async function checkForUpdate() {
  know(await bridge.update.check());
}

// Restarts into the new version, or opens its download page where this computer can't install it by itself.
export async function installUpdate() {
  know(await bridge.update.install());
}
