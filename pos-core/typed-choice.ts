import { foldTr } from '@shared/domain/text/fold-tr';
import { lowerTr } from '@shared/domain/text/lower-tr';

// A typed 8 means 08.
const words = (text: string) =>
  ` ${text
    .replace(/[^\p{L}\p{N}]+/gu, ' ')
    .trim()
    .replace(/(?<!\S)0+(?=\d)/g, '')}`;

// The first entry that begins with what was typed, or else has a word that does: "ali" finds "Ali Demir" before "Mehmet Ali
// Kaya", "kün" finds "Tatlılar · Künefe", 20 finds "%20". Letters count as in the search of dishes; only where they find
// nothing, "vip" finds "VIP", too.
export function findTyped<Entry>(
  entries: readonly Entry[],
  textOf: (entry: Entry) => string,
  typed: string,
): Entry | undefined {
  if (!foldTr(typed)) return;
  function find(fold: (text: string) => string) {
    const sought = words(fold(typed));
    const textIn = (entry: Entry) => words(fold(textOf(entry)));
    return (
      entries.find((entry) => textIn(entry).startsWith(sought)) ??
      entries.find((entry) => textIn(entry).includes(sought))
    );
  }
  return find(lowerTr) ?? find(foldTr);
}
