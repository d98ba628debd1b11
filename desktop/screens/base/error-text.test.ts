/*
 * Checks that a known key gives its own sentence, while an unknown key and one that names a whole
 * group of texts both fall back to the server error.
 */
import '@screens/i18n/start';
import { renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import { useErrorText } from './error-text';

test.each([
  { errorKey: 'accounts.already_member', expected: 'Bu kullanıcı bu restoranda zaten var.' },
  { errorKey: 'accounts.something_new', expected: 'Sunucu hatası — lütfen tekrar deneyin' },
  { errorKey: 'accounts', expected: 'Sunucu hatası — lütfen tekrar deneyin' },
])('staff read a sentence for "$errorKey"', ({ errorKey, expected }) => {
  const { result } = renderHook(useErrorText);
  expect(result.current(errorKey)).toBe(expected);
});
