/*
 * Checks that a platform's order goes by its trimmed brand, and that the house sign and the plain
 * channel name stand in without one.
 */
import { expect, test } from 'vitest';
import { channelSourceLabel, orderBrandName, orderSignName } from './sign-names';

// A brand of blanks counts as none, and so does a brand without a platform.
test.each([
  { platform: 'GETIR', platformBrand: ' Köfteci Kâmil ', brand: 'Köfteci Kâmil' },
  { platform: 'GETIR', platformBrand: '  ', brand: null },
  { platform: 'GETIR', platformBrand: null, brand: null },
  { platform: null, platformBrand: 'Köfteci Kâmil', brand: null },
] as const)('$platform with "$platformBrand" has the brand $brand', ({ brand, ...order }) => {
  expect(orderBrandName(order)).toBe(brand);
  expect(orderSignName(order, 'Moda Şubesi')).toBe(brand ?? 'Moda Şubesi');
  expect(channelSourceLabel('Getir', brand)).toBe(brand ? 'Getir · Köfteci Kâmil' : 'Getir');
});
