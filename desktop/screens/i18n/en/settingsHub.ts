import type { settingsHub as turkish } from '../tr/settingsHub';

export const settingsHub: typeof turkish = {};
