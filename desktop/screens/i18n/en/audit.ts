/*
 * Keeps the audit namespace present in English, with no entries in it.
 */
import type { audit as turkish } from '../tr/audit';

export const audit: typeof turkish = {};
