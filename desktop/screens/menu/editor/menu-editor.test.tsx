import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { aMenu } from '../../../../tests/fixtures/menu';
import MenuEditor from './menu-editor';

afterEach(cleanup);

test('the first dish of a new category goes into it, however late the menu comes', async () => {
  let menu = aMenu();
  let isLate = false;
  const id = '019b3f60-0000-7000-8000-00000000000c';
  fakeBridge({
    'menu:get': async () => {
      if (isLate) await new Promise((resolve) => setTimeout(resolve, 100));
      return menu;
    },
    'api:request': cloud({
      'POST /menu/categories': () => {
        const made = { ...menu.categories[0]!, id, name: 'Kahvaltı', products: [] };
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
  expect(screen.getByRole('heading', { name: 'Kahvaltı' })).toBeDefined();
});

test('the next options go into a new group, not into the one that was looked at before', async () => {
  fakeBridge({
    'menu:get': async () => aMenu(),
    'api:request': cloud({ 'POST /menu/modifier-groups': { id: '019b3f60-0000-7000-8000-00000000000d' } }),
  });
  render(<MenuEditor />);
  const tab = await screen.findByRole('tab', { name: 'Seçenek Grupları' });
  fireEvent.mouseDown(tab);
  fireEvent.click(await screen.findByRole('button', { name: 'Yeni Grup' }));
  fireEvent.change(screen.getByLabelText('Ad'), { target: { value: 'Sos' } });
  fireEvent.click(screen.getByRole('button', { name: 'Kaydet' }));
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  expect(screen.getByRole('heading', { name: 'Sos' })).toBeDefined();
  await waitFor(() => expect(document.activeElement?.textContent).toContain('Sos'));
});
