/*
 * Opens a modal by itself while a field has the focus, and checks which presses and keys get
 * through before BUSY_HANDS_MS has passed. The clock is fake and event timestamps are read from
 * it, so each event falls at an exact millisecond. The pages are rendered closed, focused, then
 * rendered again with the modal open.
 */
import '@screens/i18n/start';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { KeyboardEvent } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BUSY_HANDS_MS } from './hands';
import { Modal } from './modal';
import { PlainSelect } from './select';

beforeEach(() => {
  vi.useFakeTimers();
  // Events go by the clock of the test, too.
  vi.spyOn(Event.prototype, 'timeStamp', 'get').mockImplementation(() => performance.now());
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

/**
 * Fires each step of one press, as a layer may act on an earlier one than the click. A detail of 1
 * marks it as a pointer's; a click made by the keyboard has 0.
 */
function pressAt(element: Element) {
  for (const step of ['pointerDown', 'mouseDown', 'pointerUp', 'mouseUp', 'click'] as const) {
    fireEvent[step](element, { detail: 1 });
  }
}

test('what opens by itself lets staff finish: it hears no press and no confirming key, and leaves them their field', async () => {
  const heard: string[] = [];
  const hear = (what: string) => () => heard.push(what);
  const page = (isOpen: boolean) => (
    <>
      <input aria-label="Not" />
      <button type="button" onClick={hear('the button beside it')}>
        Onayla
      </button>
      {isOpen && (
        <Modal opensByItself title="Gelen Arama" onClose={hear('closed')}>
          <button type="button" onClick={hear('its button')}>
            Siparişe Git
          </button>
        </Modal>
      )}
    </>
  );
  const { rerender } = render(page(false));
  const field = screen.getByLabelText('Not');
  field.focus();
  // Hears a key only if nothing stopped it on its way, so it shows what the rest of the page would
  // get.
  window.addEventListener('keydown', ({ key }) => heard.push(key));
  rerender(page(true));
  await pass(0);

  const pressAll = () => {
    pressAt(screen.getByText('Siparişe Git'));
    pressAt(document.querySelector('[data-scrim]')!);
    fireEvent.keyDown(document.activeElement!, { key: 'Enter', ctrlKey: true });
    fireEvent.keyDown(document.activeElement!, { key: 'Escape' });
  };
  pressAll();
  await pass(BUSY_HANDS_MS - 1);
  // True means that the default was not prevented: the letter still lands in the field, though no
  // listener on the page hears the key. It also starts the wait anew, so the presses after the
  // next pass are again one millisecond too early.
  expect(fireEvent.keyDown(field, { key: 'a' })).toBe(true);
  await pass(BUSY_HANDS_MS - 1);
  pressAll();
  expect([heard, document.activeElement]).toEqual([[], field]);

  await pass(1);
  expect(document.activeElement).toBe(screen.getByRole('dialog'));
  pressAll();
  // Once the wait is over the same presses all count. The second entry comes from the scrim, the
  // fourth from Escape, which closes the modal before the key reaches the window.
  expect(heard).toEqual(['its button', 'closed', 'Enter', 'closed', 'Escape']);
});

test.each([
  { name: 'a search adds the dish and finds the next', Around: 'div', acts: true, heard: 'aEnter' },
  { name: 'a form is not sent and takes no other word', Around: 'form', acts: false, heard: 'a' },
] as const)('when a call rings between a word and its Enter, $name', async ({ Around, acts, heard }) => {
  let keys = '';
  const hear = ({ key }: KeyboardEvent) => {
    keys += key;
  };
  const page = (isOpen: boolean) => (
    <>
      <Around>
        <input aria-label="Ara" onKeyDown={hear} />
      </Around>
      {isOpen && (
        <Modal opensByItself title="Gelen Arama" onClose={() => {}}>
          …
        </Modal>
      )}
    </>
  );
  const { rerender } = render(page(false));
  const field = screen.getByLabelText('Ara');
  field.focus();
  fireEvent.keyDown(field, { key: 'a' });
  rerender(page(true));
  await pass(0);
  fireEvent.keyDown(field, { key: 'Enter' });
  await pass(0);
  // Outside a form Enter reaches the input and the b after it is still typed, so the answer is
  // true. In a form Enter is stopped and the b is prevented, which gives false.
  expect([keys, fireEvent.keyDown(field, { key: 'b' })]).toEqual([heard, acts]);
});

test('a call between two figures of an hour leaves the hour that is typed', async () => {
  let hour = '19';
  const page = (isOpen: boolean) => (
    <>
      <PlainSelect
        value={hour}
        onChange={(typed) => {
          hour = typed;
        }}
      >
        {['12', '19', '20', '21'].map((each) => (
          <option key={each}>{each}</option>
        ))}
      </PlainSelect>
      {isOpen && (
        <Modal opensByItself title="Gelen Arama" onClose={() => {}}>
          …
        </Modal>
      )}
    </>
  );
  const { rerender } = render(page(false));
  const list = screen.getByRole('combobox');
  list.focus();
  fireEvent.keyDown(list, { key: '2' });
  rerender(page(true));
  await pass(0);
  // The 1 must reach the list as the second figure after the 2. By itself it would fit 12 or 19,
  // never 21.
  fireEvent.keyDown(list, { key: '1' });
  expect(hour).toBe('21');
});
