/*
 * Plays whole presses on a text field and looks at what is selected afterwards, since that is what
 * the next key would replace. The cases run in order on one rendered tree, and some depend on the
 * focus left by the one before.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { TextInput } from './text-input';

afterEach(cleanup);

const field = () => screen.getByRole<HTMLInputElement>('textbox');
const selected = () => field().value.slice(field().selectionStart ?? 0, field().selectionEnd ?? 0);

// As a browser does: the cursor goes where the text is pressed.
function press(pointerType = 'mouse') {
  // The cursor lands at 4 after the focus, so text selected on focus alone would be lost again
  // here.
  fireEvent.pointerDown(field(), { pointerType });
  fireEvent.mouseDown(field());
  act(() => field().focus());
  field().setSelectionRange(4, 4);
  fireEvent.mouseUp(field());
}

test('a figure and a search are typed over what stands there, other texts are written on', () => {
  const { rerender } = render(<TextInput inputMode="decimal" value="0,00" onChange={() => {}} />);
  press();
  expect(selected()).toBe('0,00');

  rerender(<TextInput key="search" isReplaced value="kola" onChange={() => {}} />);
  press();
  expect(selected()).toBe('kola');
  // The same key keeps the same element, still focused from the last press: a mouse now only
  // places the cursor, while a touch selects everything.
  rerender(<TextInput key="search" isReplaced value="ayran" onChange={() => {}} />);
  press();
  expect(selected()).toBe('');
  press('touch');
  expect(selected()).toBe('ayran');
  // A picked dish leaves its search selected, too.
  press();
  expect(selected()).toBe('ayran');

  rerender(<TextInput key="note" value="bebek sandalyesi" onChange={() => {}} />);
  press();
  expect(selected()).toBe('');
});
