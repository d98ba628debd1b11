/*
 * Plays sequences of touch events on three real buttons and checks which presses pressWithTwoHands
 * makes of them, and in what order. Each row's steps become pointer events with a set position,
 * time and finger; they bubble to the window, where the listeners registered once below hear them.
 * A click that results writes the dish's name into the shared array, which is emptied before each
 * row.
 */
import { createEvent, fireEvent } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { pressWithTwoHands } from './two-hands';

vi.useFakeTimers();
pressWithTwoHands();

const pressed: string[] = [];
/**
 * The names keep the order of the buttons in the body, so one index finds both the button and its
 * default finger: Ayran 0, Kola 1, Su 2. Nothing else may be appended to the body.
 */
const dishes = ['Ayran', 'Kola', 'Su'].map((name) => {
  const dish = document.createElement('button');
  dish.onclick = () => pressed.push(name);
  document.body.append(dish);
  return name;
});
beforeEach(() => {
  // Emptied in place, because the click handlers hold this very array.
  pressed.length = 0;
});

type Step = readonly [
  type: 'pointerDown' | 'pointerUp' | 'pointerCancel',
  dish: string,
  atPx?: number,
  atMs?: number,
  finger?: number,
];

// The browser itself makes a press of a finger that is alone on the screen.
test.each<{ name: string; steps: readonly Step[]; ordered: readonly string[] }>([
  {
    name: 'two dishes at once',
    steps: [
      ['pointerDown', 'Ayran'],
      ['pointerDown', 'Kola'],
      ['pointerUp', 'Kola'],
      ['pointerUp', 'Ayran', 3],
    ],
    ordered: ['Kola', 'Ayran'],
  },
  {
    name: 'three dishes, each before the finger on the last one has left',
    steps: [
      ['pointerDown', 'Ayran'],
      ['pointerDown', 'Kola'],
      ['pointerUp', 'Ayran'],
      ['pointerDown', 'Su'],
      ['pointerUp', 'Kola'],
      ['pointerUp', 'Su'],
    ],
    ordered: ['Ayran', 'Kola', 'Su'],
  },
  {
    name: 'one dish with two fingertips',
    steps: [
      ['pointerDown', 'Ayran'],
      ['pointerDown', 'Ayran', 9, 0, 1],
      ['pointerUp', 'Ayran'],
      ['pointerUp', 'Ayran', 9, 0, 1],
    ],
    ordered: ['Ayran'],
  },
  {
    name: 'one dish after the other',
    steps: [
      ['pointerDown', 'Ayran'],
      ['pointerUp', 'Ayran'],
      ['pointerDown', 'Kola'],
      ['pointerUp', 'Kola'],
    ],
    ordered: [],
  },
  {
    name: 'a dish, while another finger drags',
    steps: [
      ['pointerDown', 'Ayran'],
      ['pointerDown', 'Kola'],
      ['pointerUp', 'Ayran', 80],
      ['pointerUp', 'Kola'],
    ],
    ordered: ['Kola'],
  },
  {
    name: 'a dish, while the other hand rests on the screen',
    steps: [
      ['pointerDown', 'Ayran'],
      ['pointerDown', 'Kola', 0, 900],
      ['pointerUp', 'Kola', 0, 1000],
      ['pointerUp', 'Ayran', 0, 1100],
    ],
    ordered: ['Kola'],
  },
  {
    name: 'two fingers that scroll',
    steps: [
      ['pointerDown', 'Ayran'],
      ['pointerDown', 'Kola'],
      ['pointerCancel', 'Ayran'],
      ['pointerCancel', 'Kola'],
    ],
    ordered: [],
  },
])('$name', ({ steps, ordered }) => {
  const down = new Set<number>();
  for (const [type, name, clientX = 0, atMs = 0, pointerId = dishes.indexOf(name)] of steps) {
    // Worked out before the set changes: a finger is primary only if no other is down. In the row
    // with three dishes Su comes down while Kola is held, so it is not primary and both still
    // count as several.
    const isPrimary = down.size === 0;
    if (type === 'pointerDown') down.add(pointerId);
    else down.delete(pointerId);
    const dish = document.body.children[dishes.indexOf(name)]!;
    const event = createEvent[type](dish, { pointerType: 'touch', pointerId, isPrimary, clientX });
    // An event's own timeStamp is read-only, so a property on the event itself hides it. Kola,
    // down at 900 and up at 1000, is a press of 100 ms; Ayran, held from 0 to 1100, passes the
    // limit of 500.
    fireEvent(dish, Object.defineProperty(event, 'timeStamp', { value: atMs }));
    // A press is sent from a timeout. Running it after each step keeps the names in the order in
    // which the fingers left.
    vi.runAllTimers();
  }
  expect(pressed).toEqual(ordered);
});
