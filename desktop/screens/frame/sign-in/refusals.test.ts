/*
 * Checks how the code of a refused sign-up becomes a text key, and that both forms share their
 * texts for trouble with the server. The row with toString would fail on a plain object lookup,
 * which finds inherited members; signup.validation.failed shows that the prefix counts only before
 * the named reasons.
 */
import { expect, test } from 'vitest';
import { loginErrorKey, signupErrorKey, signupFailureKey } from './refusals';

test.each([
  [null, 'generic'],
  ['', 'generic'],
  ['http_429', 'too_many'],
  ['ThrottlerException: Too Many Requests', 'too_many'],
  ['validation.failed', 'validation'],
  ['email_no_mx', 'email_no_mx'],
  ['signup.email_no_mx', 'email_no_mx'],
  ['signup.validation.failed', 'generic'],
  ['toString', 'generic'],
])('a sign-up refused with %j shows the text "%s"', (code, text) => {
  expect(signupErrorKey(code)).toBe(`signup.error.${text}`);
});

test('both forms say the same about the server and about orders that wait', () => {
  expect(signupFailureKey({ ok: false, error: 'no-server', code: null })).toBe('login.error.noServer');
  expect(signupFailureKey({ ok: false, error: 'pending-sync', code: null })).toBe(
    loginErrorKey({ ok: false, error: 'pending-sync' }),
  );
});
