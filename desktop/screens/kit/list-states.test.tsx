/*
 * Renders the list wrapper once per table row and compares the whole text that it shows. The rows
 * pair a list that is unread, empty or filled with an error or none.
 */
import '@screens/i18n/start';
import { render } from '@testing-library/react';
import { expect, test } from 'vitest';
import { ListStates } from './list-states';

test.each([
  { list: null, error: null, shown: 'Yükleniyor…' },
  { list: null, error: 'Sunucu hatası', shown: 'Sunucu hatası' },
  { list: [], error: null, shown: 'Kurye yok' },
  { list: ['Emre'], error: null, shown: 'Emre' },
  // Reading again failed; what was read stays.
  { list: ['Emre'], error: 'Sunucu hatası', shown: 'Emre' },
])('$list with error $error shows "$shown"', ({ list, error, shown }) => {
  const { container, unmount } = render(
    <ListStates list={list} error={error} empty="Kurye yok">
      {(couriers) => couriers.join()}
    </ListStates>,
  );
  expect(container.textContent).toBe(shown);
  // The next row starts from an empty document.
  unmount();
});
