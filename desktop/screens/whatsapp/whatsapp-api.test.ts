/*
 * Checks what callers of the WhatsApp calls get back for a refusal, a malformed record and a
 * search, with a fake bridge answering from a table of routes.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { useFailureText } from '@screens/base/whatsapp/failure-text';
import { renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import { conversationsPath, whatsAppApi } from './whatsapp-api';

test('what the cloud or Meta refuses is told, and a wrong record is no answer', async () => {
  const refusal = { message: 'whatsapp.window_closed', graphCode: 131047, graphTitle: 'Re-engagement' };
  fakeBridge({
    'api:request': cloud({
      'GET /whatsapp/account': { exists: 'yes' },
      'POST /whatsapp/conversations/a%2Fb/read': () => ({ ok: false, status: 409, body: refusal }),
    }),
  });
  const { result: failureText } = renderHook(useFailureText);
  // The call itself succeeds with status 200, but 'yes' does not fit the account record, so it
  // comes back as a failure that keeps the 200.
  const unread = await whatsAppApi.account();
  expect(unread).toMatchObject({ ok: false, status: 200, errorKey: 'common.serverError' });
  // The slash in the id must arrive as %2F, or the route in the table above would not match.
  const refused = await whatsAppApi.markRead('a/b');
  expect(!refused.ok && failureText.current(refused.errorKey, refused.body)).toEqual({
    text: expect.stringContaining('24 saat'),
    detail: 'Meta: Re-engagement (131047)',
  });
});

test('a search travels with its blanks and without its edges', () => {
  expect(conversationsPath({ filter: 'unread', q: ' Ali Can+ ', cursor: 'x' })).toBe(
    '/whatsapp/conversations?filter=unread&q=Ali%20Can%2B&cursor=x',
  );
  // A search of blanks alone counts as none, so q is left out altogether, as is a null cursor.
  expect(conversationsPath({ filter: 'all', q: '  ', cursor: null })).toBe(
    '/whatsapp/conversations?filter=all',
  );
});
