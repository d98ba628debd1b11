import { cloud, fakeBridge } from '@screens/base/bridge.fake';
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
  expect(await whatsAppApi.account()).toEqual({
    ok: false,
    failure: { status: 200, errorKey: 'common.serverError', graphCode: null, graphTitle: null },
  });
  expect(await whatsAppApi.markRead('a/b')).toEqual({
    ok: false,
    failure: { status: 409, errorKey: refusal.message, graphCode: 131047, graphTitle: 'Re-engagement' },
  });
});

test('a search travels with its blanks and without its edges', () => {
  expect(conversationsPath({ filter: 'unread', q: ' Ali Can+ ', cursor: 'x' })).toBe(
    '/whatsapp/conversations?filter=unread&q=Ali%20Can%2B&cursor=x',
  );
  expect(conversationsPath({ filter: 'all', q: '  ', cursor: null })).toBe(
    '/whatsapp/conversations?filter=all',
  );
});
