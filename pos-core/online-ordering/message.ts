import type { TextKey, Translate } from '@core/translate';

// A text that is put into words only when it is shown.
export type Message = { key: TextKey; values?: Record<string, unknown> };

export const joinMessages = (t: Translate, messages: readonly Message[]) =>
  messages.map(({ key, values }) => t(key, values)).join(' · ');
