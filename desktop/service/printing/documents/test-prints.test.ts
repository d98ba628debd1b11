/*
 * Checks the two prints that help set up a printer: the sample receipt as drawn on paper, and the
 * code-page list by its printer commands.
 */
import { expect, test } from 'vitest';
import { previewEscPos } from './escpos-preview';
import { drawPaper } from './fixtures/draw-paper';
import { renderCodepageTest, renderTestReceipt } from './test-prints';

/**
 * 16:42 UTC is printed as 19:42, the time in Turkey.
 */
const printedAt = new Date('2026-09-21T16:42:00.000Z');

test('the test receipt', () => {
  // The title's 16 letters at double width fill the 32 columns exactly.
  expect(drawPaper(renderTestReceipt({ cols: 32, codepage: 13, printedAt }), 32)).toMatchInlineSnapshot(`
    "┌────────────────────────────────┐
    │       [picture 288 × 95]       │
    │   Tarlemo Pos ile hazırlandı   │
    │                                │
    │T A R L E M O   P O S   T E S T │ bold tall wide
    │        21.09.2026 19:42        │
    │--------------------------------│
    │ĞğŞşİıÖöÜüÇç TL 0,50            │
    │--------------------------------│
    │1x Adana Dürüm          TL185,00│
    │2x Ayran (Büyük)         TL70,00│
    │1x Künefe               TL120,50│
    │--------------------------------│
    │TOPLAM                  TL375,50│ bold
    └────────────────────────────────┘
    "
  `);
});

test('the code-page test shows the same letters under every number', () => {
  const { lines, commands } = previewEscPos(renderCodepageTest({ cols: 32, printedAt }));
  const samples = lines.filter((line) => line.endsWith('ĞÜŞİÖÇ ğüşıöç'));
  // The first selection belongs to the heading and the last to the closing part, so slice(1, -1)
  // leaves a pair for each sample: 0, then its own number.
  const slots = commands.filter((command) => command.startsWith('ESC t'));

  expect(samples).toHaveLength(64);
  expect(samples[61]).toBe('61: ĞÜŞİÖÇ ğüşıöç');
  // A printer ignores a number that it doesn't have, and then reads the line under 0.
  expect(slots.slice(1, -1)).toEqual(
    samples.flatMap((_, slot) => [0, slot].map((number) => `ESC t ${number} — kod sayfası ${number}`)),
  );
  // The print ends on the code page it began with.
  expect(slots.at(-1)).toBe(slots[0]);
});
