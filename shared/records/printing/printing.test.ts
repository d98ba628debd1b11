/*
 * Checks the rules of the print and upload schemas at their edges, by parsing sample values and
 * comparing the issues that come back.
 */
import { expect, test } from 'vitest';
import { MEDIA_MAX_BASE64_CHARS, MEDIA_MAX_BYTES, mediaUploadInputSchema } from './media';
import { createPrintRequestInputSchema, printRequestedPushSchema } from './print-requests';

const orderId = '0197a3c2-5b1e-7f00-9d3a-2c4b6a8e0f12';

test('a phone asks for each document once, a station prints whatever it is told', () => {
  const docs = ['receipt', 'receipt'];
  const push = { requestId: 'r-1', orderId, docs, requestedByName: 'Zeynep' };

  expect(createPrintRequestInputSchema.safeParse({ orderId, docs: ['kitchen'] }).success).toBe(true);
  // Two entries are still within the allowed length, so the repeat is the one thing refused.
  expect(createPrintRequestInputSchema.safeParse({ orderId, docs }).error?.issues).toMatchObject([
    { path: ['docs'], message: 'Each doc at most once' },
  ]);
  expect(printRequestedPushSchema.parse(push)).toEqual(push);
  expect(printRequestedPushSchema.safeParse({ ...push, docs: [] }).success).toBe(false);
});

// The largest picture encodes to 2,796,204 characters, four below the limit. The last case is
// exactly as long as allowed, so its closing sign is what fails; it shows that the pattern is
// checked to the very end of a long text.
test.each([
  {
    name: 'the largest picture',
    dataBase64: Buffer.alloc(MEDIA_MAX_BYTES).toString('base64'),
    messages: undefined,
  },
  {
    name: 'one character too many',
    dataBase64: 'A'.repeat(MEDIA_MAX_BASE64_CHARS + 1),
    messages: ['media.too_large'],
  },
  { name: 'a broken line', dataBase64: 'AAAA\nAAAA', messages: ['media.invalid_base64'] },
  { name: 'a line feed at the end', dataBase64: 'AAAA\n', messages: ['media.invalid_base64'] },
  { name: 'three signs of filling', dataBase64: 'A===', messages: ['media.invalid_base64'] },
  { name: 'a data address', dataBase64: 'data:image/png;base64,AAAA', messages: ['media.invalid_base64'] },
  {
    name: 'a fault at the end of a large picture',
    dataBase64: `${'A'.repeat(MEDIA_MAX_BASE64_CHARS - 1)}!`,
    messages: ['media.invalid_base64'],
  },
])('an upload of $name', ({ dataBase64, messages }) => {
  const { error } = mediaUploadInputSchema.safeParse({ kind: 'logo', dataBase64 });
  // An accepted upload has no error, hence undefined and not an empty list. Comparing the whole
  // list also shows that no second rule complained.
  expect(error?.issues.map(({ message }) => message)).toEqual(messages);
});
