import { bridge } from '@screens/base/bridge';
import { useEffect, useState } from 'react';

// Whether the cloud tells by itself what changes.
export function useFeedStatus(): boolean {
  const [isLive, setIsLive] = useState(false);
  useEffect(() => {
    let isNews = true;
    const unsubscribe = bridge.dispatch.onFeedStatus((status) => {
      isNews = false;
      setIsLive(status);
    });
    bridge.dispatch.feedStatus().then(
      // What was told meanwhile is newer than this answer.
      (status) => isNews && setIsLive(status),
      (error) => console.warn('[dispatch] feed status unavailable', error),
    );
    return () => {
      isNews = false;
      unsubscribe();
    };
  }, []);
  return isLive;
}
