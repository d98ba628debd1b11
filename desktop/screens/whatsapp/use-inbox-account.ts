import { useCloudRead } from '@screens/base/cloud-read';
import { reconnected, useKeepReading } from '@screens/base/keep-reading';
import { whatsAppLive } from '@screens/base/whatsapp/live-store';
import { useLatest } from '@screens/kit/use-latest';
import { whatsAppAccountDtoSchema } from '@shared/records/whatsapp/account';
import { useEffect } from 'react';

// The restaurant's WhatsApp number, and whether it is connected. While the cloud is away, what it said last still stands.
export function useInboxAccount() {
  const { data, errorKey, isLoading, refresh, replace } = useCloudRead(
    '/whatsapp/account',
    whatsAppAccountDtoSchema,
  );
  const known = useLatest(data);
  // Pushes don't carry the token that the owner types at Meta.
  useEffect(
    () =>
      whatsAppLive.onAccount((account) => {
        const verifyToken =
          account.verifyToken ?? (account.exists ? known.current?.verifyToken : null) ?? null;
        replace({ ...account, verifyToken });
      }),
    [replace, known],
  );
  useKeepReading(refresh, { pushes: [reconnected] });
  return { account: data, errorKey, loading: isLoading, reload: refresh, replace };
}
