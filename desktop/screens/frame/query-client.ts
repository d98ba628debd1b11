import { QueryClient } from '@tanstack/react-query';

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
