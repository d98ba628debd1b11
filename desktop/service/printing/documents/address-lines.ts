import { lowerTr } from '@shared/domain/text/lower-tr';
import { mapForPrinter, wordsOf, wrapToWidth } from './printer-text';

// Where neighbourhood, street and number end in an address.
const ADDRESS_BREAK_AFTER: ReadonlySet<string> = new Set([
  ...['mah', 'mh', 'cad', 'cd', 'sok', 'sk', 'blv'].flatMap((word) => [word, `${word}.`]),
  ...['mahallesi', 'caddesi', 'sokak', 'sokağı', 'bulvarı'],
]);

const endsPhrase = (word: string) => word.endsWith(',') || ADDRESS_BREAK_AFTER.has(lowerTr(word));

// Keeps neighbourhood, street and number together where that costs no extra line, as couriers read them.
export function wrapAddress(address: string, width: number): string[] {
  const words = wordsOf(mapForPrinter(address));
  const linesFrom = countLinesFrom(words, width);
  const lines: string[] = [];
  let at = 0;
  while (at < words.length) {
    const end = endOfLine(words, at, width);
    if (end === words.length || words[at]!.length > width) {
      return [...lines, ...wrapToWidth(words.slice(at).join(' '), width)];
    }
    const fitting = words.slice(at, end);
    const phrase = at + fitting.findLastIndex(endsPhrase) + 1;
    const isFree = lines.length + 1 + linesFrom[phrase]! <= linesFrom[0]!;
    const next = phrase > at && isFree ? phrase : end;
    lines.push(words.slice(at, next).join(' '));
    at = next;
  }
  return lines;
}

// How many lines each word and all after it fill. Counted from the end, since a pasted text can be thousands of words long.
function countLinesFrom(words: readonly string[], width: number): number[] {
  const lines = [...words.map(() => 0), 0];
  for (let at = words.length - 1; at >= 0; at -= 1) {
    const ownLines = Math.ceil(words[at]!.length / width);
    lines[at] = ownLines + lines[endOfLine(words, at, width)]!;
  }
  return lines;
}

// The first word that no longer fits beside this one. One that is longer than the paper is cut, and the next goes on
// after its rest.
function endOfLine(words: readonly string[], at: number, width: number): number {
  let length = ((words[at]!.length - 1) % width) + 1;
  let end = at + 1;
  for (; end < words.length; end += 1) {
    length += 1 + words[end]!.length;
    if (length > width) break;
  }
  return end;
}

// What the district adds to the address: a part that the address names already isn't repeated.
export function districtLine(district: string, address: string): string {
  const parts = district.split(/[·,/]/).flatMap((part) => part.trim() || []);
  const addressWords = comparable(address);
  const added = parts.filter((part) => !addressWords.includes(comparable(part)));
  return added.length === parts.length ? district : added.join(' · ');
}

// Blanks around it, so that only whole words are found.
const comparable = (text: string) =>
  ` ${wordsOf(lowerTr(mapForPrinter(text)).replace(/[.,/·]/g, ' ')).join(' ')} `;
