import { foldTr } from '@shared/domain/text/fold-tr';
import { lowerTr } from '@shared/domain/text/lower-tr';

// A typed 8 means 08.
const words = (text: string) =>
  ` ${text
    .replace(/[^\p{L}\p{N}]+/gu, ' ')
    .trim()
    .replace(/(?<!\S)0+(?=\d)/g, '')}`;

// The first entry that has a word beginning with what was typed: "kün" finds "Tatlılar · Künefe", 20 finds "%20". Letters count
// as in the search of dishes; only where they find nothing, "vip" finds "VIP", too.
export function findTyped<Entry>(
  entries: readonly Entry[],
  textOf: (entry: Entry) => string,
  typed: string,
): Entry | undefined {
  if (!foldTr(typed)) return;
  const begins = (fold: (text: string) => string) => (entry: Entry) =>
    words(fold(textOf(entry))).includes(words(fold(typed)));
  return entries.find(begins(lowerTr)) ?? entries.find(begins(foldTr));
}
