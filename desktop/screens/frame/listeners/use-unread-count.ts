import { bridge } from '@screens/base/bridge';
import { readCloud, untilKnown } from '@screens/base/cloud-read';
import { reconnected, useKeepReading } from '@screens/base/keep-reading';
import { queryClient } from '@screens/base/query-client';
import { whatsAppLive } from '@screens/base/whatsapp/live-store';
import { whatsAppSummaryDtoSchema } from '@shared/records/whatsapp/account';
import { useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';

// Keeps the count of unread WhatsApp messages fresh while somebody is signed in.
export function useUnreadCount(isSignedIn: boolean) {
  useEffect(() => whatsAppLive.connect(bridge.whatsapp), []);
  useEffect(() => (isSignedIn ? whatsAppLive.reset : undefined), [isSignedIn]);

  const { refetch } = useQuery(
    {
      queryKey: ['unread messages', isSignedIn],
      async queryFn({ signal }) {
        const before = whatsAppLive.unread.getState();
        const { totalUnread } = await readCloud('/whatsapp/summary', whatsAppSummaryDtoSchema);
        // What a push has said meanwhile is newer.
        const isNews = whatsAppLive.unread.getState() === before;
        if (isNews && !signal.aborted) whatsAppLive.setTotalUnread(totalUnread);
        return totalUnread;
      },
      enabled: isSignedIn,
      ...untilKnown,
    },
    queryClient,
  );
  // Messages may have come in while the pushes were interrupted.
  useKeepReading(refetch, { pushes: [reconnected] }, isSignedIn);
}
