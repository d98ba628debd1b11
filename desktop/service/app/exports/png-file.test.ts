/*
 * Checks the three steps of saving a picture: what passes as a PNG data URL, which file name comes
 * of a suggestion, and when the dialog opens. The fake shell plays the dialog and keeps the
 * proposals and the written files.
 */
import { FakeShell } from '@shell/shell.fake';
import { expect, test } from 'vitest';
import { decodePngDataUrl, sanitizePngName, savePngFile } from './png-file';

/**
 * The eight bytes of the PNG signature and three more, as the signature alone is refused.
 */
const png = Buffer.from([137, 80, 78, 71, 13, 10, 26, 10, 0, 1, 2]);
const asDataUrl = (bytes: Uint8Array, type = 'image/png') =>
  `data:${type};base64,${Buffer.from(bytes).toString('base64')}`;

// The case with foreign letters adds four characters, so the length still divides by four and only
// the check of the alphabet can refuse it.
test.each([
  { name: 'a picture', dataUrl: asDataUrl(png), isSaved: true },
  { name: 'a JPEG', dataUrl: asDataUrl(png, 'image/jpeg'), isSaved: false },
  {
    name: 'a text that calls itself a picture',
    dataUrl: asDataUrl(Buffer.from('<html></html>')),
    isSaved: false,
  },
  { name: 'a signature without a picture', dataUrl: asDataUrl(png.subarray(0, 8)), isSaved: false },
  { name: 'letters outside Base64', dataUrl: `${asDataUrl(png)}é===`, isSaved: false },
  { name: 'nothing', dataUrl: 'data:image/png;base64,', isSaved: false },
  { name: 'no text', dataUrl: { length: 8 }, isSaved: false },
])('$name', ({ dataUrl, isSaved }) => {
  expect(decodePngDataUrl(dataUrl)).toEqual(isSaved ? png : null);
});

test('a picture may have the size of the limit and no byte more', () => {
  expect(decodePngDataUrl(asDataUrl(png), png.length)).toEqual(png);
  // Eleven bytes make 16 characters with one padding sign: 16 / 4 * 3 - 1 = 11, which fits a limit
  // of 11 and not one of 10.
  expect(decodePngDataUrl(asDataUrl(png), png.length - 1)).toBeNull();
});

// The last name has 81 characters. The cut at 80 leaves a hyphen at the end, which goes too, so 79
// letters remain.
test.each([
  ['Masa 5 QR.png', 'masa-5-qr.png'],
  ['Şöhret Çiğ', 'sohret-cig.png'],
  ['../../?!', 'whatsapp.png'],
  [undefined, 'whatsapp.png'],
  [`${'a'.repeat(79)} b`, `${'a'.repeat(79)}.png`],
])('a picture named %j is saved as %s', (suggested, fileName) => {
  expect(sanitizePngName(suggested)).toBe(fileName);
});

test('a picture is saved where staff choose; what is none opens no dialog', async () => {
  const dialog = Object.assign(new FakeShell(), { chosenName: 'masa-5.png' });
  expect(await savePngFile(dialog, { dataUrl: asDataUrl(png), suggestedName: 'Masa 5' })).toEqual({
    saved: true,
    file: 'masa-5.png',
  });
  expect(dialog.files.get('masa-5.png')).toEqual(png);

  const refused = { saved: false, error: 'whatsapp.admin.advert.saveFailed' };
  expect(await savePngFile(dialog, { dataUrl: 'data:text/html,hello' })).toEqual(refused);
  expect(await savePngFile(dialog, null)).toEqual(refused);
  // The one proposal is that of the first save; both refusals came before the dialog.
  expect(dialog.proposals).toHaveLength(1);
});
