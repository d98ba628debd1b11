import { bridge } from '@screens/base/bridge';
import { useCloudRead } from '@screens/base/cloud-read';
import { useKeepReading } from '@screens/base/keep-reading';
import { whatsAppAccountDtoSchema } from '@shared/records/whatsapp/account';
import { useEffect } from 'react';
import { whatsAppLive } from './live-store';

const reconnected = (hear: () => void) =>
  bridge.dispatch.onFeedStatus((isConnected) => {
    if (isConnected) hear();
  });

// The restaurant's WhatsApp number, and whether it is connected. While the cloud is away, what it said last still stands.
export function useInboxAccount() {
  const { data, errorKey, isLoading, refresh, replace } = useCloudRead(
    '/whatsapp/account',
    whatsAppAccountDtoSchema,
  );
  useEffect(() => whatsAppLive.onAccount(replace), [replace]);
  useKeepReading(refresh, { pushes: [reconnected] });
  return { account: data, errorKey, loading: isLoading, reload: refresh };
}
