import { mapForPrinter, wordsOf, wrapToWidth } from './printer-text';

const lower = (text: string) => text.toLocaleLowerCase('tr');

// Where neighbourhood, street and number end in an address.
const ADDRESS_BREAK_AFTER: ReadonlySet<string> = new Set([
  ...['mah', 'mh', 'cad', 'cd', 'sok', 'sk', 'blv'].flatMap((word) => [word, `${word}.`]),
  ...['mahallesi', 'caddesi', 'sokak', 'sokağı', 'bulvarı'],
]);

const endsPhrase = (word: string) => word.endsWith(',') || ADDRESS_BREAK_AFTER.has(lower(word));

// Keeps neighbourhood, street and number together where that costs no extra line, as couriers read them.
export function wrapAddress(address: string, width: number): string[] {
  let rest = wordsOf(mapForPrinter(address));
  const fewestLines = wrapToWidth(rest.join(' '), width).length;
  const lines: string[] = [];
  while (rest.length > 0) {
    const fitting = countFitting(rest, width);
    if (fitting === 0 || fitting === rest.length) return [...lines, ...wrapToWidth(rest.join(' '), width)];
    const phrase = rest.slice(0, fitting).findLastIndex(endsPhrase) + 1;
    const linesWithPhrase = lines.length + 1 + wrapToWidth(rest.slice(phrase).join(' '), width).length;
    const taken = phrase > 0 && linesWithPhrase <= fewestLines ? phrase : fitting;
    lines.push(rest.slice(0, taken).join(' '));
    rest = rest.slice(taken);
  }
  return lines;
}

function countFitting(words: string[], width: number): number {
  let length = -1;
  const tooMany = words.findIndex((word) => {
    length += 1 + word.length;
    return length > width;
  });
  return tooMany < 0 ? words.length : tooMany;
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
  ` ${wordsOf(lower(mapForPrinter(text)).replace(/[.,/·]/g, ' ')).join(' ')} `;
