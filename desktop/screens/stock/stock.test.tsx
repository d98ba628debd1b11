/*
 * Drives the stock screen over a fake bridge and checks what is shown and sent when answers come
 * late, get lost or were changed by another till. Helpers open the screen, a recipe or a
 * movement's dialog, and a test then changes what the fake answers while the screen stays open.
 * Controls are found by their Turkish labels, so the translations must be started first. The last
 * table needs no bridge, as it draws just the quantity field.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { TOP_BAR_SLOT_ID } from '@screens/kit/top-bar/top-bar-portal';
import type { ProductCostListDto, RecipeDto } from '@shared/records/stock/recipes';
import type { StockItemDto } from '@shared/records/stock/stock-items';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { QuantityInput } from './quantity-input';
import Stock from './stock';

// Without this, the next test would also find the buttons and fields that the last one drew.
afterEach(cleanup);

/**
 * Quantities are thousandths of the unit and money is in kurus: 4000 is 4 kg, and 4 × 52,000 gives
 * the value of 208,000.
 */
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
/**
 * The figures fit together: 28,000 - 6240 = 21,760, which is 77.7 % of the price.
 */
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

/**
 * The async `act` lets answers that are ready at once arrive and be drawn before the test goes on.
 */
const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })));
const quantity = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'Dana kıyma miktarı' });

/**
 * The slots must be in the page because the screen's tabs and actions are drawn into the elements
 * with these ids.
 */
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
  // `answer` reads this at each request, so a new value plays the part of another till.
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
  // Flour goes from 50 to 60 elsewhere while the change to the meat is still unsaved here.
  recipe = recipeOf(120, 60);
  await press('Reçeteler');
  expect(quantity().value).toBe('0,15');
  await press('Kaydet');
  // The arguments are method, path and body. Without a PUT, `sent` is undefined and the check
  // below fails.
  const [, , sent] = asked.map(({ args }) => args).find(([method]) => method === 'PUT') ?? [];
  // Flour has the other till's 60 and meat the 0,15 kg typed here. The order counts too: the line
  // changed here comes last.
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
  // With no items read there are no costs to reckon with, so no profit may be shown.
  expect(screen.queryByText('Kâr')).toBeNull();

  service.answer({ 'api:request': cloud({ ...answers, 'GET /stock/items?archived=true': [meat, flour] }) });
  await press('Stok');
  await press('Stok Kalemi Ekle');
  fireEvent.change(screen.getByLabelText('Ad'), { target: { value: 'Un' } });
  await press('Kaydet');
  // Flour was the one item in the answer to the save. Meat is seen only if the whole list was read
  // again, not made up of that one item.
  expect(screen.getByText('Dana kıyma')).toBeTruthy();
});

/**
 * Rows count from 0 in the order of the items, so row 1 is flour when meat comes first.
 */
const openRow = (name: string, row: number) =>
  act(async () => fireEvent.click(screen.getAllByRole('button', { name })[row]!));
const type = (label: string, text: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value: text } });

// The dialog for flour opens, and how it stands now is on its way until `answer`. Null: it can't be read.
async function openMovement(name: string, changed: Partial<StockItemDto> | null) {
  // Replaced as soon as the promise below is made, since a promise runs its function at once.
  let answer = () => {};
  const booked: unknown[] = [];
  const service = fakeBridge({ 'api:request': cloud({ 'GET /stock/items?archived=true': [meat, flour] }) });
  await openStock();
  const newest = changed
    ? { ok: true, status: 200, body: [meat, { ...flour, ...changed }] }
    : { ok: false, status: 0, body: null };
  const late = new Promise<typeof newest>((resolve) => {
    answer = () => resolve(newest);
  });
  // Changed only after the screen has read its list, so it is the dialog's read that waits. Later
  // reads get the same promise, and so the same level.
  service.answer({
    'api:request': (method, path, body) => {
      if (path.startsWith('/stock/items?')) return late;
      if (method === 'POST') booked.push(body);
      return { ok: true, status: 200, body: method === 'POST' ? flour : { movements: [], hasMore: false } };
    },
  });
  await openRow(name, 1);
  return { booked, answer: () => act(async () => answer()) };
}

const COUNT = { opens: 'Sayım', field: 'Sayılan miktar' };

// Each row types 3, and flour stood at 4 kg when the screen opened. Against 3,5 kg the difference
// is -0,500; if the level can't be read it stays -1,000; at the new cost 3 × ₺31,00 makes ₺93,00.
// In these rows nothing is booked and the figures stay in view. Without `shows`, no such text may
// be left.
test.each([
  { name: 'a count from the level that staff saw', ...COUNT, changed: {}, books: [{ actualMilli: 3000 }] },
  {
    name: 'a count from a level that has changed',
    ...COUNT,
    changed: { quantityMilli: 3500 },
    books: [],
    shows: 'Fark: -0,500 kg',
  },
  {
    name: "a count from a level that can't be read",
    ...COUNT,
    changed: null,
    books: [],
    shows: 'Fark: -1,000 kg',
  },
  {
    name: 'a purchase at a cost that has changed',
    opens: 'Alış',
    field: 'Alınan miktar',
    changed: { unitCostKurus: 3100 },
    books: [],
    shows: 'Toplam ₺93,00',
  },
  { name: 'waste', opens: 'Fire', field: 'Fire miktarı', changed: {}, books: [{ quantityMilli: 3000 }] },
])('what is saved before the newest level has come waits for it: $name', async (movement) => {
  const { booked, answer } = await openMovement(movement.opens, movement.changed);
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Kaydet' }).disabled).toBe(true);
  type(movement.field, '3');
  // Pressed twice, as impatient staff would: the save that waits must still book no more than
  // once.
  await press('Kaydet');
  await press('Kaydet');
  expect(booked).toEqual([]);
  await answer();
  expect(booked).toEqual(movement.books);
  expect(screen.queryByText(/^(Fark|Toplam ₺)/)?.textContent).toBe(movement.shows);
});

