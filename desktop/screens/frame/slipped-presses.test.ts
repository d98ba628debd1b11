/*
 * Presses two buttons in quick succession, with the click counts that a browser would give, and
 * checks which presses arrive.
 */
import { fireEvent } from '@testing-library/react';
import { expect, test } from 'vitest';
import { ignoreSlippedPresses } from './slipped-presses';

test('a double click delivers one order, not the next one too, and a second press of the same button counts', () => {
  ignoreSlippedPresses();
  const pressed: string[] = [];
  const buttonFor = (name: string) => {
    const button = document.body.appendChild(document.createElement('button'));
    button.onclick = () => pressed.push(name);
    return button;
  };
  // The mouse goes down first, because that is where a press is judged; the click only follows the
  // verdict.
  const press = (button: Element, detail: number) => {
    fireEvent.mouseDown(button, { detail });
    fireEvent.click(button, { detail });
  };
  const [first, next] = [buttonFor('first'), buttonFor('next')];

  press(first, 1);
  press(next, 2);
  expect(pressed).toEqual(['first']);
  // Without a count, as from the keyboard, a click passes even right after a slipped press.
  fireEvent.click(next);
  press(first, 1);
  press(first, 2);
  expect(pressed).toEqual(['first', 'next', 'first', 'first']);
});
