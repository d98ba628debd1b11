/*
 * English program title and the message for a screen that fails to open.
 */
import type { app as turkish } from '../tr/app';

export const app: typeof turkish = {
  title: 'Tarlemo Pos',
  screenFailed: 'This screen could not be opened.',
};
