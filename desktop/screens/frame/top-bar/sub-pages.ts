import type { TextKey } from '@core/translate';
import type { View } from '@screens/base/views/view';

// The pages that open with a way back, each with its title.
const SUB_PAGE_TITLE_KEY: Partial<Record<View, TextKey>> = {
  integrations: 'integrations.title',
  dispatch: 'dispatch.title',
  auditLog: 'audit.logTitle',
  fiscal: 'settingsHub.register',
  menu: 'menu.title',
  kitchen: 'kitchen.title',
  tablesAdmin: 'tablesAdmin.title',
  whatsappAdmin: 'settingsHub.whatsapp',
};

export const subPageTitleKey = (view: View): TextKey | null => SUB_PAGE_TITLE_KEY[view] ?? null;
