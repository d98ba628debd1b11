/*
 * Lays out the WhatsApp admin screen: the list of tabs at the side, the chosen panel next to it
 * and a button in the top bar that leads to the order link. The chosen tab is kept in state and on
 * the device, so the screen opens where it was left unless the caller asks for a certain tab.
 * Drafts and bot edits are held here, above the panel, because a tab's component goes away when
 * another is chosen.
 */
import { readStored, writeStored } from '@screens/base/device-storage';
import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import { useIsOwner } from '@screens/base/session';
import { useMinuteClock } from '@screens/base/use-minute-clock';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { classes } from '@screens/kit/classes';
import { IconButton } from '@screens/kit/icon-button';
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@screens/kit/tabs';
import { Toast } from '@screens/kit/toast';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import { useToast } from '@screens/kit/use-toast';
import { Link2 } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useBotEdits } from '../bot/use-bot-edits';
import { AdminPanel } from './admin-panel';
import { ADMIN_TABS, type AdminTab, isAdminTab } from './admin-tabs';
import { useAdminDrafts } from './use-admin-drafts';

const TAB_STORAGE_KEY = 'dazazedere.whatsappAdmin.tab';

function firstTab(asked: string | null): AdminTab {
  // The stored tab is read only if none was asked for. An unknown name, asked or stored, leads to
  // 'orderPage'.
  const tab = asked ?? readStored(TAB_STORAGE_KEY);
  return isAdminTab(tab) ? tab : 'orderPage';
}

// Everything that the restaurant does by WhatsApp and on its order page.
export default function WhatsAppAdmin({ initialTab, onOpenInbox }: ScreenProps['whatsappAdmin']) {
  const { t } = useTranslation();
  const { toast, showToast } = useToast();
  // The function runs on the first render only, so a later change of initialTab doesn't move the
  // tab.
  const [tab, setTab] = useState(() => firstTab(initialTab));
  const [linkFocus, setLinkFocus] = useState(0);
  const settings = useRestaurantSettings();
  const readOnly = !useIsOwner();
  const now = useMinuteClock();
  // Gets the shown tab, yet returns the drafts of all five, which lets the list below mark unsaved
  // tabs that aren't open.
  const drafts = useAdminDrafts(tab, now, showToast);

  const botEdits = useBotEdits();

  function choose(next: AdminTab) {
    setTab(next);
    writeStored(TAB_STORAGE_KEY, next);
    // Leaving the order page withdraws the request. Otherwise coming back through the tab list
    // would hand the newly mounted link panel the old count and look like another press of the
    // button.
    if (next !== 'orderPage') setLinkFocus(0);
  }

  function createLink() {
    choose('orderPage');
    // Counting up makes each press a change, even with the order page already open: 0 becomes 1,
    // and a second press makes it 2. A boolean would stay true and the second press would go
    // unnoticed.
    setLinkFocus((count) => count + 1);
  }

  return (
    <>
      <TopBarPortal slot="actions">
        <IconButton label={t('whatsapp.admin.bar.createLink')} withWord onClick={createLink}>
          <Link2 />
        </IconButton>
      </TopBarPortal>
      <Tabs
        orientation="vertical"
        value={tab}
        onValueChange={(next) => isAdminTab(next) && choose(next)}
        className="flex-1 gap-0"
      >
        <div className="w-56 shrink-0 overflow-y-auto p-4 pr-1 max-xl:w-44 max-xl:p-2 max-xl:pr-1">
          <TabsList aria-label={t('whatsapp.admin.tabs.label')}>
            {ADMIN_TABS.map((key) => {
              const label = t(`whatsapp.admin.tabs.${key}`);
              // Tabs without a draft, such as 'connection', aren't keys of drafts and so never get
              // the mark.
              const isUnsaved = key in drafts && drafts[key as keyof typeof drafts].dirty;
              return (
                <TabsTrigger
                  key={key}
                  value={key}
                  aria-label={isUnsaved ? t('whatsapp.admin.tabs.unsaved', { tab: label }) : undefined}
                >
                  {label}
                  {isUnsaved && <span className="size-2 rounded-full bg-current" />}
                </TabsTrigger>
              );
            })}
          </TabsList>
        </div>
        <TabsContent
          value={tab}
          className={classes(
            'relative flex flex-col overflow-y-auto p-4 max-xl:p-2',
            // Beside their map the zones scroll by themselves.
            tab !== 'zones' && 'pr-1.5 [scrollbar-gutter:stable] max-xl:pr-0',
          )}
        >
          <AdminPanel
            tab={tab}
            settings={settings}
            drafts={drafts}
            botEdits={botEdits}
            readOnly={readOnly}
            now={now}
            showToast={showToast}
            linkFocus={linkFocus}
            onNavigate={choose}
            onOpenInbox={onOpenInbox}
          />
        </TabsContent>
      </Tabs>
      <Toast toast={toast} />
    </>
  );
}
