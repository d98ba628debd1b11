import type { validation as turkish } from '../tr/validation';

export const validation: typeof turkish = {};
