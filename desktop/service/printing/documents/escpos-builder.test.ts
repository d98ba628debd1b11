import iconv from 'iconv-lite';
import { describe, expect, test } from 'vitest';
import { EscPosBuilder } from './escpos-builder';

type Print = (paper: EscPosBuilder) => EscPosBuilder;

const printed = (print: Print, cols = 32) =>
  iconv.decode(print(new EscPosBuilder({ cols })).build(), 'cp857');

test.each<[string, Print, number[]]>([
  ['start', (paper) => paper.initialize().selectCodepage(), [27, 64, 28, 46, 27, 116, 61]],
  ['code page out of range', (paper) => paper.selectCodepage(300), [27, 116, 255]],
  ['emphasis', (paper) => paper.bold(true).bold(false), [27, 69, 1, 27, 69, 0]],
  [
    'alignment',
    (paper) => paper.align('center').align('right').align('left'),
    [27, 97, 1, 27, 97, 2, 27, 97, 0],
  ],
  ['size', (paper) => paper.size(2, 2).size(1, 2).size(), [29, 33, 17, 29, 33, 1, 29, 33, 0]],
  ['size out of range', (paper) => paper.size(0, 9), [29, 33, 7]],
  ['end', (paper) => paper.feed(4).feed(-1).cutPartial(), [27, 100, 4, 27, 100, 0, 29, 86, 66, 0]],
  ['picture', (paper) => paper.raster(9, 1, Uint8Array.of(255, 128)), [29, 118, 48, 0, 2, 0, 1, 0, 255, 128]],
  [
    'QR code',
    (paper) => paper.qr('abc'),
    [
      ...[29, 40, 107, 4, 0, 49, 65, 50, 0],
      ...[29, 40, 107, 3, 0, 49, 67, 6],
      ...[29, 40, 107, 3, 0, 49, 69, 49],
      ...[29, 40, 107, 6, 0, 49, 80, 48, 97, 98, 99],
      ...[29, 40, 107, 3, 0, 49, 81, 48],
    ],
  ],
  ['Turkish letters', (paper) => paper.line('ĞğŞşİı'), [166, 167, 158, 159, 152, 141, 10]],
])('bytes: %s', (_name, print, bytes) => {
  expect([...print(new EscPosBuilder()).build()]).toEqual(bytes);
});

test('a text can neither break its line nor send a command', () => {
  expect(printed((paper) => paper.line('Ali\n\x1b@\u009bVeli 漢'))).toBe('Ali  @ Veli ?\n');
});

test('a picture of the wrong size is refused whole', () => {
  const paper = new EscPosBuilder();
  expect(() => paper.raster(288, 95, new Uint8Array(3419))).toThrow(
    'raster: 3420 bayt bekleniyor, 3419 verildi',
  );
  expect(paper.build()).toHaveLength(0);
});

describe('two columns', () => {
  test.each([
    { name: 'apart', left: '1x Künefe', right: '₺120,50', line: '1x Künefe   TL120,50' },
    { name: 'touching', left: 'Künefe tabağı', right: '1120,50', line: 'Künefe tabağı1120,50' },
    {
      name: 'a long left side',
      left: 'Karışık ızgara tabağı',
      right: '485,00',
      line: 'Karışık ızgar 485,00',
    },
    { name: 'a right side as wide as the paper', left: 'Not', right: '1'.repeat(25), line: '1'.repeat(20) },
  ])('$name', ({ left, right, line }) => {
    expect(printed((paper) => paper.padLine(left, right), 20)).toBe(`${line}\n`);
  });
});

test('lines that are wrapped keep their indent', () => {
  expect(printed((paper) => paper.wrapped('    + Közlenmiş biber').wrapped('  '), 18)).toBe(
    '    + Közlenmiş\n    biber\n',
  );
});

test('a document longer than its first buffer is whole', () => {
  const paper = new EscPosBuilder({ cols: 48 });
  for (let i = 0; i < 500; i++) paper.line(`Satır ${i}`);
  const lines = iconv.decode(paper.build(), 'cp857').split('\n');
  expect(lines.slice(0, 500)).toEqual(Array.from({ length: 500 }, (_, i) => `Satır ${i}`));
});
