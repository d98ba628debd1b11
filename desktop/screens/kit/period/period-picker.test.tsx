/*
 * Runs the period picker inside a small report screen whose state follows each change, and records
 * what the screen would ask for. A record joins the mode, the first day, the last day if there is
 * one, and the start time, so one string shows what was in force at that moment. The expected
 * dates rest on a fixed today, a Wednesday. The closing tests drive the time field alone, through
 * its two selects and by keyboard.
 */
import '@screens/i18n/start';
import type { ClockWindow } from '@core/clock-window';
import type { PeriodSelection } from '@core/reports/periods';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { afterEach, expect, test } from 'vitest';
import { PeriodPicker } from './period-picker';
import { TimeSelect } from './time-select';

const TODAY = '2025-03-12';

// A report screen: it holds the period and asks the cloud anew after every change.
function openReport(start: PeriodSelection, { min }: { min?: string } = {}) {
  const asked: string[] = [];
  // Kept outside React's state, so that a record made right after a change of times already sees
  // the new ones.
  let times: ClockWindow = { fromTime: '18:00', toTime: '' };
  function Report() {
    const [selection, setSelection] = useState(start);
    return (
      <PeriodPicker
        selection={selection}
        today={TODAY}
        min={min}
        onChange={(next) => {
          setSelection(next);
          // Empty parts drop out: a week without hours is just "week 2025-03-03".
          asked.push([next.mode, next.anchor, next.until, times.fromTime].filter(Boolean).join(' '));
        }}
        clock={{
          times,
          onTimesChange: (next) => {
            times = next;
          },
          problem: null,
        }}
      />
    );
  }
  const { container } = render(<Report />);
  // Nobody can find this input by role, as it is hidden from assistive technology; its attributes
  // lead to it.
  const picker = () => container.querySelector('[aria-hidden][type]') as HTMLInputElement;
  return { asked, picker };
}

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
const pick = (field: HTMLElement, value: string) => fireEvent.change(field, { target: { value } });
const isDisabled = (name: string) => (screen.getByRole('button', { name }) as HTMLButtonElement).disabled;

afterEach(cleanup);

test('steps lead back to the first day allowed and forward to today', () => {
  // One step back from the 11th reaches the minimum, the 10th; two steps forward from there reach
  // today.
  const { asked } = openReport({ mode: 'day', anchor: '2025-03-11' }, { min: '2025-03-10' });
  press('Önceki');
  expect(isDisabled('Önceki')).toBe(true);
  press('Sonraki');
  press('Sonraki');
  expect(isDisabled('Sonraki')).toBe(true);
  expect(asked).toEqual(['day 2025-03-10 18:00', 'day 2025-03-11 18:00', 'day 2025-03-12 18:00']);
});

test('the native picker leads to a week by its Monday', () => {
  const { asked, picker } = openReport({ mode: 'week', anchor: TODAY });
  expect(picker().value).toBe('2025-W11');
  // The emptied picker asks for nothing. Week 1 of 2025 holds the year's first Thursday, 2
  // January, so its Monday is 30 December 2024.
  pick(picker(), '');
  pick(picker(), '2025-W01');
  expect(asked).toEqual(['week 2024-12-30 18:00']);
});

test('leaving a custom range drops its hours before anything is read', () => {
  const { asked } = openReport({ mode: 'custom', anchor: '2025-03-03', until: '2025-03-05' });
  press('Hafta');
  // The missing 18:00 shows that the times were cleared before the new period was reported. The
  // week is that of the range's first day, itself a Monday.
  expect(asked).toEqual(['week 2025-03-03']);
});

