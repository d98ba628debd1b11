import type { AiForm } from '@core/whatsapp/ai-form';
import { readStored, writeStored } from '@screens/base/device-storage';
import { useSessionUser } from '@screens/base/session';
import type { AiProvider, WhatsAppCannedReply } from '@shared/records/whatsapp/assistant';
import { useState } from 'react';

// As typed, over the list from which it began.
type CannedEdit = { known: WhatsAppCannedReply[]; rows: WhatsAppCannedReply[] };

const KEY_PROVIDER = 'dazazedere.whatsappAi.keyProvider.';

// What is typed about the bot outlives a change of tab.
export function useBotEdits() {
  const [canned, setCanned] = useState<CannedEdit | null>(null);
  const [ai, setAi] = useState<Partial<AiForm>>({});
  // Whose key the cloud holds for this restaurant: it keeps the old one when only the provider is changed, and doesn't tell.
  const place = KEY_PROVIDER + useSessionUser()?.restaurantId;
  const [noted, setNoted] = useState<AiProvider | null>(null);
  const keyProvider = noted ?? readStored(place);
  function noteKey(provider: AiProvider) {
    setNoted(provider);
    writeStored(place, provider);
  }
  return { canned, setCanned, ai, setAi, keyProvider, noteKey };
}

export type BotEdits = ReturnType<typeof useBotEdits>;
