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
const flour: StockItemDto = { ...meat, id: 'i2', name: 'Un', unitCostKurus: 2500 };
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
const recipeOf = (meatMilli: number, flourMilli: number): RecipeDto => ({
  productId: 'p1',
  productName: 'Adana Dürüm',
  variants: [],
  lines: [
    { item: meat, quantityMilli: meatMilli },
    { item: flour, quantityMilli: flourMilli },
  ].map(({ item, quantityMilli }) => ({
    variantId: null,
    stockItemId: item.id,
    stockItemName: item.name,
    unit: item.unit,
    quantityMilli,
    unitCostKurus: item.unitCostKurus,
    costKurus: 0,
    archived: false,
  })),
  costs: [cost],
});

const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })));
const quantity = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'Dana kıyma miktarı' });

const openStock = () =>
  act(async () =>
    render(
      <>
        <div id={TOP_BAR_SLOT_ID.tabs} />
        <div id={TOP_BAR_SLOT_ID.actions} />
        <Stock />
      </>,
    ),
  );
const openRecipe = async () => {
  await press('Reçeteler');
  await act(async () => fireEvent.click(screen.getByText('Adana Dürüm')));
};

test('a look at the store room keeps a recipe that is being changed, and what another till has changed in it', async () => {
  let recipe = recipeOf(120, 50);
  const answer = () => ({ ok: true, status: 200, body: recipe });
  const { asked } = fakeBridge({
    'api:request': cloud({
      'GET /stock/items?archived=true': [meat, flour],
      'GET /stock/costs': { rows: [cost] } satisfies ProductCostListDto,
      'GET /stock/recipes/p1': answer,
      'PUT /stock/recipes/p1': answer,
    }),
  });
  await openStock();
  await openRecipe();
  fireEvent.change(quantity(), { target: { value: '0,15' } });
  await press('Stok');
  recipe = recipeOf(120, 60);
  await press('Reçeteler');
  expect(quantity().value).toBe('0,15');
  await press('Kaydet');
  const [, , sent] = asked.map(({ args }) => args).find(([method]) => method === 'PUT') ?? [];
  expect(sent).toEqual({
    lines: [
      { variantId: null, stockItemId: 'i2', quantityMilli: 60 },
      { variantId: null, stockItemId: 'i1', quantityMilli: 150 },
    ],
  });
});

test('a store room that could not be read is neither free of charge nor as good as empty', async () => {
  const answers = {
    'GET /stock/costs': { rows: [cost] },
    'GET /stock/recipes/p1': recipeOf(120, 50),
    'POST /stock/items': flour,
  };
  const lost = () => ({ ok: false, status: 0, body: null });
  const service = fakeBridge({
    'api:request': cloud({ ...answers, 'GET /stock/items?archived=true': lost }),
  });
  await openStock();
  await openRecipe();
  expect(screen.queryByText('Kâr')).toBeNull();

  service.answer({ 'api:request': cloud({ ...answers, 'GET /stock/items?archived=true': [meat, flour] }) });
  await press('Stok');
  await press('Stok Kalemi Ekle');
  fireEvent.change(screen.getByLabelText('Ad'), { target: { value: 'Un' } });
  await press('Kaydet');
  expect(screen.getByText('Dana kıyma')).toBeTruthy();
});

test('a count books no difference that nobody has seen', async () => {
  let room = [meat, flour];
  const booked: unknown[] = [];
  fakeBridge({
    'api:request': cloud({
      'GET /stock/items?archived=true': () => ({ ok: true, status: 200, body: room }),
      'POST /stock/items/i2/count': (body) => {
        booked.push(body);
        return { ok: true, status: 200, body: { ...flour, quantityMilli: 3000 } };
      },
    }),
  });
  await openStock();
  await act(async () => fireEvent.click(screen.getAllByRole('button', { name: 'Sayım' })[1]!));
  fireEvent.change(screen.getByLabelText('Sayılan miktar'), { target: { value: '3' } });
  expect(screen.getByText('Fark: -1,000 kg')).toBeTruthy();
  room = [meat, { ...flour, quantityMilli: 104_000 }];
  await press('Kaydet');
  expect(await screen.findByText(/^Rakamlar bu arada değişti/)).toBeTruthy();
  expect(booked).toEqual([]);
  expect(screen.getByText('Fark: -101,000 kg')).toBeTruthy();
  await press('Kaydet');
  expect(booked).toEqual([{ actualMilli: 3000 }]);
});