test('a day can be typed for a range: what would cut it waits until it is finished', () => {
  const { asked } = openReport({ mode: 'custom', anchor: '2025-03-03', until: '2025-03-05' });
  const first = screen.getByLabelText<HTMLInputElement>('Başlangıç');
  function type(...days: string[]) {
    for (const day of days) {
      // A key press marks the day as being typed. Without it a change counts as picked from the
      // calendar and applies at once.
      fireEvent.keyDown(first, { key: '2' });
      pick(first, day);
      expect(first.value).toBe(day);
    }
  }
  // 27.01.2025, figure by figure: the 27th of March is still to come.
  type('2025-03-02', '2025-03-27', '2025-01-27', '0002-01-27', '0202-01-27', '2025-01-27');
  // 27 March is after today, and the years 2 and 202 make the range too long, so these wait in the
  // field. The last 27 January is the start already in force and isn't reported twice.
  expect(asked.splice(0)).toEqual([
    'custom 2025-03-02 2025-03-05 18:00',
    'custom 2025-01-27 2025-03-05 18:00',
  ]);

  // The longest range has a hundred days, and its end stands.
  type('2024-01-27');
  expect(asked).toEqual([]);
  // Enter applies the waiting day, cut to 26 November 2024: from there to 5 March are a hundred
  // days, both ends counted. The blur after it finds nothing waiting and adds no record.
  fireEvent.keyDown(first, { key: 'Enter' });
  fireEvent.blur(first);
  expect(asked.splice(0)).toEqual(['custom 2024-11-26 2025-03-05 18:00']);
  expect(first.value).toBe('2024-11-26');

  // The pointer ends the typing, so the new start applies at once although it lies after the end:
  // 10 and 5 March change places.
  fireEvent.pointerDown(first);
  pick(first, '2025-03-10');
  expect(asked.splice(0)).toEqual(['custom 2025-03-05 2025-03-10 18:00']);

  // An empty day only waits. Leaving falls back to the range's own start, which changes nothing,
  // so nothing is asked.
  pick(first, '');
  fireEvent.blur(first);
  expect(first.value).toBe('2025-03-05');
  expect(asked).toEqual([]);
});

test('both ends can be typed, one after the other, past the range that was there', () => {
  const { asked } = openReport({ mode: 'custom', anchor: '2025-03-01', until: '2025-03-05' });
  const [first, last] = ['Başlangıç', 'Bitiş'].map((name) => screen.getByLabelText<HTMLInputElement>(name));
  fireEvent.keyDown(first!, { key: '8' });
  pick(first!, '2025-03-08');
  // The focus stays within the range, so 8 March, which lies after the old end, goes on waiting
  // instead of being applied.
  fireEvent.blur(first!, { relatedTarget: last });
  fireEvent.pointerDown(last!);
  fireEvent.keyDown(last!, { key: '1' });
  // Still before the waiting start, so this end waits too. With 11 March both ends fit and are
  // reported together.
  pick(last!, '2025-03-01');
  pick(last!, '2025-03-11');
  fireEvent.blur(last!);
  expect(asked).toEqual(['custom 2025-03-08 2025-03-11 18:00']);
});

test('a picker for months only offers no other kind', () => {
  render(
    <PeriodPicker
      selection={{ mode: 'month', anchor: TODAY }}
      today={TODAY}
      onChange={() => {}}
      modes={['month']}
    />,
  );
  expect(screen.queryByRole('button', { name: 'Gün' })).toBeNull();
});

// Choosing one part fills a missing other with 00, so half a time is never expected. Without its
// minutes a time falls back to the full hour, and without its hour it is empty.
test.each([
  { value: '', part: 'Dakika', picked: '30', expected: '00:30' },
  { value: '', part: 'Saat', picked: '09', expected: '09:00' },
  { value: '09:45', part: 'Saat', picked: '10', expected: '10:45' },
  { value: '09:45', part: 'Dakika', picked: '', expected: '09:00' },
  { value: '00:30', part: 'Saat', picked: '', expected: '' },
])('$part "$picked" makes "$value" into "$expected"', ({ value, part, picked, expected }) => {
  const reported: string[] = [];
  render(<TimeSelect label="Açılış" value={value} onChange={(time) => reported.push(time)} />);
  pick(screen.getByLabelText(`Açılış · ${part}`), picked);
  expect(reported).toEqual([expected]);
});

test('a time can be typed in one go', () => {
  function Opening() {
    const [time, setTime] = useState('16:00');
    return <TimeSelect label="Açılış" value={time} onChange={setTime} />;
  }
  render(<Opening />);
  const parts = screen.getAllByRole<HTMLSelectElement>('combobox');
  act(() => parts[0]?.focus());
  // Each key goes to whatever has the focus by then, so the test follows the field from the hours
  // to the minutes.
  for (const key of '22:35') fireEvent.keyDown(document.activeElement!, { key });
  expect(parts.map(({ value }) => value)).toEqual(['22', '35']);
});
