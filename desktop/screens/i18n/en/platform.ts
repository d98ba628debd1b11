import type { platform as turkish } from '../tr/platform';

export const platform: typeof turkish = {};
