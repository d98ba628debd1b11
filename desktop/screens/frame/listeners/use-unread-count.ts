import { bridge } from '@screens/base/bridge';
import { loadWhatsAppSummary, whatsAppLive } from '@screens/base/whatsapp/live-store';
import { useEffect } from 'react';

// Keeps the count of unread WhatsApp messages fresh while somebody is signed in.
export function useUnreadCount(isSignedIn: boolean) {
  useEffect(() => whatsAppLive.connect(bridge.whatsapp), []);

  useEffect(() => {
    if (!isSignedIn) return;
    let isCurrent = true;
    async function load() {
      const before = whatsAppLive.unread.getState();
      const summary = await loadWhatsAppSummary();
      // What a push has said meanwhile is newer.
      const isNews = whatsAppLive.unread.getState() === before;
      if (isCurrent && isNews) whatsAppLive.setTotalUnread(summary?.totalUnread ?? null);
    }
    load();
    // Messages may have come in while the pushes were interrupted.
    const unsubscribe = bridge.dispatch.onFeedStatus((isConnected) => {
      if (isConnected) load();
    });
    return () => {
      isCurrent = false;
      unsubscribe();
      whatsAppLive.reset();
    };
  }, [isSignedIn]);
}
