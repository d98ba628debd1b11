/**
 * Names the admin tabs in the order they are listed on screen; type and guard derive from it.
 */
export const ADMIN_TABS = [
  'orderPage',
  'zones',
  'hours',
  'advert',
  'discounts',
  'winback',
  'connection',
  'canned',
  'ai',
  'loyalty',
] as const;
export type AdminTab = (typeof ADMIN_TABS)[number];

export const isAdminTab = (value: unknown): value is AdminTab => ADMIN_TABS.some((tab) => tab === value);
