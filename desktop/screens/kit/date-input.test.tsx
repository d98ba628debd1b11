/*
 * Drives the date field through the events a browser would send and records in told each day that
 * reaches the caller. The tests cover years typed figure by figure, the meant conversion, and a
 * date emptied part by part.
 */
import '@screens/i18n/start';
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { afterEach, expect, test } from 'vitest';
import { DateInput } from './date-input';
import { Field } from './field';
import { Form, SubmitButton } from './form';

afterEach(cleanup);

test('a date is told when it is whole, not for each figure of its year; half of one stays to be put right', () => {
  const told: string[] = [];
  function Booking() {
    // The field is controlled, so the day told has to come back as its value, as in a real form.
    const [day, setDay] = useState('2026-12-25');
    return (
      <Form onSubmit={() => {}}>
        <Field label="Tarih">
          <DateInput
            value={day}
            onChange={(next) => {
              told.push(next);
              setDay(next);
            }}
          />
        </Field>
        <SubmitButton>Kaydet</SubmitButton>
      </Form>
    );
  }
  render(<Booking />);
  const date = screen.getByLabelText<HTMLInputElement>('Tarih');
  const save = screen.getByRole<HTMLButtonElement>('button');
  const type = (value: string) => fireEvent.change(date, { target: { value } });

  // On the way to 2027 the browser reports the year 2. The field keeps showing it, but the caller
  // hears nothing and the form can't be saved.
  type('0002-12-25');
  expect([date.value, save.disabled]).toEqual(['0002-12-25', true]);
  for (const value of ['0020-12-25', '0202-12-25', '2027-12-25']) type(value);
  expect([told, save.disabled]).toEqual([['2027-12-25'], false]);

  // Leaving the field and pressing Enter must both bring up the message, which isn't there while
  // staff still type.
  for (const leave of [() => fireEvent.blur(date), () => fireEvent.keyDown(date, { key: 'Enter' })]) {
    type('0026-12-25');
    expect(screen.queryByText(/Okunamadı/)).toBe(null);
    leave();
    expect([date.value, save.disabled]).toEqual(['0026-12-25', true]);
    screen.getByText('Okunamadı, örn. 31.12.2026');
    // Another half day, so that typing 0026 in the next round is a change again; React reports
    // none for an equal value.
    type('0027-12-25');
  }
  type('2026-12-25');
  expect([told.at(-1), save.disabled]).toEqual(['2026-12-25', false]);
});

test('only a day that was typed becomes the one that is meant', () => {
  const told: string[] = [];
  const nextYear = (day: string) => day.replace('2026', '2027');
  render(
    <DateInput aria-label="Tarih" value="2026-01-09" meant={nextYear} onChange={(day) => told.push(day)} />,
  );
  const date = screen.getByLabelText('Tarih');
  // Nothing has been typed yet, so neither Enter nor blur may turn the given day into next year's.
  fireEvent.keyDown(date, { key: 'Enter' });
  fireEvent.blur(date);
  expect(told).toEqual([]);
  fireEvent.change(date, { target: { value: '2026-01-10' } });
  fireEvent.keyDown(date, { key: 'Enter' });
  // The typed day is told at once, and the meant one follows on Enter.
  expect(told).toEqual(['2026-01-10', '2027-01-10']);
});

test('a date whose parts are taken out one after the other is empty', () => {
  const told: string[] = [];
  render(<DateInput aria-label="Vade" value="2026-01-09" onChange={(day) => told.push(day)} />);
  const date = screen.getByLabelText('Vade');
  // Sets by hand what a browser says through badInput: true while some parts of the date are still
  // filled in. It is configurable because the test defines it twice.
  const holdsPart = (badInput: boolean) =>
    Object.defineProperty(date, 'validity', { value: { badInput }, configurable: true });
  holdsPart(true);
  fireEvent.change(date, { target: { value: '' } });
  expect(told).toEqual([]);
  // Of the last one the browser tells nothing.
  holdsPart(false);
  fireEvent.keyUp(date, { key: 'Backspace' });
  expect(told).toEqual(['']);
});
