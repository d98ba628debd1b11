/*
 * Follows one focus through pressing, pressing again and a check against the areas that still
 * exist.
 */
import { expect, test } from 'vitest';
import { isAreaVisible, resolveAreaFocus, toggleAreaFocus } from './area-focus';

test('one area can be looked at alone, until it is pressed again or deleted', () => {
  const garden = toggleAreaFocus(null, 'bahçe');
  expect([isAreaVisible(garden, 'bahçe'), isAreaVisible(garden, 'salon')]).toEqual([true, false]);
  // Pressing the focused area clears the focus, so the other area shows again.
  expect(isAreaVisible(toggleAreaFocus(garden, 'bahçe'), 'salon')).toBe(true);
  expect(resolveAreaFocus(garden, ['salon', 'bahçe'])).toBe('bahçe');
  expect(resolveAreaFocus(garden, ['salon'])).toBeNull();
});
