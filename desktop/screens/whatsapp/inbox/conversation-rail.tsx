/*
 * Draws the column of conversations: filter tabs, search field and the scrolling rows with their
 * loading, error and empty states. It holds no state of its own; filter, search and open id come
 * in as props, changes go up through the callbacks, and list brings the items, the error and the
 * paging. Missing items mean that nothing has been loaded yet, an empty array that nothing was
 * found, and the two are told differently. An error is shown above the rows already there, not in
 * their place.
 */
import type { ConversationFilter } from '@core/whatsapp/conversation-list';
import { useErrorText } from '@screens/base/error-text';
import { useWhatsAppUnread } from '@screens/base/whatsapp/live-store';
import { Button } from '@screens/kit/button';
import { ErrorBox } from '@screens/kit/error-box';
import { MoreButton } from '@screens/kit/more-button';
import { SearchInput } from '@screens/kit/search-input';
import { Segmented } from '@screens/kit/segmented';
import { WHATSAPP_SEARCH_MAX } from '@shared/records/whatsapp/whatsapp-limits';
import { useTranslation } from 'react-i18next';
import { ConversationRow } from './conversation-row';
import type { useConversations } from './use-conversations';

type ConversationRailProps = {
  list: ReturnType<typeof useConversations>;
  filter: ConversationFilter;
  /**
   * The text as typed, which can be ahead of the one the list was last asked for.
   */
  search: string;
  openId: string | null;
  /**
   * A calendar date, which the rows use to decide how the time of the last message is told.
   */
  today: string;
  onFilter: (filter: ConversationFilter) => void;
  onSearch: (search: string) => void;
  onOpen: (id: string) => void;
};

export function ConversationRail(rail: ConversationRailProps) {
  const { list, filter, search, openId, today, onFilter, onSearch, onOpen } = rail;
  const { t } = useTranslation();
  const errorText = useErrorText();
  // Taken from the live store and not added up from the rows, which may be filtered or only partly
  // loaded. A count of 0 gives the tab its plain label.
  const unread = useWhatsAppUnread();
  const label = t('whatsapp.inbox.listLabel');
  // Holds only without a search; with one, the text is 'noResults' whatever the filter. A search
  // of blanks trims to nothing and counts as none.
  const empty = filter === 'unread' ? 'noUnread' : 'noConversations';
  // Once the list has 50 rows, content-visibility lets the browser skip those out of view. The
  // 4.25rem stand for a row not measured yet and match the h-17 of its button (17 × 0.25rem), so a
  // new row height has to be changed in both places or the scrollbar jumps. The box round the
  // button for more has empty:hidden, so its padding goes when nothing is drawn inside.
  return (
    <div className="flex min-h-0 flex-col gap-2">
      <Segmented
        label={label}
        options={[
          { value: 'all', label: t('whatsapp.inbox.tabs.all') },
          {
            value: 'unread',
            label: unread
              ? t('whatsapp.inbox.tabs.unreadCount', { count: unread })
              : t('whatsapp.inbox.tabs.unread'),
          },
        ]}
        value={filter}
        onChange={onFilter}
      />
      <section
        aria-label={label}
        className="flex min-h-0 flex-1 flex-col overflow-clip rounded-card border bg-panel shadow-card"
      >
        <SearchInput
          label={t('whatsapp.inbox.searchPlaceholder')}
          clearLabel={t('whatsapp.inbox.clearSearch')}
          maxLength={WHATSAPP_SEARCH_MAX}
          value={search}
          onChange={onSearch}
          className="m-2"
        />
        <div className="flex min-h-0 flex-1 flex-col overflow-y-auto contain-strict">
          {list.errorKey && (
            <div className="flex flex-col items-center gap-2 p-2">
              <ErrorBox>{errorText(list.errorKey)}</ErrorBox>
              <Button variant="outline" size="sm" onClick={list.reload}>
                {t('common.refresh')}
              </Button>
            </div>
          )}
          {!list.items && !list.errorKey && (
            <p role="status" className="py-8 text-center text-sm text-dim">
              {t('common.loading')}
            </p>
          )}
          {list.items?.length === 0 && (
            <div role="status" className="flex flex-col gap-1 px-4 py-8 text-center text-sm text-dim">
              <p>{t(`whatsapp.inbox.empty.${search.trim() ? 'noResults' : empty}`)}</p>
              {!search.trim() && filter === 'all' && <p>{t('whatsapp.inbox.empty.noConversationsHint')}</p>}
            </div>
          )}
          <ul className="[&:has(>:nth-child(50))>li]:[contain-intrinsic-size:auto_4.25rem] [&:has(>:nth-child(50))>li]:[content-visibility:auto]">
            {list.items?.map((conversation) => (
              <ConversationRow
                key={conversation.id}
                conversation={conversation}
                isOpen={conversation.id === openId}
                today={today}
                onOpen={onOpen}
              />
            ))}
          </ul>
          <div className="flex flex-col p-2 empty:hidden">
            <MoreButton hasMore={list.hasMore} isLoading={list.isLoadingMore} onMore={list.loadMore}>
              {t('whatsapp.inbox.loadMore')}
            </MoreButton>
          </div>
        </div>
      </section>
    </div>
  );
}
