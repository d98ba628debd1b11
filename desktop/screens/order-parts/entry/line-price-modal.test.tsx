/*
 * Drives the price dialog as staff would, by its Turkish labels, which is why the translations are
 * started first. Each call of onSave is kept as a pair of price and portion.
 */
import '@screens/i18n/start';
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { LinePriceModal } from './line-price-modal';

afterEach(cleanup);

function open(currentPriceKurus: number) {
  const saved: unknown[] = [];
  render(
    <LinePriceModal
      name="Adana Dürüm"
      menuPriceKurus={1000}
      currentPriceKurus={currentPriceKurus}
      onClose={() => {}}
      onSave={(...price) => saved.push(price)}
    />,
  );
  const price = screen.getByLabelText('Birim fiyat');
  return {
    saved,
    type: (value: string) => fireEvent.change(price, { target: { value } }),
    press: (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name })),
  };
}

test('a typed price stands for a portion where it equals one', () => {
  const { saved, type, press } = open(1000);
  expect(screen.queryByRole('button', { name: 'Menü fiyatına dön' })).toBeNull();
  // Nothing has changed yet, so the button is disabled and this press must leave no entry in
  // `saved`.
  press('Kaydet');
  // Against a menu price of 1000 kuruş, 12 lira fits no portion, while 15 lira is one and a half.
  for (const price of ['12', '15']) {
    type(price);
    press('Kaydet');
  }
  expect(saved).toEqual([
    [1200, null],
    [1500, 1.5],
  ]);
});

test("the menu's price comes back", () => {
  const { saved, press } = open(1500);
  press(/^1 porsiyon/);
  press('Kaydet');
  press('Menü fiyatına dön');
  expect(saved).toEqual([
    [null, 1],
    [null, 1],
  ]);
});
