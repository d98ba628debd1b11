/*
 * Draws the product form for a dish with one active and one inactive portion and reads the hint
 * below its price.
 */
import '@screens/i18n/start';
import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { aMenu } from '../../../../tests/fixtures/menu';
import { ProductForm } from './product-form';

test('a dish with portions shows their prices below its own, which no order takes', () => {
  const [dish] = aMenu().categories[0]!.products;
  const portion = { ...dish!.variants[0]!, name: 'Duble', priceKurus: 42_000 };
  // The text is matched as a whole, so the inactive portion would fail the test if it were listed
  // too.
  const variants = [portion, { ...portion, id: 'off', name: 'Yarım', active: false }];
  render(<ProductForm row={{ ...dish!, variants }} onSave={async () => {}} onClose={() => {}} />);
  expect(screen.getByText('Porsiyonlar: Duble ₺420,00')).toBeTruthy();
});
