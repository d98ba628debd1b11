/**
 * Turkish message for a screen that is closed to staff.
 */
export const staff = {
  access_denied: 'Bu ekran personel için kapalı.',
};
