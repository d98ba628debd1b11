/*
 * Checks that the mapping dialog keeps a chosen dish listed when the search text no longer matches
 * it.
 */
import '@screens/i18n/start';
import { fakeBridge } from '@screens/base/bridge.fake';
import { readMenu } from '@screens/base/menu';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { aMenu } from '../../../../tests/fixtures/menu';
import { MappingDialog } from './mapping-dialog';

test('a dish that was chosen stays in sight while another one is searched', async () => {
  const menu = aMenu();
  const [category] = menu.categories;
  // Both dishes copy the first product of the fixture and differ only in id and name.
  const dishes = ['Ayran', 'Künefe'].map((name) => ({ ...category!.products[0]!, id: name, name }));
  fakeBridge({ 'menu:get': async () => ({ ...menu, categories: [{ ...category!, products: dishes }] }) });
  // The fake bridge must be in place before this read, which fetches the menu the dialog shows.
  await act(() => readMenu(false));
  const item = { kind: 'product', externalName: 'Künefe' } as never;
  render(<MappingDialog item={item} integrations={{ isBusy: false } as never} onClose={() => {}} />);
  fireEvent.click(screen.getByRole('button', { name: /^Ayran/ }));
  fireEvent.change(screen.getByRole('textbox'), { target: { value: 'künefe' } });
  // The separator in the name picks out the dish rows. 'Ayran' doesn't match 'künefe' and is there
  // only because it was pressed.
  const rows = screen.getAllByRole('button', { name: / · / });
  expect(rows.map((row) => [row.textContent?.split(' ')[0], row.getAttribute('aria-pressed')])).toEqual([
    ['Ayran', 'true'],
    ['Künefe', 'false'],
  ]);
});
