/*
 * Shows a bell with the number of unread announcements and open table requests, and a panel that
 * lists both. The hooks supply the two lists, and the bell itself holds only whether the panel is
 * open. A press in the panel comes back here, where it becomes a read mark, a change of screen or
 * a new browser window. News that arrives meanwhile appears in the toast.
 */
import { useTableRequests } from '@screens/alerts/table-requests';
import { CornerCount } from '@screens/kit/corner-count';
import { IconButton } from '@screens/kit/icon-button';
import { Popover, PopoverContent, PopoverTrigger } from '@screens/kit/popover';
import { Toast } from '@screens/kit/toast';
import { useToast } from '@screens/kit/use-toast';
import { Bell } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { Announcement } from './announcements';
import { BellPanel } from './bell-panel';
import { type AnnouncementTarget, linkAction } from './link-action';
import { useAnnouncements } from './use-announcements';

type AnnouncementsBellProps = {
  // Of the icon, in pixels.
  size?: number;
  onNavigate: (target: AnnouncementTarget) => void;
  // Whether the bell also tells what guests ask for at their tables.
  tableRequests?: boolean;
};

export function AnnouncementsBell({ size = 20, onNavigate, tableRequests = false }: AnnouncementsBellProps) {
  const { t } = useTranslation();
  const { toast, showToast } = useToast();
  // showToast must stay the same function between renders: the hook's effect depends on it, and a
  // new one would start the loading over and forget which announcements were seen.
  const { unread, markRead } = useAnnouncements(showToast);
  const { requests } = useTableRequests(tableRequests);
  const [isOpen, setIsOpen] = useState(false);
  // The label speaks the exact sum, while the badge stops at 9+.
  const count = unread.length + requests.length;

  function navigate(target: AnnouncementTarget) {
    setIsOpen(false);
    onNavigate(target);
  }

  // Marks as read before it looks at the link, so an announcement that leads nowhere is read too.
  // The panel then stays open for the next one.
  function read({ id, link }: Announcement) {
    markRead(id);
    const action = linkAction(link);
    if (!action) return;
    if ('target' in action) {
      navigate(action.target);
    } else {
      setIsOpen(false);
      // With noopener the opened page gets no handle on this window.
      window.open(action.address, '_blank', 'noopener');
    }
  }

  return (
    <>
      <Popover open={isOpen} onOpenChange={setIsOpen}>
        <PopoverTrigger asChild>
          <IconButton
            label={count > 0 ? t('announcements.ariaUnread', { count }) : t('announcements.title')}
            className="relative"
          >
            <Bell style={{ width: size, height: size }} />
            {count > 0 && <CornerCount>{badgeLabel(count)}</CornerCount>}
          </IconButton>
        </PopoverTrigger>
        <PopoverContent align="end" aria-label={t('announcements.title')} className="w-90">
          <BellPanel
            requests={requests}
            unread={unread}
            onOpenTables={() => navigate('tables')}
            onRead={read}
          />
        </PopoverContent>
      </Popover>
      <Toast toast={toast} />
    </>
  );
}

/**
 * 9 stays "9", 10 becomes "9+".
 */
const badgeLabel = (count: number) => (count > 9 ? '9+' : String(count));
