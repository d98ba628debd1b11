import type { app as turkish } from '../tr/app';

export const app: typeof turkish = {
  title: 'Tarlemo Pos',
};
