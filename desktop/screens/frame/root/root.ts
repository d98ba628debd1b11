import { createStore, useStore } from 'zustand';
import { type RootState, START } from './navigation';

export const root = createStore<RootState>(() => START);

export const useRoot = () => useStore(root);

// go(show, 'tables'): always a change of the latest state, so that two in one step both take effect.
export function go<Details extends unknown[]>(
  change: (state: RootState, ...details: Details) => RootState,
  ...details: Details
) {
  root.setState((state) => change(state, ...details));
}
