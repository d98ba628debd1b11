import type { AiForm } from '@core/whatsapp/ai-form';
import type { WhatsAppCannedReply } from '@shared/records/whatsapp/assistant';
import { useState } from 'react';

// As typed, over the list from which it began.
type CannedEdit = { known: WhatsAppCannedReply[]; rows: WhatsAppCannedReply[] };

// What is typed about the bot outlives a change of tab.
export function useBotEdits() {
  const [canned, setCanned] = useState<CannedEdit | null>(null);
  const [ai, setAi] = useState<Partial<AiForm>>({});
  return { canned, setCanned, ai, setAi };
}

export type BotEdits = ReturnType<typeof useBotEdits>;
