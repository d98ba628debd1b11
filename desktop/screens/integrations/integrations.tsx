/*
 * The integrations screen: four tabs over one shared set of data, with a refresh button in the top
 * bar and a toast for the outcome of presses. useIntegrations is called once here and its result
 * handed to every tab, so tabs, badges and refresh all work on the same state. Only the unsaved
 * account edits are kept beside it, and they go to the accounts tab alone.
 */
import type { BrandForm } from '@core/platforms/brand-forms';
import { Badge } from '@screens/kit/badge';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@screens/kit/tabs';
import { Toast } from '@screens/kit/toast';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import { ShieldAlert } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccountsTab } from './accounts/accounts-tab';
import { EventsTab } from './events/events-tab';
import { MappingTab } from './mapping/mapping-tab';
import { OverviewTab } from './overview/overview-tab';
import { useIntegrations } from './use-integrations';

/**
 * Each entry is partial and holds only some of a card's fields. An account without an entry has no
 * unsaved edits.
 */
export type BrandEdits = Readonly<Record<string, Partial<BrandForm>>>;

// The restaurant's storefronts on the delivery platforms.
export default function IntegrationsScreen() {
  const { t } = useTranslation();
  // Calling this hook inside a tab as well would give that tab a state apart from the badges and
  // the refresh button here.
  const integrations = useIntegrations();
  // By account: what was typed into its card and isn't saved yet. It outlives a change of tab.
  const [edits, setEdits] = useState<BrandEdits>({});
  // Lists that haven't been read yet count as 0, and a badge appears only above 0, so a tab shows
  // no number while loading. Three unmapped entries, for instance, put a 3 on the mapping tab.
  const counts = {
    map: integrations.unmapped.data?.length ?? 0,
    events: integrations.events.data?.length ?? 0,
  };

  // The owner-only notice stands above the tabs, so it stays visible whichever one is open. The
  // toast lies outside them for the same reason: a message survives a change of tab.
  return (
    <>
      <TopBarPortal slot="actions">
        <BarRefreshButton onRefresh={integrations.refreshAll} />
      </TopBarPortal>
      <Tabs
        defaultValue="overview"
        className="min-h-0 flex-1 flex-col gap-2 p-2 pb-0 xl:gap-3 xl:p-4 xl:pb-0"
      >
        {integrations.ownerOnly && (
          <p role="alert" className="flex items-center gap-2 font-medium">
            <ShieldAlert aria-hidden className="text-warn" />
            {t('integrations.accounts.ownerOnly')}
          </p>
        )}
        <TabsList className="w-fit">
          <TabsTrigger value="overview">{t('integrations.tabs.overview')}</TabsTrigger>
          <TabsTrigger value="accounts">{t('integrations.tabs.accounts')}</TabsTrigger>
          <TabsTrigger value="map">
            {t('integrations.tabs.map')}
            {counts.map > 0 && <Badge>{counts.map}</Badge>}
          </TabsTrigger>
          <TabsTrigger value="events">
            {t('integrations.tabs.events')}
            {counts.events > 0 && (
              <Badge variant="err" className="in-aria-selected:bg-err-fill in-aria-selected:text-on-fill">
                {counts.events}
              </Badge>
            )}
          </TabsTrigger>
        </TabsList>
        <TabsContent value="overview" className="overflow-y-auto pb-4">
          <OverviewTab integrations={integrations} />
        </TabsContent>
        <TabsContent value="accounts" className="overflow-y-auto pb-4">
          <AccountsTab integrations={integrations} edits={edits} onEdits={setEdits} />
        </TabsContent>
        <TabsContent value="map" className="overflow-y-auto pb-4">
          <MappingTab integrations={integrations} />
        </TabsContent>
        <TabsContent value="events" className="overflow-y-auto pb-4">
          <EventsTab integrations={integrations} />
        </TabsContent>
      </Tabs>
      <Toast toast={integrations.presses.toast} />
    </>
  );
}
