import { notifyManager, QueryClient } from '@tanstack/react-query';

// Whoever has waited for an answer finds it on screen already.
notifyManager.setScheduler(queueMicrotask);

// A till on a shaky line asks when a screen says so, not when the browser believes to be online again.
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      networkMode: 'always',
      retry: false,
      refetchOnWindowFocus: false,
      refetchOnReconnect: false,
    },
  },
});
