/*
 * Checks when address cards open, stay and close, for mouse and keyboard, with two cells side by
 * side. Fake timers make the delays exact: the helpers send pointer events and then move the
 * clock. `openCards` reads the address from each open card, so a test can tell which one is
 * showing.
 */
import '@screens/i18n/start';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { anOrder } from '../../../../tests/fixtures/order';
import { AddressPeek } from './address-peek';
import { PEEK_CLOSE_DELAY_MS, PEEK_OPEN_DELAY_MS } from './use-peek';

// The clock is faked before rendering, so that timers set by the components are fake from the
// start.
beforeEach(() => {
  vi.useFakeTimers();
  render(
    ['Çınar Sok.', 'Okul Sok.'].map((street) => (
      <AddressPeek key={street} source={anOrder({ addressText: `${street} 4, Kağıthane` })}>
        {street}
      </AddressPeek>
    )),
  );
});
// Unmounts while the fake clock is still in place, so that clean-up meets the same timers that
// were set.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

/**
 * Runs inside `act` and lets promises settle between timers, so state changes are rendered before
 * the next check.
 */
const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
const cell = (street = 'Çınar Sok.') => screen.getByRole('button', { name: street, hidden: true });
// Without a layout every cell counts as scrolled away, which hides its card.
const card = () => screen.getByRole('dialog', { hidden: true });
const openCards = () =>
  screen.queryAllByRole('dialog', { hidden: true }).map(({ firstChild }) => firstChild?.textContent);

const mouse = { pointerType: 'mouse' };
const enter = (element: Element) => fireEvent.pointerEnter(element, mouse);
const leave = (element: Element) => fireEvent.pointerLeave(element, mouse);

/**
 * `detail` is the click count of the browser: 1 for a single press, 2 for the second click of a
 * double press, and 0 for a click from the keyboard.
 */
async function press(element: Element, detail = 1) {
  fireEvent.pointerDown(element, { button: 0, ...mouse });
  fireEvent.click(element, { detail });
  await wait(0);
}

test('a card opens for a resting mouse and closes after it, unless the mouse moves into the card', async () => {
  enter(cell());
  // One millisecond short of opening. The full wait after leaving then shows that the timer was
  // cancelled and not just late.
  await wait(PEEK_OPEN_DELAY_MS - 1);
  leave(cell());
  await wait(PEEK_OPEN_DELAY_MS);
  expect(openCards()).toEqual([]);

  enter(cell());
  await wait(PEEK_OPEN_DELAY_MS);
  expect(openCards()).toEqual(['Çınar Sok. 4, Kağıthane']);
  leave(cell());
  // The mouse reaches the card one millisecond before it would close; entering the card has to
  // call that off.
  await wait(PEEK_CLOSE_DELAY_MS - 1);
  enter(card());
  await wait(PEEK_CLOSE_DELAY_MS);
  expect(openCards()).toHaveLength(1);
  leave(card());
  await wait(PEEK_CLOSE_DELAY_MS);
  expect(openCards()).toEqual([]);
});

test('a press keeps a card open, the next one closes it, and a double press is one', async () => {
  enter(cell());
  await wait(PEEK_OPEN_DELAY_MS);
  // The card is already open from the mouse. This press must pin it and not close it, so leaving
  // has no effect afterwards.
  await press(cell());
  leave(cell());
  await wait(PEEK_CLOSE_DELAY_MS);
  expect(openCards()).toHaveLength(1);
  await press(cell());
  expect(openCards()).toEqual([]);

  await press(cell());
  // As the second half of a double press it must not undo the first, which has just opened the
  // card.
  await press(cell(), 2);
  expect(openCards()).toHaveLength(1);
});

test('a press inside a card that the mouse opened keeps it open', async () => {
  enter(cell());
  await wait(PEEK_OPEN_DELAY_MS);
  // Pressing in the card pins it just as pressing the cell does, so leaving it no longer closes
  // it.
  fireEvent.pointerDown(card(), mouse);
  leave(card());
  await wait(PEEK_CLOSE_DELAY_MS);
  expect(openCards()).toHaveLength(1);
});

test('from the keyboard the card takes the focus, and Tab gives it back to the cell', async () => {
  cell().focus();
  // A count of 0 marks the keyboard, and here the focus moves into the card.
  await press(cell(), 0);
  expect(document.activeElement).toBe(card());
  fireEvent.keyDown(card(), { key: 'Tab' });
  await wait(0);
  expect(openCards()).toEqual([]);
  expect(document.activeElement).toBe(cell());
});

test('one card at a time', async () => {
  // Even a pinned card gives way when the mouse rests on another cell.
  await press(cell());
  enter(cell('Okul Sok.'));
  await wait(PEEK_OPEN_DELAY_MS);
  expect(openCards()).toEqual(['Okul Sok. 4, Kağıthane']);
});
