/*
 * Checks that a form submits what belongs to it and nothing around it, and that what it holds
 * rests until the promise from `onSubmit` settles. The tests that wait for a promise wrap the
 * submit in an async `act`, so React has drawn the resting or the woken form before the next line
 * looks at it. Two tests use fake timers, because where the focus goes and what a blank does
 * depend on how long ago a key was pressed.
 */
import '@screens/i18n/start';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { Form, SubmitButton } from './form';
import { BUSY_HANDS_MS } from './hands';
import { Modal } from './modal';
import { TextInput } from './text-input';

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test('a form in a dialog does not submit the form it was opened from', () => {
  const [saveOrder, saveAddress] = [vi.fn(), vi.fn()];
  render(
    <Form onSubmit={saveOrder}>
      <Modal title="Adres" onClose={() => {}}>
        <Form onSubmit={saveAddress}>
          <SubmitButton>Ekle</SubmitButton>
        </Form>
      </Modal>
    </Form>,
  );
  fireEvent.click(screen.getByText('Ekle'));
  expect(saveAddress).toHaveBeenCalledOnce();
  expect(saveOrder).not.toHaveBeenCalled();
});

test('a form within a form is heard although browsers keep its submit event from all around it', () => {
  const [closeBill, attachCard] = [vi.fn(), vi.fn()];
  const { container } = render(
    <Form onSubmit={closeBill}>
      <Form onSubmit={attachCard}>
        <SubmitButton>Karta bağla</SubmitButton>
      </Form>
    </Form>,
  );
  // `querySelector` finds the outer form, as it comes first. Stopped there, the event never gets
  // to the root where React listens, so just the listener on the inner form itself can call
  // `attachCard`.
  container.querySelector('form')!.addEventListener('submit', (event) => event.stopPropagation());
  fireEvent.click(screen.getByText('Karta bağla'));
  expect(attachCard).toHaveBeenCalledOnce();
  expect(closeBill).not.toHaveBeenCalled();
});

test('what is being sent rests, however often it is submitted, and after a refusal staff go on where they were', async () => {
  vi.useFakeTimers();
  let refuse = () => {};
  // Answers a promise that stays open until the test calls `refuse`. A refusal is simply a promise
  // that settles while the form is still drawn.
  const save = vi.fn(
    () =>
      new Promise<void>((resolve) => {
        refuse = resolve;
      }),
  );
  render(
    <Form onSubmit={save}>
      <TextInput aria-label="Not" value="bebek sandalyesi" onChange={() => {}} />
      <SubmitButton>Kaydet</SubmitButton>
    </Form>,
  );
  const note = screen.getByRole('textbox');
  const submit = () => act(async () => void fireEvent.submit(note.closest('form')!));
  const isResting = () => note.closest('fieldset')!.disabled;
  note.focus();
  await submit();
  // Comes while the first promise is open, so `rest` returns before it calls `save` again.
  await submit();
  expect(save).toHaveBeenCalledOnce();
  expect(isResting()).toBe(true);

  // Browsers take the focus from what is disabled.
  note.blur();
  // No key was pressed while the form rested, so the focus is back at once.
  await act(async () => refuse());
  expect(isResting()).toBe(false);
  expect(document.activeElement).toBe(note);
  await submit();
  expect(save).toHaveBeenCalledTimes(2);

  // Half of what staff type meanwhile would stand there as the whole.
  note.blur();
  fireEvent.keyDown(document.body, { key: 'k' });
  await act(async () => refuse());
  // Nor may the next word fall into another field.
  expect(fireEvent.keyDown(document.body, { key: 'Tab' })).toBe(false);
  fireEvent.keyDown(document.body, { key: 'ö' });
  // No fake time has passed since the keys: 499 ms is one short of a pause, and the next one
  // completes it.
  await vi.advanceTimersByTimeAsync(BUSY_HANDS_MS - 1);
  expect(document.activeElement).toBe(document.body);
  await vi.advanceTimersByTimeAsync(1);
  expect(document.activeElement).toBe(note);
});

test('after a refusal that comes at once, what is typed next replaces a wrong password, too', async () => {
  render(
    <Form onSubmit={async () => {}}>
      <TextInput isReplaced value="yanlış" onChange={() => {}} />
    </Form>,
  );
  const password = screen.getByRole<HTMLInputElement>('textbox');
  password.focus();
  // Puts the caret behind the six letters, so a selection from 0 to 6 can't be left over from
  // before.
  password.setSelectionRange(6, 6);
  await act(async () => void fireEvent.submit(password.closest('form')!));
  expect([password.selectionStart, password.selectionEnd]).toEqual([0, 6]);
});

test('a blank between two words that reach a button doesn’t press it', () => {
  vi.useFakeTimers();
  render(<button type="button">Adres Ekle</button>);
  // `fireEvent` answers false once somebody has prevented the default, which for a blank on a
  // button is the press.
  const isHeard = (key: string) => fireEvent.keyDown(screen.getByRole('button'), { key });
  vi.advanceTimersByTime(BUSY_HANDS_MS);
  expect(isHeard(' ')).toBe(true);
  // A blank doesn't count as typing, so a second one right after it still presses. Only after the
  // `K` is it held back, until 500 ms have gone by.
  expect(isHeard(' ')).toBe(true);
  isHeard('K');
  expect(isHeard(' ')).toBe(false);
  vi.advanceTimersByTime(BUSY_HANDS_MS);
  expect(isHeard(' ')).toBe(true);
});
