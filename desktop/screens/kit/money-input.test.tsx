/*
 * Drives the money fields through typing, leaving, pressing and saving, and checks both the text
 * shown and the amount in kurus. Several tests use a small form that holds the amount in state, so
 * that what the field reports comes back as its value. The tests about amounts set from outside
 * render the bare field and ignore its reports, so that only a new render can change the value.
 */
import '@screens/i18n/start';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { Field } from './field';
import { Form, SubmitButton } from './form';
import { MoneyInput, OptionalMoneyInput } from './money-input';

afterEach(cleanup);

function PriceForm({
  onChange,
  onSave = () => {},
}: {
  onChange?: (kurus: number) => void;
  onSave?: (kurus: number) => void;
}) {
  // Written out as 50,00; the tests below count on this start.
  const [kurus, setKurus] = useState(5000);
  return (
    <Form onSubmit={() => onSave(kurus)}>
      <Field label="Fiyat">
        <MoneyInput
          valueKurus={kurus}
          onChangeKurus={(next) => {
            setKurus(next);
            onChange?.(next);
          }}
        />
      </Field>
      <SubmitButton>Kaydet</SubmitButton>
    </Form>
  );
}

const price = () => screen.getByLabelText<HTMLInputElement>('Fiyat');

/**
 * Focuses the field once, then replaces its whole text with each given one. It doesn't leave the
 * field: a test that needs this blurs it itself.
 */
function type(...texts: string[]) {
  fireEvent.focus(price());
  for (const value of texts) fireEvent.change(price(), { target: { value } });
}

test('every text that can be read reports its amount; leaving the field writes it out', () => {
  const reported: number[] = [];
  render(<PriceForm onChange={(kurus) => reported.push(kurus)} />);
  type('1', '12', '12,', '12,5');
  // Four texts, three reports: "12," adds none, and 12,5 lira are 1250 kurus.
  expect(reported).toEqual([100, 1200, 1250]);
  expect(price().value).toBe('12,5');
  fireEvent.blur(price());
  expect(price().value).toBe('12,50');
});

test.each([
  { name: 'an amount without its comma', texts: ['1', '1.', '1.2', '1.25', '1.250'] },
  { name: 'a minus', texts: ['-', '-5'] },
])('$name stays as it was typed, and nothing is saved until it is put right', ({ texts }) => {
  const onSave = vi.fn();
  render(<PriceForm onSave={onSave} />);
  const save = screen.getByText<HTMLButtonElement>('Kaydet');

  type(...texts);
  expect(price().getAttribute('aria-invalid')).toBe('true');
  // The field is marked at once, but the words wait until Enter is pressed.
  expect(screen.queryByText(/Okunamadı/)).toBe(null);
  fireEvent.keyDown(price(), { key: 'Enter' });
  screen.getByText('Okunamadı, örn. 1250,50');
  fireEvent.blur(price());
  expect(price().value).toBe(texts.at(-1));
  expect(save.disabled).toBe(true);
  // The event is fired past the disabled button, so the form itself has to refuse to save.
  fireEvent.submit(save);
  expect(onSave).not.toHaveBeenCalled();

  type('1.250,00');
  fireEvent.blur(price());
  expect(screen.queryByText(/Okunamadı/)).toBe(null);
  fireEvent.submit(save);
  expect(onSave).toHaveBeenCalledExactlyOnceWith(125_000);
});

test('an emptied field has its amount back', () => {
  const onSave = vi.fn();
  render(<PriceForm onSave={onSave} />);
  // "7x" can't be read, and emptying brings back the 5000 from before the typing, not the 700 that
  // "7" stood for.
  type('7', '7x', '');
  fireEvent.blur(price());
  expect(price().value).toBe('50,00');
  fireEvent.submit(price());
  expect(onSave).toHaveBeenCalledExactlyOnceWith(5000);
});

test('an amount set elsewhere takes the place of one that could not be read; a locked field shows what counts', () => {
  const field = (kurus: number, disabled = false) => (
    <MoneyInput aria-label="Fiyat" valueKurus={kurus} onChangeKurus={() => {}} disabled={disabled} />
  );
  const { rerender } = render(field(5000));
  type('1.250');
  fireEvent.blur(price());
  // Locking shows the amount in place of the unread text; unlocking with the same amount brings
  // the text back. A different amount, 9900, replaces it for good.
  rerender(field(5000, true));
  expect(price().value).toBe('50,00');
  rerender(field(5000));
  expect(price().value).toBe('1.250');
  rerender(field(9900));
  expect(price().value).toBe('99,00');
});

test('each press selects all of an amount until it is changed, and may drag over a piece of it', () => {
  render(<PriceForm />);
  // As a browser does: the cursor goes where the mouse is pressed.
  function press(from: number, to = from) {
    fireEvent.mouseDown(price());
    price().setSelectionRange(from, to);
    fireEvent.mouseUp(price());
    return [price().selectionStart, price().selectionEnd];
  }
  act(() => price().focus());
  // A plain press selects all five characters of 50,00. A drag from 1 to 3 keeps its piece, and
  // the press after it selects everything again.
  expect([press(2), press(2), press(1, 3), press(2)]).toEqual([
    [0, 5],
    [0, 5],
    [1, 3],
    [0, 5],
  ]);

  fireEvent.change(price(), { target: { value: '450' } });
  expect(press(2)).toEqual([2, 2]);
});

test('an amount that changes from outside waits until the field is left', () => {
  const field = (kurus: number) => (
    <MoneyInput aria-label="Fiyat" valueKurus={kurus} onChangeKurus={() => {}} />
  );
  const { rerender } = render(field(5000));
  type('7');
  rerender(field(9900));
  expect(price().value).toBe('7');
  fireEvent.blur(price());
  expect(price().value).toBe('99,00');
});

test('an amount that nobody has counted is no 0, until a 0 is typed', () => {
  const [onChange, onLeave] = [vi.fn(), vi.fn()];
  function Counted() {
    const [kurus, setKurus] = useState<number | null>(null);
    // Runs at every render with the state, so its last call tells which amount is held now.
    onChange(kurus);
    return (
      <OptionalMoneyInput aria-label="Fiyat" valueKurus={kurus} onChangeKurus={setKurus} onLeave={onLeave} />
    );
  }
  render(<Counted />);
  fireEvent.focus(price());
  fireEvent.blur(price());
  expect(onLeave).toHaveBeenLastCalledWith(null);

  type('0');
  fireEvent.blur(price());
  expect(price().value).toBe('0,00');
  expect(onLeave).toHaveBeenLastCalledWith(0);

  // Leaving with "5 lira" unread puts back the 0 from before and doesn't call onLeave, so its
  // count stays at two.
  type('5', '5 lira');
  fireEvent.blur(price());
  expect(onChange).toHaveBeenLastCalledWith(0);
  expect(onLeave).toHaveBeenCalledTimes(2);

  // Emptying is an answer here and gives null, where the required field would take its old amount
  // back.
  type('');
  fireEvent.blur(price());
  expect(onLeave).toHaveBeenLastCalledWith(null);
  expect(onChange).toHaveBeenLastCalledWith(null);
});
