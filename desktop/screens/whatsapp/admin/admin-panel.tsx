/*
 * Picks the panel for the chosen admin tab and hands it the settings, drafts and callbacks it
 * needs. Tabs with a draft go through SavedTab, which waits for the settings and adds the owner
 * notice and the save bar. The reply and AI tabs share one set of bot edits instead, and the
 * others get the common props directly. The panel keeps no draft itself: drafts and edits come
 * from above, so switching tabs here doesn't discard them.
 */
import type { ShowToast } from '@screens/base/show-toast';
import { LoyaltySettingsCard } from '@screens/customers/loyalty/loyalty-settings-card';
import { InvalidFieldsContext, useInvalidFields } from '@screens/kit/form';
import { Hint } from '@screens/kit/hint';
import { AwaitedSettings } from '@screens/kit/settings-draft/awaited-settings';
import type { DraftTabProps } from '@screens/kit/settings-draft/draft-tab';
import { SaveBar } from '@screens/kit/settings-draft/save-bar';
import { AdvertTab } from '@screens/online-ordering/advert/advert-tab';
import { DiscountsTab } from '@screens/online-ordering/discounts/discounts-tab';
import { HoursTab } from '@screens/online-ordering/hours/hours-tab';
import { OrderLinkPanel } from '@screens/online-ordering/page/order-link-panel';
import { OrderPagePanel } from '@screens/online-ordering/page/order-page-panel';
import { ZonesTab } from '@screens/online-ordering/zones/zones-tab';
import { WinbackTab } from '@screens/winback/winback-tab';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import type { ComponentType } from 'react';
import { useTranslation } from 'react-i18next';
import { AiTab } from '../bot/ai-tab';
import { CannedRepliesTab } from '../bot/canned-replies-tab';
import type { BotEdits } from '../bot/use-bot-edits';
import { ConnectionTab } from '../connection/connection-tab';
import type { AdminTab } from './admin-tabs';
import type { AdminDrafts } from './use-admin-drafts';

type AdminPanelProps = {
  tab: AdminTab;
  // Null until they are known.
  settings: RestaurantSettingsDto | null;
  drafts: AdminDrafts;
  botEdits: BotEdits;
  readOnly: boolean;
  now: number;
  showToast: ShowToast;
  /**
   * A count of requests, not a position: a higher number is a new request to focus the link panel.
   */
  linkFocus: number;
  onNavigate: (tab: AdminTab) => void;
  onOpenInbox: (conversationId?: string) => void;
};

/**
 * What remains in given is settings, readOnly, now, showToast and onOpenInbox, which most panels
 * take as they are.
 */
export function AdminPanel({ tab, drafts, botEdits, linkFocus, onNavigate, ...given }: AdminPanelProps) {
  switch (tab) {
    case 'orderPage':
      return (
        <div className="grid items-start gap-2 min-[900px]:grid-cols-[minmax(0,7fr)_minmax(0,5fr)] xl:max-w-340 xl:gap-4">
          <OrderPagePanel onNavigate={onNavigate} {...given} />
          <OrderLinkPanel focusRequest={linkFocus} />
        </div>
      );
    case 'zones':
      // SavedTab stands at the same place for five tabs, so React would keep its state from one to
      // the next. The key mounts it anew, and fields found invalid under zones don't count against
      // hours.
      return <SavedTab key={tab} tab={tab} Tab={ZonesTab} draft={drafts.zones} {...given} />;
    case 'hours':
      return <SavedTab key={tab} tab={tab} Tab={HoursTab} draft={drafts.hours} {...given} />;
    case 'advert':
      return <SavedTab key={tab} tab={tab} Tab={AdvertTab} draft={drafts.advert} {...given} />;
    case 'discounts':
      return <SavedTab key={tab} tab={tab} Tab={DiscountsTab} draft={drafts.discounts} {...given} />;
    case 'winback':
      return <SavedTab key={tab} tab={tab} Tab={WinbackTab} draft={drafts.winback} {...given} />;
    case 'connection':
      return <ConnectionTab {...given} />;
    case 'canned':
    case 'ai': {
      // Both components take the same props, so one piece of markup serves them. Their edits live
      // in the one botEdits object.
      const Tab = tab === 'ai' ? AiTab : CannedRepliesTab;
      return (
        <>
          <OwnerNotice readOnly={given.readOnly} />
          <Tab edits={botEdits} readOnly={given.readOnly} showToast={given.showToast} />
        </>
      );
    }
    case 'loyalty':
      return (
        <>
          <OwnerNotice readOnly={given.readOnly} />
          <LoyaltySettingsCard {...given} />
        </>
      );
  }
}

/**
 * The three omitted props are the ones SavedTab fills in itself. Leaving them out of the type also
 * matters because the remaining props are spread last and would otherwise replace them. Settings
 * come back as nullable, since SavedTab does the waiting for the tab.
 */
type SavedTabProps<Draft> = Omit<DraftTabProps<Draft>, 'settings' | 'notice' | 'saveBar'> & {
  tab: AdminTab;
  Tab: ComponentType<DraftTabProps<Draft>>;
  settings: RestaurantSettingsDto | null;
};

// A tab whose settings wait for the bar below it.
function SavedTab<Draft>({ tab, Tab, settings, ...given }: SavedTabProps<Draft>) {
  const { t } = useTranslation();
  // Called before the early return below, since hooks must run in the same order on every render.
  // The context shares it with the tab's fields and the save bar.
  const unreadable = useInvalidFields();
  if (!settings) return <AwaitedSettings />;
  return (
    <InvalidFieldsContext value={unreadable}>
      <Tab
        settings={settings}
        notice={<OwnerNotice readOnly={given.readOnly} />}
        saveBar={!given.readOnly && <SaveBar state={given.draft} label={t(`whatsapp.admin.tabs.${tab}`)} />}
        {...given}
      />
    </InvalidFieldsContext>
  );
}

function OwnerNotice({ readOnly }: { readOnly: boolean }) {
  const { t } = useTranslation();
  // Gives false for the owner, which React renders as nothing.
  return readOnly && <Hint className="pb-2">{t('whatsapp.admin.ownerOnly')}</Hint>;
}
