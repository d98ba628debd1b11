import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { TOP_BAR_SLOT_ID } from '@screens/kit/top-bar/top-bar-portal';
import type { ProductCostListDto, RecipeDto } from '@shared/records/stock/recipes';
import type { StockItemDto } from '@shared/records/stock/stock-items';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import Stock from './stock';

afterEach(cleanup);

const meat: StockItemDto = {
  id: 'i1',
  name: 'Dana kıyma',
  unit: 'kg',
  quantityMilli: 4000,
  minQuantityMilli: 0,
  unitCostKurus: 52_000,
  valueKurus: 208_000,
  isLow: false,
  active: true,
  updatedAt: '2026-03-05T06:07:00.000Z',
};
const cost = {
  productId: 'p1',
  productName: 'Adana Dürüm',
  categoryName: 'Dürümler',
  variantId: null,
  variantName: null,
  priceKurus: 28_000,
  costKurus: 6240,
  marginKurus: 21_760,
  marginPct: 77.7,
  hasRecipe: true,
};
const recipe: RecipeDto = {
  productId: 'p1',
  productName: 'Adana Dürüm',
  variants: [],
  lines: [
    {
      variantId: null,
      stockItemId: 'i1',
      stockItemName: 'Dana kıyma',
      unit: 'kg',
      quantityMilli: 120,
      unitCostKurus: 52_000,
      costKurus: 6240,
      archived: false,
    },
  ],
  costs: [cost],
};

const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })));
const quantity = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'Dana kıyma miktarı' });

test('a look at the store room keeps a recipe that is being changed', async () => {
  fakeBridge({
    'api:request': cloud({
      'GET /stock/items?archived=true': [meat],
      'GET /stock/costs': { rows: [cost] } satisfies ProductCostListDto,
      'GET /stock/recipes/p1': recipe,
    }),
  });
  await act(async () =>
    render(
      <>
        <div id={TOP_BAR_SLOT_ID.tabs} />
        <Stock />
      </>,
    ),
  );
  await press('Reçeteler');
  await act(async () => fireEvent.click(screen.getByText('Adana Dürüm')));
  fireEvent.change(quantity(), { target: { value: '0,15' } });
  await press('Stok');
  await press('Reçeteler');
  expect(quantity().value).toBe('0,15');
});
