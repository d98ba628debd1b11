import type { WinbackOptOutRef } from './opt-out';

// The text that staff send from their own WhatsApp.
// {ad} is the customer's name, {link} the personal order link, {iptal} and {kod} stop the messages.

export const WINBACK_OPT_OUT_LINE = 'Mesaj almak istemiyorsanız: {iptal} (Kod: {kod})';

export const DEFAULT_WINBACK_TEMPLATE = `Merhaba {ad}, sizi özledik! Menümüzden dilediğinizi buradan sipariş verebilirsiniz: {link}\n\n${WINBACK_OPT_OUT_LINE}`;

export const templateHasLink = (template: string): boolean => /\{link\}/i.test(template);
export const templateHasOptOut = (template: string): boolean => /\{iptal\}/i.test(template);

export const withOptOutLine = (template: string): string =>
  templateHasOptOut(template) ? template : `${template.trimEnd()}\n\n${WINBACK_OPT_OUT_LINE}`;

// "Merhaba {ad}, …" becomes "Merhaba, …"; at the start of a line the comma goes too.
const withoutName = (template: string) =>
  template.replace(/^[ \t]*\{ad\}[ \t]*(?:[,;:][ \t]*)?/gim, '').replace(/[ \t]*\{ad\}/gi, '');

type WinbackMessageInput = { name: string | null; link: string; optOut: WinbackOptOutRef };

export function renderWinbackMessage(template: string, { name, link, optOut }: WinbackMessageInput): string {
  const cleanName = (name ?? '').replace(/\s+/g, ' ').trim();
  const complete = withOptOutLine(template);
  const values = { '{ad}': cleanName, '{link}': link, '{iptal}': optOut.url, '{kod}': optOut.code };
  return (cleanName ? complete : withoutName(complete))
    .replace(
      /\{(?:ad|link|iptal|kod)\}/gi,
      (placeholder) => values[placeholder.toLowerCase() as keyof typeof values],
    )
    .trim();
}
