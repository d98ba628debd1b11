import iconv from 'iconv-lite';
import { mapForPrinter } from './printer-text';

const tables = new Map<string, Uint8Array>();

// The byte of each letter that prints just as it is, and 0 for all others. Nearly every printed text is made
// of such letters alone, and is encoded without looking for anything to replace.
export function plainLetters(encoding: string): Uint8Array {
  const known = tables.get(encoding);
  if (known) return known;
  const table = new Uint8Array(0x10000);
  for (let byte = 32; byte < 256; byte++) {
    const letter = iconv.decode(Buffer.of(byte), encoding);
    const isPlain = /^[^\p{Cc}\ufffd]$/u.test(letter) && mapForPrinter(letter) === letter;
    if (isPlain) table[letter.charCodeAt(0)] = byte;
  }
  tables.set(encoding, table);
  return table;
}
