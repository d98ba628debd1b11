/*
 * Drives the rendered picker as staff would, by keys, clicks and touches, and compares the drafts
 * that reach `onAdd`, the tiles on the page and the place of the focus. Each test starts with
 * `open`, whose helpers act on the search field, and may change its menu before that.
 */
import '@screens/i18n/start';
import type { CartLineDraft } from '@core/cart/cart-line';
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { aMenu } from '../../../../tests/fixtures/menu';
import { ProductPicker } from './product-picker';

afterEach(cleanup);

/**
 * Hands out the array that the picker's `onAdd` goes on filling, so a test can read `added` after
 * any step.
 */
function open(menu = aMenu()) {
  const added: CartLineDraft[] = [];
  const onAdd = (draft: CartLineDraft) => added.push(draft);
  render(<ProductPicker menu={menu} menuLoaded onAdd={onAdd} />);
  const field = screen.getByPlaceholderText(/^Ürün ara/) as HTMLInputElement;
  const search = (value: string) => fireEvent.change(field, { target: { value } });
  const press = (...keys: string[]) => {
    for (const key of keys) fireEvent.keyDown(field, { key });
  };
  // Finds tiles by the price in their name. Their text runs together: the letter shown without a
  // picture, the name, the price, as in K + Künefe + ₺220,00.
  const tiles = () => screen.queryAllByRole('button', { name: /₺/ }).map((tile) => tile.textContent);
  return { added, field, search, press, tiles };
}

test('products are found and added without leaving the search field', () => {
  const { added, field, search, press, tiles } = open();
  expect(document.activeElement).toBe(field);
  press('ArrowUp', 'ArrowDown', 'ArrowDown', 'ArrowDown', 'Enter');
  // Künefe's own name does not hold this word: it belongs to the category Tatlı, here written in
  // capitals.
  search('TATLI');
  press('Enter');
  // Without hits the highlighted place is at most -1, so Enter has no product to add and the list
  // below stays at two.
  search('yok böyle bir şey');
  press('ArrowDown', 'Enter');
  expect(tiles()).toEqual([]);
  expect(added.map(({ productName }) => productName)).toEqual(['Ayran', 'Künefe']);
  expect(document.activeElement).toBe(field);
  // What is typed next replaces it.
  expect([field.selectionStart, field.selectionEnd]).toEqual([0, field.value.length]);
});

test('a category shows its products until something is searched', () => {
  const { search, tiles } = open();
  const sweets = screen.getByRole('button', { name: 'Tatlı' });
  fireEvent.click(sweets);
  expect(tiles()).toEqual(['KKünefe₺220,00']);
  expect(sweets.getAttribute('aria-pressed')).toBe('true');

  // The search looks beyond the chosen category, whose button therefore no longer counts as
  // pressed.
  search('ayran');
  expect(tiles()).toEqual(['AAyran₺40,00']);
  expect(sweets.getAttribute('aria-pressed')).toBe('false');

  // During a search no category is pressed, so the first click chooses Tatlı again and empties the
  // query. The second finds it pressed and returns to all three products.
  fireEvent.click(sweets);
  fireEvent.click(sweets);
  expect(tiles()).toHaveLength(3);
});

test('a picture that does not load gives way to a letter', () => {
  const menu = aMenu();
  menu.categories[1]!.products[0]!.imageUrl = 'https://resim.example/kunefe.jpg';
  const { search } = open(menu);
  fireEvent.error(document.querySelector('img') as Element);
  // The search takes the Künefe tile off the page and the empty one draws it anew, so the mark of
  // the broken picture has to outlive the tile.
  search('ayran');
  search('');
  expect(document.querySelector('img')).toBeNull();
});

test('options are chosen under the rules of their groups, and each unit becomes a line', async () => {
  const menu = aMenu();
  const [wrap] = menu.categories[0]!.products;
  Object.assign(wrap!.modifierGroups[0]!, { minSelect: 1, maxSelect: 1 });
  const { added, press, field } = open(menu);
  press('Enter');
  const option = (name: RegExp) => screen.getByRole('checkbox', { name });
  const confirm = () => screen.getByRole('button', { name: /^Sepete Ekle/ }) as HTMLButtonElement;
  expect(screen.getByText('En az 1 seçim yapın')).toBeTruthy();
  expect(confirm().disabled).toBe(true);

  // Two options are pressed in a group that allows one. A single modifier is expected below, and
  // `toMatchObject` compares the length of arrays too.
  fireEvent.click(option(/Acılı/));
  fireEvent.click(option(/biber/));
  fireEvent.click(screen.getByRole('button', { name: 'Artır' }));
  // Two units of 18 500 + 500 kuruş make 38 000, written as ₺380,00.
  expect(confirm().textContent).toBe('Sepete Ekle · ₺380,00');
  fireEvent.change(screen.getByLabelText('Çıkarılacak / not'), { target: { value: ' az pişmiş ' } });
  await act(async () => fireEvent.submit(document.querySelector('form') as Element));

  // The unit price leaves the option's 500 out, and the note has lost its outer blanks. A quantity
  // of two arrives as two equal lines, not as one line with a count.
  const line = {
    variantName: 'Büyük',
    unitPriceKurus: 18_500,
    modifiers: [{ priceDeltaKurus: 500 }],
    note: 'az pişmiş',
  };
  expect(added).toMatchObject([line, line]);
  expect(screen.queryByRole('dialog')).toBeNull();
  // The focus may come back only after the dialog has left the page, so one timer turn passes
  // first.
  await act(async () => new Promise((resolve) => setTimeout(resolve)));
  expect(document.activeElement).toBe(field);
});

test('dishes that two hands press at once ask for their options one after the other, each anew', () => {
  const menu = aMenu();
  const [wrap, dessert] = menu.categories.flatMap(({ products }) => products);
  // With the wrap's groups the dessert needs the dialog as well; otherwise its press would add it
  // at once.
  dessert!.modifierGroups = wrap!.modifierGroups;
  const { added } = open(menu);
  // Both tiles are looked up before the first click, so the second is pressed although a dialog is
  // open by then.
  for (const tile of screen.getAllByRole('button', { name: /^A?Adana|^K?Künefe/ })) fireEvent.click(tile);
  for (const dish of ['Adana Dürüm', 'Künefe']) {
    const hot = within(screen.getByRole('dialog', { name: dish })).getByRole('checkbox', { name: /Acılı/ });
    // Had the second dialog kept the first one's choice, this click would take Acılı off again and
    // its line would come without a modifier.
    fireEvent.click(hot);
    fireEvent.submit(document.querySelector('form')!);
  }
  expect(added).toMatchObject([{ modifiers: [{ name: 'Acılı' }] }, { modifiers: [{ name: 'Acılı' }] }]);
});

test('what is typed after a finger has pressed a dish searches, also where a note was typed before', () => {
  const { field } = open();
  // Stands in for a note field outside the picker, and holds the focus when the dish is pressed.
  const note = document.body.appendChild(document.createElement('input'));
  note.focus();
  const tile = screen.getByRole('button', { name: /Künefe/ });
  // After a finger the search field is not focused; the note just loses the focus, which falls to
  // the body.
  fireEvent.pointerDown(tile, { pointerType: 'touch' });
  fireEvent.click(tile);
  expect(document.activeElement).toBe(document.body);
  // With no field focused a plain letter leads to the search. A note that still had the focus
  // would have kept the letter for itself.
  fireEvent.keyDown(document.body, { key: 'a' });
  expect(document.activeElement).toBe(field);
  // `cleanup` takes away what `render` made, not this field.
  note.remove();
});
