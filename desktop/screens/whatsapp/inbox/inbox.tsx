/*
 * Puts the WhatsApp screen together: the tabs, the status chip and the button for managing in the
 * top bar, and one toast shared by the views. The account, the unread count and the state of the
 * order messages are held here and handed down. The chats stay mounted behind a hidden class while
 * another tab is shown, so their open conversation and search survive; the other two views are
 * mounted when chosen and dropped when left.
 */
import { connectionChip } from '@core/whatsapp/connection-chip';
import { MESSAGES_SPEC } from '@core/whatsapp/order-message-templates';
import { readStored, writeStored } from '@screens/base/device-storage';
import { useSession } from '@screens/base/session';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { useWhatsAppUnread } from '@screens/base/whatsapp/live-store';
import { Chip } from '@screens/kit/chip';
import { Hint } from '@screens/kit/hint';
import { IconButton } from '@screens/kit/icon-button';
import { Toast } from '@screens/kit/toast';
import { BarTabs } from '@screens/kit/top-bar/bar-tabs';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import { useToast } from '@screens/kit/use-toast';
import { SlidersHorizontal } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { BulkMessageTab } from '../bulk/bulk-message-tab';
import { OrderMessagesTab } from '../order-messages/order-messages-tab';
import { useInboxAccount } from '../use-inbox-account';
import { useTabDraft } from '../use-tab-draft';
import { Chats } from './chats';

/**
 * The order is that of the tabs, and the type below is derived from it, so a view added here also
 * needs a label before it compiles.
 */
const VIEWS = ['chats', 'bulk', 'messages'] as const;
type InboxView = (typeof VIEWS)[number];

const VIEW_STORAGE_KEY = 'dazazedere.whatsappInbox.view';
/**
 * Looked up among the known views, so a stored value that is missing or no longer exists gives
 * 'chats' and not an empty screen.
 */
const storedView = (): InboxView => VIEWS.find((view) => view === readStored(VIEW_STORAGE_KEY)) ?? 'chats';

export default function WhatsAppInbox({ focusConversationId, onOpenAdmin }: ScreenProps['whatsapp']) {
  const { t } = useTranslation();
  const { toast, showToast } = useToast();
  // A conversation to focus goes before the remembered tab but does not replace it, as storage is
  // written in choose alone. Both are read at mount.
  const [view, setView] = useState<InboxView>(() => (focusConversationId ? 'chats' : storedView()));
  const inboxAccount = useInboxAccount();
  const unread = useWhatsAppUnread();
  const { isKnown, user } = useSession();
  // Also true while no user is known yet, so editing is held back until the role is there. The
  // hint about owners waits for isKnown, or an owner would see it flash by.
  const readOnly = user?.role !== 'OWNER';
  // Called whatever the view is, as hooks must be; the second argument says whether its tab is the
  // one shown.
  const messages = useTabDraft(MESSAGES_SPEC, view === 'messages', showToast);
  const openConnection = () => onOpenAdmin('connection');

  function choose(next: InboxView) {
    setView(next);
    writeStored(VIEW_STORAGE_KEY, next);
  }

  const labels = {
    chats: unread
      ? t('whatsapp.inbox.views.chatsUnread', { count: unread })
      : t('whatsapp.inbox.views.chats'),
    bulk: t('whatsapp.inbox.views.bulk'),
    messages: t('whatsapp.inbox.views.messages'),
  };
  // Worked out even while the account is loading, but shown only after that and only when the tone
  // is not 'ok', so a working connection takes no room in the bar. 'neutral' is passed to the chip
  // as no tone at all.
  const chip = connectionChip(inboxAccount.account);

  // The button for managing wraps onOpenAdmin in a function of its own; passed directly, it would
  // get the click event where openConnection gives the name of a section.
  return (
    <main className="flex min-h-0 flex-1 flex-col gap-2 p-4 max-xl:p-2">
      <BarTabs
        tabs={VIEWS.map((value) => ({ value, label: labels[value] }))}
        value={view}
        onChange={choose}
      />
      <TopBarPortal slot="status">
        {!inboxAccount.loading && chip.tone !== 'ok' && (
          <Chip tone={chip.tone === 'neutral' ? undefined : chip.tone}>{t(chip.labelKey)}</Chip>
        )}
      </TopBarPortal>
      <TopBarPortal slot="actions">
        <IconButton label={t('whatsapp.inbox.manage')} withWord onClick={() => onOpenAdmin()}>
          <SlidersHorizontal />
        </IconButton>
      </TopBarPortal>

      {/* Whoever comes back finds the conversation as they left it. */}
      <div className={view === 'chats' ? 'flex min-h-0 flex-1' : 'hidden'}>
        <Chats
          focusId={focusConversationId}
          inboxAccount={inboxAccount}
          showToast={showToast}
          onOpenConnection={openConnection}
        />
      </div>
      {view !== 'chats' && isKnown && readOnly && <Hint>{t('whatsapp.admin.ownerOnly')}</Hint>}
      {view === 'bulk' && <BulkMessageTab readOnly={readOnly} showToast={showToast} />}
      {view === 'messages' && (
        <div className="relative -mx-2 -mb-2 flex min-h-0 flex-1 flex-col overflow-y-auto pb-2 pl-2 [scrollbar-gutter:stable] xl:-mx-4 xl:-mb-4 xl:pr-1.5 xl:pb-4 xl:pl-4">
          <OrderMessagesTab
            state={messages}
            readOnly={readOnly}
            showToast={showToast}
            onOpenConnection={openConnection}
          />
        </div>
      )}
      <Toast toast={toast} />
    </main>
  );
}
