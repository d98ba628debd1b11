/*
 * English message shown when a screen is closed to staff.
 */
import type { staff as turkish } from '../tr/staff';

export const staff: typeof turkish = {
  access_denied: 'This screen is closed for staff.',
};
