import { apiRequest } from '@screens/base/api';
import { keepReading } from '@screens/base/keep-reading';
import { safePlayAlert } from '@screens/base/sounds/play-chime';
import { useEffect, useRef, useState } from 'react';
import { type Announcement, forThisApp, parseAnnouncements } from './announcements';
import { appVersion } from './app-version';

const POLL_MS = 2 * 60_000;

// What nobody here has read yet. An announcement that comes in meanwhile sounds, and `tell` gets its title.
export function useAnnouncements(tell: (title: string) => void) {
  const [unread, setUnread] = useState<readonly Announcement[]>([]);
  const newestLoad = useRef(0);

  useEffect(() => {
    // Null until the first answer: what it brings is no news.
    let seen: Set<string> | null = null;

    function announceNew(items: readonly Announcement[]) {
      const [first] = items.filter(({ id }) => seen && !seen.has(id));
      seen = new Set([...(seen ?? []), ...items.map(({ id }) => id)]);
      if (!first) return;
      safePlayAlert('announcement');
      tell(first.title);
    }

    async function load() {
      newestLoad.current += 1;
      const thisLoad = newestLoad.current;
      const [answer, version] = await Promise.all([apiRequest('GET', '/announcements'), appVersion()]);
      if (thisLoad !== newestLoad.current || !answer.ok) return;
      const items = parseAnnouncements(answer.body);
      const found = forThisApp(items ?? [], version).filter(({ read }) => !read);
      if (items) announceNew(found);
      setUnread(found);
    }

    load();
    const stop = keepReading(load, { everyMs: POLL_MS, onFocus: true });
    return () => {
      newestLoad.current += 1;
      stop();
    };
  }, [tell]);

  function markRead(id: string) {
    // An answer that left the cloud before this would bring it back.
    newestLoad.current += 1;
    setUnread((items) => items.filter((item) => item.id !== id));
    // Should this fail, the next answer brings it back.
    apiRequest('POST', '/announcements/read', { ids: [id] }).catch(() => {});
  }

  return { unread, markRead };
}