test('a counted figure stays when the newest level comes, also where it is the old one typed again', async () => {
  const { booked, answer } = await openMovement('Sayım', { quantityMilli: 3500 });
  // The field already holds 4, and React calls no onChange for a value that is the same; an input
  // event still reaches onInput.
  fireEvent.input(screen.getByLabelText('Sayılan miktar'), { target: { value: '4' } });
  await answer();
  // The typed 4 is measured against the new 3,5 kg, not against the 4 kg from before.
  expect(screen.getByText('Fark: +0,500 kg')).toBeTruthy();
  await press('Kaydet');
  expect(booked).toEqual([{ actualMilli: 4000 }]);
});

test('a count books no difference that nobody has seen', async () => {
  // Read at each GET, so the level can change between the opening of the dialog and the save.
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
  // Sold since the list was read.
  room = [meat, { ...flour, quantityMilli: 3500 }];
  await openRow('Sayım', 1);
  expect(screen.getByLabelText<HTMLInputElement>('Sayılan miktar').value).toBe('3,5');
  type('Sayılan miktar', '3');
  expect(screen.getByText('Fark: -0,500 kg')).toBeTruthy();
  // Changes once more after staff have seen -0,500, so the first save must book nothing and show 3
  // - 104 = -101 instead. The second press books, because that difference has now been seen.
  room = [meat, { ...flour, quantityMilli: 104_000 }];
  await press('Kaydet');
  expect(await screen.findByText(/^Rakamlar bu arada değişti/)).toBeTruthy();
  expect(booked).toEqual([]);
  expect(screen.getByText('Fark: -101,000 kg')).toBeTruthy();
  await press('Kaydet');
  expect(booked).toEqual([{ actualMilli: 3000 }]);
});

test('a purchase begins at the cost that another till has paid since, and waits for it', async () => {
  const bought = { ...flour, unitCostKurus: 3100 };
  const service = fakeBridge({ 'api:request': cloud({ 'GET /stock/items?archived=true': [meat, flour] }) });
  await openStock();
  // From here the items can't be read, so the dialog must not offer an amount on the old cost of
  // ₺25,00.
  service.answer({ 'api:request': cloud({}) });
  await openRow('Alış', 1);
  expect(screen.queryByLabelText('Alınan miktar')).toBeNull();
  await press('Kapat');
  service.answer({ 'api:request': cloud({ 'GET /stock/items?archived=true': [meat, bought] }) });
  await openRow('Alış', 1);
  expect(screen.getByLabelText<HTMLInputElement>('Birim maliyet (1 kg)').value).toBe('31,00');
});

test('a movement of a newer kind leaves the others in the list', async () => {
  const movement = {
    id: 'm1',
    stockItemId: 'i2',
    stockItemName: 'Un',
    unit: 'kg',
    kind: 'WASTE',
    quantityMilli: -500,
    unitCostKurus: null,
    orderId: null,
    dailyNumber: null,
    note: 'Islanmış',
    actorName: null,
    createdAt: '2026-03-05T06:07:00.000Z',
  };
  // The unknown kind comes first, so a list that gave up at it would not reach the waste behind
  // it.
  const movements = [{ ...movement, id: 'm2', kind: 'TRANSFER' }, movement];
  fakeBridge({
    'api:request': cloud({
      'GET /stock/items?archived=true': [],
      'GET /stock/movements?page=0': { movements, hasMore: false },
    }),
  });
  await openStock();
  await press('Hareketler');
  expect(await screen.findByText('Islanmış')).toBeTruthy();
});

// A dot before three digits could be a thousands mark or a decimal one. For pieces and grams
// "1.900" is turned down, while the comma in "1.900,5" settles it: 1900,5 g, or 1,900,500
// thousandths. For kg it is read as 1,9 kg, which is 1900.
test.each([
  { unit: 'adet', text: '1.000', milli: null },
  { unit: 'g', text: '1.900', milli: null },
  { unit: 'g', text: '1.900,5', milli: 1_900_500 },
  { unit: 'ml', text: '1900', milli: 1_900_000 },
  { unit: 'kg', text: '1.900', milli: 1900 },
] as const)('"$text" $unit', ({ unit, text, milli }) => {
  const changes = vi.fn();
  render(<QuantityInput unit={unit} valueMilli={0} onChangeMilli={changes} />);
  fireEvent.change(screen.getByRole('textbox'), { target: { value: text } });
  // A field that never called back and one that called with null both count as null here.
  expect(changes.mock.lastCall?.[0] ?? null).toBe(milli);
});
