/*
 * Works the whole menu editor through its buttons and fields, with a fake bridge in place of the
 * service. The tests check where the next rows go after something new is made, and that staff are
 * asked before a change that would leave a group impossible to order. The first import starts the
 * translations, which is why elements are looked up by their Turkish labels.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { aMenu } from '../../../../tests/fixtures/menu';
import MenuEditor from './menu-editor';

afterEach(cleanup);

test('the first dish of a new category goes into it, however late the menu comes', async () => {
  // Replaced when the category is posted, so later readings contain it.
  let menu = aMenu();
  let isLate = false;
  const id = '019b3f60-0000-7000-8000-00000000000c';
  fakeBridge({
    'menu:get': async () => {
      // Only readings after the post are slow. The dialog can thus close while the menu on screen
      // is still the old one, which is the case under test.
      if (isLate) await new Promise((resolve) => setTimeout(resolve, 100));
      return menu;
    },
    'api:request': cloud({
      'POST /menu/categories': () => {
        const made = { ...menu.categories[0]!, id, name: 'Kahvaltı', products: [] };
        // A new time of reading goes with the new category, because a menu with the same
        // `fetchedAt` counts as not read anew.
        menu = { ...menu, fetchedAt: new Date().toISOString(), categories: [...menu.categories, made] };
        isLate = true;
        return { ok: true, status: 200, body: { id } };
      },
    }),
  });
  render(<MenuEditor />);
  fireEvent.click(await screen.findByRole('button', { name: 'Yeni Kategori' }));
  fireEvent.change(screen.getByLabelText('Ad'), { target: { value: 'Kahvaltı' } });
  fireEvent.click(screen.getByRole('button', { name: 'Kaydet' }));
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  // `getByRole` does not wait: the category must be chosen by the moment the dialog is gone.
  expect(screen.getByRole('heading', { name: 'Kahvaltı' })).toBeDefined();
});

test('the next options go into a new group, not into the one that was looked at before', async () => {
  // The menu never gains the new group here, so the heading looked for below can come only from
  // what the screen itself kept after the post.
  fakeBridge({
    'menu:get': async () => aMenu(),
    'api:request': cloud({ 'POST /menu/modifier-groups': { id: '019b3f60-0000-7000-8000-00000000000d' } }),
  });
  render(<MenuEditor />);
  const tab = await screen.findByRole('tab', { name: 'Seçenek Grupları' });
  // The tabs switch on mouse down, so a bare click event is not used here.
  fireEvent.mouseDown(tab);
  fireEvent.click(await screen.findByRole('button', { name: 'Yeni Grup' }));
  fireEvent.change(screen.getByLabelText('Ad'), { target: { value: 'Sos' } });
  fireEvent.click(screen.getByRole('button', { name: 'Kaydet' }));
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  expect(screen.getByRole('heading', { name: 'Sos' })).toBeDefined();
  // This one is waited for, since the row takes the focus in an effect after the dialog has
  // closed.
  await waitFor(() => expect(document.activeElement?.textContent).toContain('Sos'));
});

test.each([
  {
    name: 'an option that is needed goes off sale in its form',
    minSelect: 2,
    // Turns off the first option through its form instead of the switch in the table, as the
    // question must come on that way too.
    edit() {
      fireEvent.click(screen.getAllByRole('button', { name: 'Düzenle' })[0]!);
      fireEvent.click(screen.getByLabelText('Aktif'));
    },
  },
  {
    name: 'more must be chosen than are on sale',
    minSelect: 0,
    // Here no option changes. The group's minimum is raised to 3 instead, which leads to the same
    // question.
    edit() {
      fireEvent.click(screen.getByRole('button', { name: 'Grubu Düzenle' }));
      const field = screen.getByLabelText('En Az Seçim');
      fireEvent.focus(field);
      fireEvent.change(field, { target: { value: '3' } });
    },
  },
])('staff are asked before $name', async ({ minSelect, edit }) => {
  const menu = aMenu();
  // The fixture is altered before the bridge serves it. A maximum of 5 leaves room for both
  // minimums, the 2 set here and the 3 typed in the form.
  Object.assign(menu.categories[0]!.products[0]!.modifierGroups[0]!, { minSelect, maxSelect: 5 });
  const service = fakeBridge({ 'menu:get': async () => menu, 'api:request': cloud({}) });
  // Counts anew at each call, so it can be compared before and after the confirmation.
  const sent = () => service.asked.filter(({ args }) => args[0] === 'PATCH').length;
  render(<MenuEditor />);
  fireEvent.mouseDown(await screen.findByRole('tab', { name: 'Seçenek Grupları' }));
  await screen.findByRole('heading', { name: 'Yanında' });
  edit();
  fireEvent.click(screen.getByRole('button', { name: 'Kaydet' }));
  await screen.findByText(/sipariş edilemez olur/);
  // Saving the form alone must send nothing; the single PATCH may go out only after the question
  // is confirmed.
  expect(sent()).toBe(0);
  fireEvent.click(screen.getByRole('button', { name: 'Onayla' }));
  await waitFor(() => expect(sent()).toBe(1));
});
