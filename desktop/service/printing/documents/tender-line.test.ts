/*
 * Pins the payment wording on receipts, for money still to be collected at the door and for orders
 * already paid. Narrow papers show which part is given up first.
 */
import { expect, test } from 'vitest';
import { doorLine, paidLine } from './tender-line';

test.each([
  ['Nakit', 32, 'KAPIDA NAKİT'],
  ['Kapıda Kart', 32, 'KAPIDA KART'],
  ['Yemek Kartı · Multinet', 32, 'KAPIDA YEMEK KARTI · MULTINET'],
  ['Yemek Kartı · Pluxee (Sodexo)', 20, 'KAPIDA YEMEK KARTI'],
  ['Yemek Kartı · Diğer Kart', 32, 'KAPIDA YEMEK KARTI'],
  ['kapida  havale (EFT)', 32, 'KAPIDA HAVALE'],
  ['KAPIDA', 32, 'KAPIDA'],
])('%s at the door, %d columns: %s', (label, cols, line) => {
  expect(doorLine(label, cols)).toBe(line);
});

// 'ÖDENDİ · HAVALE (EFT)' has 21 characters, so at 20 columns the parentheses go.
test.each([
  ['Online Ödendi', 32, 'ÖDENDİ'],
  ['Cari (Veresiye)', 32, 'ÖDENDİ · CARİ'],
  ['Havale (EFT)', 32, 'ÖDENDİ · HAVALE (EFT)'],
  ['Havale (EFT)', 20, 'ÖDENDİ · HAVALE'],
  ['Kurumsal anlaşmalı firma hesabı', 32, 'ÖDENDİ'],
])('%s already paid, %d columns: %s', (label, cols, line) => {
  expect(paidLine(label, cols)).toBe(line);
});
