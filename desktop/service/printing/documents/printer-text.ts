// What receipt printers have no letter for, and what stands in its place.
const PRINTER_REPLACEMENTS: readonly (readonly [RegExp, string])[] = [
  [/\u20ba/g, 'TL'],
  [/[\u2013\u2014\u2212]/g, '-'],
  [/[\u2018\u2019\u201a\u2032]/g, "'"],
  [/[\u201c\u201d\u201e\u2033]/g, '"'],
  [/\u2026/g, '...'],
  [/[\u2022\u2219]/g, '·'],
  [/[\u00a0\u202f]/g, ' '],
  [/([0-9#*])\ufe0f?\u20e3/g, '$1'],
];

// A name can come as "s" with a cedilla of its own, and from abroad as Dvořák: the printer has Turkish letters and those of
// Western Europe.
const MARKS = /[\u0300-\u036f]/g;
const LACKING = /[\u0300-\u036fÝýĀ-ɏḀ-ỿ](?<![ĞğİıŞş])/g;
const dropMarks = (letter: string) => letter.normalize('NFD').replace(MARKS, '');

// Every letter that is replaced or dropped lies here, so texts without one are left alone.
const MAY_NEED_REPLACING = /[\u0300-\u036f\u00a0ÝýĀ-ɏḀ-\uffff](?<![ĞğİıŞş])/;

// © and ® count as pictographs in Unicode, but printers have them.
const EMOJI_UNIT = [
  '(?![©®])\\p{Extended_Pictographic}',
  '\\p{Emoji_Modifier}',
  '\\p{Regional_Indicator}',
  '[\\u{e0020}-\\u{e007f}]',
  '\\ufe0e|\\ufe0f|\\u200d|\\u20e3',
].join('|');
const EMOJI_RUN = new RegExp(`(?<! )( *)(?:${EMOJI_UNIT})(?: *(?:${EMOJI_UNIT}))* *`, 'gu');

// One blank stays between words; the indent of a line stays too.
export const dropEmoji = (text: string) =>
  text.replace(EMOJI_RUN, (run: string, indent: string, at: number) => {
    if (at + run.length === text.length) return '';
    return at > 0 ? ' ' : indent;
  });

export function mapForPrinter(text: string): string {
  if (!MAY_NEED_REPLACING.test(text)) return text;
  return dropEmoji(
    PRINTER_REPLACEMENTS.reduce(
      (mapped, [letters, stand]) => mapped.replace(letters, stand),
      text.normalize('NFC').replace(LACKING, dropMarks),
    ),
  );
}

export const wordsOf = (text: string) => text.split(/\s+/).filter(Boolean);

// Breaks between words; only a word that is longer than a whole line is cut.
export function wrapToWidth(text: string, width: number): string[] {
  const limit = Math.max(1, Math.trunc(width));
  const lines: string[] = [];
  let line = '';
  for (let word of wordsOf(text)) {
    if (line && line.length + 1 + word.length > limit) {
      lines.push(line);
      line = '';
    }
    for (; word.length > limit; word = word.slice(limit)) lines.push(word.slice(0, limit));
    line = line ? `${line} ${word}` : word;
  }
  if (line) lines.push(line);
  return lines;
}
