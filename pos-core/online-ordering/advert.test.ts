/*
 * Checks how poster texts shrink, wrap and get cut, where both posters put their parts, and how
 * the advert's number and link go from settings to draft and back. The made-up `measure` stands in
 * for real fonts, so each expected size and position can be worked out by hand.
 */
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { expect, test } from 'vitest';
import { advertSpec, qrPayload } from './advert-draft';
import { fitText, type Measure } from './fit-text';
import { posterLayout } from './poster-layout';

// Every letter half as wide as it is high.
const measure: Measure = (text, { size }) => (text.length * size) / 2;

// At size 100 a letter is 50 wide: 4 letters take 200, but 10 take 500, which is over 430. At 85
// those 10 take 425 and fit. The 18 letters of the last text would need 765, so they wrap.
test.each([
  ['kısa', { lines: ['kısa'], font: { weight: 700, size: 100 } }],
  ['biraz uzun', { lines: ['biraz uzun'], font: { weight: 700, size: 85 } }],
  ['daha uzun bir yazı', { lines: ['daha uzun', 'bir yazı'], font: { weight: 700, size: 85 } }],
])('a text fits its poster: %s', (text, expected) => {
  expect(fitText(text, { weight: 700, size: 100 }, 430, measure)).toEqual(expected);
});

test('what is too long for two lines ends in an ellipsis, and a long word breaks', () => {
  // The size falls to 41, where a line holds four words; the 30 words would still need eight
  // lines.
  const { lines, font } = fitText('uzun '.repeat(30), { weight: 700, size: 100 }, 430, measure);
  expect(lines).toHaveLength(2);
  expect(lines[1]).toMatch(/…$/);
  expect(lines.every((line) => measure(line, font) <= 430)).toBe(true);
  // At 85 ten letters take 425 and eleven 467.5, so the word breaks after the tenth.
  expect(fitText('a'.repeat(14), { weight: 700, size: 100 }, 430, measure).lines).toEqual([
    'aaaaaaaaaa',
    'aaaa',
  ]);
});

const content = { restaurantName: 'A', headline: 'B', subline: 'C', steps: 'D', pill: 'E', phone: '1' };

test('both posters are laid out around their code', () => {
  const brochure = posterLayout('brochure', content, measure);
  expect(brochure.texts.map(({ y }) => y)).toEqual([320, 504, 1863, 1973, 2071]);
  expect(brochure).toMatchObject({ qr: { x: 324, y: 695, width: 1100 }, plate: { x: 312, y: 683 } });
  const banner = posterLayout('banner', content, measure);
  // The pill's text is placed before the phone, hence 938 ahead of 928.
  expect(banner.texts.map(({ y }) => y)).toEqual([86, 179, 938, 928]);
  expect(banner).toMatchObject({ qr: { x: 280, y: 337, width: 520 }, accent: { y: 921 } });
  expect(posterLayout('brochure', { ...content, phone: null }, measure).texts).toHaveLength(4);
});

test('numbers and short links are stored as they can be opened', () => {
  const { fromSettings, toPatch } = advertSpec((number) => number);
  const settings = restaurantSettingsDtoSchema.parse({ whatsappNumber: '+905550000000' });
  const draft = fromSettings(settings);
  expect(qrPayload(settings)).toBe('https://wa.me/905550000000?text=Men%C3%BC');
  // One digit short: it becomes +90555000000, 12 characters instead of 13.
  expect(toPatch({ ...draft, numberText: '0555 000 00 0' })).toMatchObject({ ok: false });
  expect(toPatch({ ...draft, deeplinkText: 'https://wa.me/message/AB12C' })).toMatchObject({ ok: false });
  const deeplinkText = ' https://wa.me/message/AB12CD ';
  expect(toPatch({ numberText: '', deeplinkText })).toEqual({
    ok: true,
    patch: { whatsappNumber: null, whatsappDeeplink: deeplinkText.trim() },
  });
});
