import type { WinbackOptOutRef } from '@shared/records/winback/opt-out';
import { renderWinbackMessage } from '@shared/records/winback/winback-message';
import type { ChatCustomer } from './manual-queue';

// In the order of their buttons.
export const MESSAGE_TOKENS = [
  { token: '{ad}', label: 'tokenName' },
  { token: '{link}', label: 'tokenLink' },
  { token: '{iptal}', label: 'tokenOptOut' },
  { token: '{kod}', label: 'tokenCode' },
] as const;

// Shown where no customer is listed.
export const SAMPLE_OPT_OUT_CODE = 'K7M4RT';

const within = (place: number, min: number, max: number) => Math.min(Math.max(place, min), max);

// Puts it in place of what is selected. Answers the text, and where the cursor goes on.
export function insertToken(text: string, start: number, end: number, token: string) {
  const from = within(start, 0, text.length);
  const to = within(end, from, text.length);
  return { text: text.slice(0, from) + token + text.slice(to), cursor: from + token.length };
}

type Samples = { name: string; link: string; optOut: WinbackOptOutRef };

export const messagePreview = (template: string, customers: readonly ChatCustomer[], samples: Samples) =>
  renderWinbackMessage(template, { ...samples, ...nameAndOptOut(customers[0]) });

const nameAndOptOut = (customer: ChatCustomer | undefined) =>
  customer && { name: customer.name, optOut: customer.optOut };
