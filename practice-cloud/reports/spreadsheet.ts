/*
 * Turns a table of text and numbers into something a spreadsheet program opens, either CSV text or
 * an XLSX workbook. The CSV path quotes the cells and joins them; the XLSX path writes five small
 * XML parts and packs them into a ZIP archive in memory. Callers pass amounts as numbers, since
 * both paths treat numbers and text differently.
 */
import { crc32 } from 'node:zlib';

export type Table = readonly (readonly (string | number)[])[];

// Semicolons and a byte order mark: a Turkish Excel opens it with columns and letters right.
export const toCsv = (table: Table) =>
  `\uFEFF${table.map((row) => row.map(csvCell).join(';')).join('\r\n')}\r\n`;

/**
 * The number 1234.5 becomes 1234,5. Text holding a semicolon, a quote or a line break is wrapped
 * in quotes with its own quotes doubled, so a;"b" becomes "a;""b""".
 */
function csvCell(value: string | number): string {
  if (typeof value === 'number') return String(value).replace('.', ',');
  return /[";\r\n]/.test(value) ? `"${value.replaceAll('"', '""')}"` : value;
}

const XML = '<?xml version="1.0" encoding="UTF-8" standalone="yes"?>';
const PACKAGE = 'http://schemas.openxmlformats.org/package/2006';
const DOCUMENT = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships';
const SHEET = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main';
const SHEET_TYPE = 'application/vnd.openxmlformats-officedocument.spreadsheetml';

/**
 * The target is read from the folder that holds the _rels folder, which is why the sheet's target
 * lacks the leading xl/. The workbook refers to its sheet by this same rId1.
 */
const relation = (type: string, target: string) =>
  `${XML}<Relationships xmlns="${PACKAGE}/relationships">` +
  `<Relationship Id="rId1" Type="${DOCUMENT}/${type}" Target="${target}"/></Relationships>`;

/**
 * The ampersand has to go first, or the & of a fresh &lt; would be escaped again.
 */
const escaped = (text: string) =>
  text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');

const sheetCell = (value: string | number) =>
  typeof value === 'number'
    ? `<c><v>${value}</v></c>`
    : `<c t="inlineStr"><is><t xml:space="preserve">${escaped(value)}</t></is></c>`;

// The smallest workbook that Excel opens: one sheet.
export const toXlsx = (table: Table) =>
  zip({
    '[Content_Types].xml':
      `${XML}<Types xmlns="${PACKAGE}/content-types">` +
      `<Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/>` +
      `<Override PartName="/xl/workbook.xml" ContentType="${SHEET_TYPE}.sheet.main+xml"/>` +
      `<Override PartName="/xl/worksheets/sheet1.xml" ContentType="${SHEET_TYPE}.worksheet+xml"/></Types>`,
    '_rels/.rels': relation('officeDocument', 'xl/workbook.xml'),
    'xl/workbook.xml':
      `${XML}<workbook xmlns="${SHEET}" xmlns:r="${DOCUMENT}">` +
      `<sheets><sheet name="Rapor" sheetId="1" r:id="rId1"/></sheets></workbook>`,
    'xl/_rels/workbook.xml.rels': relation('worksheet', 'worksheets/sheet1.xml'),
    'xl/worksheets/sheet1.xml':
      `${XML}<worksheet xmlns="${SHEET}"><sheetData>` +
      `${table.map((row) => `<row>${row.map(sheetCell).join('')}</row>`).join('')}</sheetData></worksheet>`,
  });

const littleEndian = (...fields: [value: number, bytes: 2 | 4][]) =>
  Buffer.concat(
    fields.map(([value, bytes]) => {
      // A value too large for its width makes writeUIntLE throw instead of being cut off.
      const field = Buffer.alloc(bytes);
      field.writeUIntLE(value, 0, bytes);
      return field;
    }),
  );

// Stored, not compressed.
function zip(files: Record<string, string>): Buffer {
  const bodies: Buffer[] = [];
  const directory: Buffer[] = [];
  let offset = 0;
  for (const [path, text] of Object.entries(files)) {
    const name = Buffer.from(path);
    // Sum and sizes are taken from the encoded bytes, because a letter such as ş takes two bytes
    // in UTF-8.
    const content = Buffer.from(text);
    // Version 2.0, names in UTF-8, no compression, 1 January 1980; then sum, sizes and the name's length.
    const about = littleEndian(
      [20, 2],
      [0x800, 2],
      [0, 2],
      [0, 2],
      [0x21, 2],
      [crc32(content), 4],
      [content.length, 4],
      [content.length, 4],
      [name.length, 2],
      [0, 2],
    );
    const body = Buffer.concat([Buffer.from('PK\x03\x04'), about, name, content]);
    // The last field says where this file's own header starts, so it must be read before offset
    // moves on.
    const place = littleEndian([0, 2], [0, 2], [0, 2], [0, 4], [offset, 4]);
    directory.push(Buffer.concat([Buffer.from('PK\x01\x02'), littleEndian([20, 2]), about, place, name]));
    bodies.push(body);
    offset += body.length;
  }
  const list = Buffer.concat(directory);
  const count = directory.length;
  // After the loop offset equals the length of all bodies together, which is where the directory
  // begins.
  const end = littleEndian([0, 2], [0, 2], [count, 2], [count, 2], [list.length, 4], [offset, 4], [0, 2]);
  return Buffer.concat([...bodies, list, Buffer.from('PK\x05\x06'), end]);
}
