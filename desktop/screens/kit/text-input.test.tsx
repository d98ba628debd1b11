import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { TextInput } from './text-input';

afterEach(cleanup);

const field = () => screen.getByRole<HTMLInputElement>('textbox');
const selected = () => field().value.slice(field().selectionStart ?? 0, field().selectionEnd ?? 0);

// As a browser does: in a text that was selected the cursor goes where it was pressed only after the release.
async function press(pointerType = 'mouse') {
  fireEvent.pointerDown(field(), { button: 0, pointerType });
  if (pointerType === 'mouse') act(() => field().focus());
  fireEvent.pointerUp(field());
  act(() => field().focus());
  fireEvent.click(field());
  field().setSelectionRange(4, 4);
  await new Promise((resolve) => setTimeout(resolve));
}

test('a figure and a search are typed over what stands there, other texts are written on', async () => {
  const { rerender } = render(<TextInput inputMode="decimal" value="0,00" onChange={() => {}} />);
  await press();
  expect(selected()).toBe('0,00');

  rerender(<TextInput key="search" isReplaced value="kola" onChange={() => {}} />);
  await press();
  expect(selected()).toBe('kola');
  await press();
  expect(selected()).toBe('');
  // A picked dish leaves its search selected.
  rerender(<TextInput key="search" isReplaced value="ayran" onChange={() => {}} />);
  field().select();
  await press();
  expect(selected()).toBe('ayran');
  for (const tap of ['first', 'next']) {
    await press('touch');
    expect([tap, selected()]).toEqual([tap, 'ayran']);
  }

  rerender(<TextInput key="note" value="bebek sandalyesi" onChange={() => {}} />);
  await press();
  expect(selected()).toBe('');
});
