/*
 * Lays the list of conversations beside the open one and holds what both depend on: the filter,
 * the search text and the open id. A row pressed in the rail sets openId, useOpenConversation
 * turns it into a conversation, and the thread is drawn from that. The account comes from the
 * parent and is looked at first: it may lead to an error with a refresh button or to a hint to
 * connect instead of the chats.
 */
import type { ConversationFilter } from '@core/whatsapp/conversation-list';
import { useErrorText } from '@screens/base/error-text';
import { reconnected, useKeepReading } from '@screens/base/keep-reading';
import type { ShowToast } from '@screens/base/show-toast';
import { useMinuteClock } from '@screens/base/use-minute-clock';
import { Button } from '@screens/kit/button';
import { Card } from '@screens/kit/card';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { MessageCircle } from 'lucide-react';
import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { useInboxAccount } from '../use-inbox-account';
import { ConversationRail } from './conversation-rail';
import { Thread } from './thread';
import { useConversations } from './use-conversations';
import { useDebounced } from './use-debounced';
import { useOpenConversation } from './use-open-conversation';

type ChatsProps = {
  focusId: string | null;
  inboxAccount: ReturnType<typeof useInboxAccount>;
  showToast: ShowToast;
  onOpenConnection: () => void;
};

export function Chats({ focusId, inboxAccount, showToast, onOpenConnection }: ChatsProps) {
  const { account, errorKey, reload } = inboxAccount;
  const { t } = useTranslation();
  const errorText = useErrorText();
  const now = useMinuteClock();
  const [filter, setFilter] = useState<ConversationFilter>('all');
  const [search, setSearch] = useState('');
  // focusId counts at mount alone; a later change of the prop does not move the open conversation.
  const [openId, setOpenId] = useState(focusId);
  // The search field keeps the raw text, while the list is given the debounced one.
  const list = useConversations(filter, useDebounced(search), openId);
  // Handed to a hook, so it keeps one identity; the state setter never changes, which is why the
  // dependency list can be empty.
  const close = useCallback(() => setOpenId(null), []);
  const { open, reread } = useOpenConversation(openId, list, close, showToast);
  useKeepReading(list.reload, { pushes: [reconnected] });
  useReloadOnChange(account?.status, list.reload);

  // An error beside an account that is already loaded is passed over, so a failed refresh does not
  // take the chats off the screen. The hooks stand above these returns because React needs them in
  // the same order on every render.
  if (!account && errorKey) {
    return (
      <Empty title={errorText(errorKey)}>
        <Button
          variant="outline"
          onClick={() => {
            reload();
            list.reload();
          }}
        >
          {t('common.refresh')}
        </Button>
      </Empty>
    );
  }
  // Compared with false itself: while there is no account yet the test fails and the chats are
  // drawn already.
  if (account?.exists === false) {
    return (
      <Empty title={t('whatsapp.inbox.notConnectedTitle')} text={t('whatsapp.inbox.notConnectedBody')}>
        <Button onClick={onOpenConnection}>{t('whatsapp.inbox.openConnection')}</Button>
      </Empty>
    );
  }
  // The key on the thread mounts it anew for another conversation, so state held inside it does
  // not pass from one guest to the next. today is worked out from the ticking clock, so it moves
  // on when midnight passes with the screen open.
  return (
    <div className="grid min-h-0 flex-1 grid-cols-[360px_minmax(0,1fr)] grid-rows-[minmax(0,1fr)] gap-4 max-xl:grid-cols-[288px_minmax(0,1fr)] max-xl:gap-2">
      <ConversationRail
        list={list}
        filter={filter}
        search={search}
        openId={openId}
        today={istanbulBusinessDate(new Date(now))}
        onFilter={setFilter}
        onSearch={setSearch}
        onOpen={setOpenId}
      />
      {open ? (
        <Thread
          key={open.id}
          conversation={open}
          account={account}
          now={now}
          showToast={showToast}
          onRefused={reread}
        />
      ) : (
        <Empty title={t('whatsapp.inbox.pickConversation')} text={t('whatsapp.inbox.pickConversationHint')} />
      )}
    </div>
  );
}

// The first value is that of the first load.
function useReloadOnChange(value: string | null | undefined, reload: () => void) {
  // Undefined means not loaded yet and is skipped, while null counts as a value. Given undefined,
  // 'A', 'A', 'B', the reload runs once, at 'B'.
  const last = useRef(value);
  useEffect(() => {
    if (value === undefined) return;
    if (last.current !== undefined && last.current !== value) reload();
    // Written after the comparison. When only reload has changed, the effect runs again but finds
    // equal values and does nothing.
    last.current = value;
  }, [value, reload]);
}

type EmptyProps = { title: string; text?: string; children?: ReactNode };

const Empty = ({ title, text, children }: EmptyProps) => (
  <Card className="min-h-0 flex-1 items-center justify-center gap-3! p-6 text-center">
    <MessageCircle aria-hidden className="size-10! text-dim" />
    <h2 className="text-lg font-semibold">{title}</h2>
    {text && <p className="max-w-110 text-dim">{text}</p>}
    {children}
  </Card>
);
