export const SETTINGS_TABS = [
  'general',
  'orders',
  'payments',
  'printer',
  'callerId',
  'dispatch',
  'staff',
  'device',
] as const;
export type SettingsTabKey = (typeof SETTINGS_TABS)[number];

// What stands on the other tabs is saved at once.
const SAVE_TABS: readonly SettingsTabKey[] = ['general', 'printer', 'dispatch'];

export const tabHasSaveButton = (tab: SettingsTabKey) => SAVE_TABS.includes(tab);
