/*
 * Holds the patch of the cloud's settings against their stored form, and tries patches that must
 * fail.
 */
import { listIssues } from '@shared/fields/issues';
import { expect, test } from 'vitest';
import { platformSecretsPatchSchema, platformSecretsSchema } from './cloud-settings';

test('the empty text clears a setting but is never stored as one', () => {
  const cleared = { metaWebhookVerifyToken: '', email: { notifyTo: '' }, tokenx: { authUrl: '' } };

  expect(platformSecretsPatchSchema.parse(cleared)).toEqual(cleared);
  // The verify token is not listed, because its stored form has no minimum length. The other two
  // must be an address.
  expect(listIssues(platformSecretsSchema.safeParse(cleared).error!).map(({ path }) => path)).toEqual([
    'email.notifyTo',
    'tokenx.authUrl',
  ]);
});

// Several cases sit one step past a limit: 15 characters of 16, index 5 after 4, six tokens of
// five.
test.each([
  { patch: {}, path: '' },
  { patch: { metaWebhookVerifyToken: 'x'.repeat(15) }, path: 'metaWebhookVerifyToken' },
  { patch: { removeMapboxExtraToken: 5 }, path: 'removeMapboxExtraToken' },
  { patch: { mapboxExtraTokens: Array(6).fill('pk.key') }, path: 'mapboxExtraTokens' },
  { patch: { tokenx: { basketUrl: 'http://basket.example' } }, path: 'tokenx.basketUrl' },
])('$patch is refused', ({ patch, path }) => {
  // The array must match in length too, so each patch raises exactly one issue.
  expect(listIssues(platformSecretsPatchSchema.safeParse(patch).error!)).toMatchObject([{ path }]);
});
