/*
 * Checks how a Select answers to typed letters, in both of its modes. Without actsAtOnce each
 * matching letter chooses right away; with it, letters only move the shown value until Enter or
 * leaving the field chooses it. A small list records the choices and the keys that got through.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { afterEach, expect, test } from 'vitest';
import { Select } from './select';

// A list left over from the first test would make getByRole find two.
afterEach(cleanup);

const HOURS = ['--', '20', '21', '22'];

// What is stored follows, as in the screens.
function openList(actsAtOnce: boolean) {
  const chosen: string[] = [];
  const heardBeside: string[] = [];
  function List() {
    const [hour, setHour] = useState('--');
    return (
      <Select
        actsAtOnce={actsAtOnce}
        value={hour}
        onChange={(next) => {
          setHour(next);
          chosen.push(next);
        }}
      >
        {HOURS.map((each) => (
          <option key={each}>{each}</option>
        ))}
      </Select>
    );
  }
  render(<List />);
  const list = screen.getByRole<HTMLSelectElement>('combobox');
  const type = (...keys: string[]) => {
    // fireEvent returns false once a handler has prevented the default, so only keys the list left
    // alone are noted.
    for (const key of keys) if (fireEvent.keyDown(list, { key })) heardBeside.push(key);
  };
  return { list, chosen, heardBeside, type };
}

test('a list chooses what was typed, letter by letter, and keeps the letters to itself', () => {
  const { list, chosen, heardBeside, type } = openList(false);
  type('2', '2');
  // "2" finds 20 first, then "22" finds 22. splice(0) also empties the record for the next step.
  expect(chosen.splice(0)).toEqual(['20', '22']);
  // Leaving the field ends the typed word, so the next "2" starts a new one.
  fireEvent.blur(list);
  type('2', '1', 'Enter');
  expect(chosen.splice(0)).toEqual(['20', '21']);
  fireEvent.blur(list);
  // There is none from 24 on.
  type('2', '4');
  // No option begins with "24", so the list ends up at 21, where it stood before.
  expect(list.value).toBe('21');
  expect(heardBeside).toEqual(['Enter']);
});

test('where a choice acts at once, keys only find it', async () => {
  const { list, chosen, heardBeside, type } = openList(true);
  type('2', '2');
  expect(list.value).toBe('22');
  expect(chosen).toEqual([]);
  type('Enter');
  expect(chosen.splice(0)).toEqual(['22']);
  // Here Enter is used up by the choice; in the other mode it got through.
  expect(heardBeside).toEqual([]);

  type('2', '1', 'Escape');
  // Escape drops the 21 that was only found and returns to the last choice.
  expect(list.value).toBe('22');
  type('2', '0');
  expect(chosen).toEqual([]);
  fireEvent.blur(list);
  expect(chosen.splice(0)).toEqual(['20']);

  // The list that a key has opened.
  type('Enter');
  // Lets timers without delay run after Enter, before the change comes.
  await new Promise((resolve) => setTimeout(resolve));
  fireEvent.change(list, { target: { value: '21' } });
  // A pick from the opened list counts at once, without Enter or blur.
  expect(chosen).toEqual(['21']);
});
