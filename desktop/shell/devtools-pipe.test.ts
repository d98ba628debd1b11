/*
 * Sends a message over a limit lowered to 100 bytes, then a short one, through streams in memory.
 */
import { PassThrough } from 'node:stream';
import { expect, test } from 'vitest';
import { openDevtoolsPipe } from './devtools-pipe';

test('what is too long for the browser fails by itself and never reaches the pipe, which would close', async () => {
  const [toBrowser, fromBrowser] = [new PassThrough(), new PassThrough()];
  const page = openDevtoolsPipe(toBrowser, fromBrowser, 100).session();
  // This alone fills the 100 bytes, so the JSON around it exceeds them.
  const expression = 's'.repeat(100);
  await expect(page.send('Runtime.evaluate', { expression })).rejects.toThrow('too long');

  const answer = page.send('Browser.getVersion');
  // JSON.parse would refuse the closing zero byte.
  const { id, method } = JSON.parse(toBrowser.read().toString().slice(0, -1));
  fromBrowser.write(`${JSON.stringify({ id, result: { product: 'till' } })}\0`);
  expect([method, await answer]).toEqual(['Browser.getVersion', { product: 'till' }]);
});
