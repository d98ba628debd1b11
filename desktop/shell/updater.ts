import type { Updater } from './shell';

export const updater: Updater | null = null;
