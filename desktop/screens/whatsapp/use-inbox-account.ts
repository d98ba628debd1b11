import type { WhatsAppAccountDto } from '@shared/records/whatsapp/account';
import { useCallback, useEffect, useState } from 'react';
import { whatsAppLive } from './live-store';
import { whatsAppApi } from './whatsapp-api';

type InboxAccount = { account: WhatsAppAccountDto | null; errorKey: string | null; loading: boolean };

// The restaurant's WhatsApp number, and whether it is connected.
export function useInboxAccount() {
  const [state, setState] = useState<InboxAccount>({ account: null, errorKey: null, loading: true });

  const know = useCallback(
    (account: WhatsAppAccountDto) => setState({ account, errorKey: null, loading: false }),
    [],
  );

  const reload = useCallback(async () => {
    const answer = await whatsAppApi.account();
    if (answer.ok) know(answer.data);
    else setState({ account: null, errorKey: answer.failure.errorKey, loading: false });
  }, [know]);

  useEffect(() => {
    reload();
    return whatsAppLive.onAccount(know);
  }, [know, reload]);

  return { ...state, reload };
}
