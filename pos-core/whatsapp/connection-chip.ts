import type { TextKey } from '@core/translate';
import type { WhatsAppAccountDto } from '@shared/records/whatsapp/account';

type ConnectionChip = { tone: 'neutral' | 'err' | 'warn' | 'ok'; labelKey: TextKey };

// Null: nothing is known of the account yet.
export function connectionChip(account: WhatsAppAccountDto | null): ConnectionChip {
  if (!account) return { tone: 'neutral', labelKey: 'whatsapp.connection.status.unknown' };
  const { exists, status, mode } = account;
  if (!exists || status === 'DISCONNECTED') {
    return { tone: 'err', labelKey: 'whatsapp.connection.status.none' };
  }
  if (status === 'ERROR') return { tone: 'err', labelKey: 'whatsapp.connection.status.error' };
  if (status === 'PENDING') return { tone: 'warn', labelKey: 'whatsapp.connection.status.pending' };
  return mode === 'SIMULATED'
    ? { tone: 'warn', labelKey: 'whatsapp.connection.status.simulated' }
    : { tone: 'ok', labelKey: 'whatsapp.connection.status.connected' };
}
