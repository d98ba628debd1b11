/*
 * Types texts into the number field inside a form, and checks what it reports and whether the form
 * can be saved. Text that can't be read reports nothing and locks the button, while empty text
 * counts as read and reports null.
 */
import '@screens/i18n/start';
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { Form, SubmitButton } from './form';
import { NumberInput } from './number-input';

afterEach(cleanup);

// A row without `number` expects its text to be unreadable. With two decimals 12.25 passes and
// 12,255 doesn't.
test.each([
  { text: '12', decimals: 0, number: 12 },
  { text: ' 007 ', decimals: 0, number: 7 },
  { text: '', decimals: 0, number: null },
  { text: '12,5', decimals: 0 },
  { text: '12,5', decimals: 2, number: 12.5 },
  { text: '12.25', decimals: 2, number: 12.25 },
  { text: '12,255', decimals: 2 },
  { text: '1e3', decimals: 2 },
  { text: '-4', decimals: 2 },
  { text: '12 kişi', decimals: 0 },
])('"$text" with $decimals decimals is $number', ({ text, decimals, number }) => {
  const onChange = vi.fn();
  render(
    <Form onSubmit={() => {}}>
      <NumberInput aria-label="Kişi" decimals={decimals} value={2} onChange={onChange} />
      <SubmitButton>Kaydet</SubmitButton>
    </Form>,
  );
  const field = screen.getByLabelText('Kişi');
  fireEvent.focus(field);
  fireEvent.change(field, { target: { value: text } });
  const isReadable = number !== undefined;
  // The field starts at 2, which no row types, so each readable text is a change and reports
  // exactly once.
  expect(onChange.mock.calls).toEqual(isReadable ? [[number]] : []);
  expect(screen.getByText<HTMLButtonElement>('Kaydet').disabled).toBe(!isReadable);
});

// The number has seven places where four may be typed. Focus alone, without a change, must not
// make it unreadable.
test('a stored number that nobody could type here can still be saved', () => {
  render(
    <Form onSubmit={() => {}}>
      <NumberInput aria-label="Enlem" decimals={4} value={40.990_312_5} onChange={() => {}} />
      <SubmitButton>Kaydet</SubmitButton>
    </Form>,
  );
  fireEvent.focus(screen.getByLabelText('Enlem'));
  expect(screen.getByText<HTMLButtonElement>('Kaydet').disabled).toBe(false);
});
