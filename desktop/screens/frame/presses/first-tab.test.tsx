import type { View } from '@screens/base/views/view';
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { useFirstTab } from './first-tab';

afterEach(cleanup);

function Window({ view }: { view: View }) {
  useFirstTab(view);
  return (
    <>
      <header>
        <button type="button">Müşteriler</button>
      </header>
      <main key={view}>
        {view === 'order' && <input ref={(field) => field?.focus()} />}
        <button type="button">Ara</button>
      </main>
    </>
  );
}

const wayThere = () => screen.getByRole('button', { name: 'Müşteriler' });
const main = () => screen.getByRole('main');

test.each([
  { name: 'goes on in the new screen', view: 'customers', since: () => {}, place: main },
  {
    name: 'stays in the field that it begins with',
    view: 'order',
    since: () => {},
    place: () => screen.getByRole('textbox'),
  },
  {
    name: 'goes on where staff have pressed since',
    view: 'customers',
    since: () => fireEvent.pointerDown(main()),
    place: wayThere,
  },
] as const)('after a change of view Tab $name', ({ view, since, place }) => {
  const { rerender } = render(<Window view="home" />);
  wayThere().focus();
  rerender(<Window view={view} />);
  since();
  fireEvent.keyDown(document.activeElement as Element, { key: 'Tab' });
  expect(document.activeElement).toBe(place());
});
