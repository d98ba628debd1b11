/*
 * Plays a pointer and a keyboard on rows of a list, tiles on a plan and a separator between panes.
 * Each test renders a small host that keeps the order or counts the calls, then compares the
 * outcome with worked numbers. Pointer events fired on an element bubble to the window, where
 * `followPointer` listens from the press on, so moves count only until the lift or the cancel.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useRef, useState } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { DragHandle } from './drag-handle';
import { PaneSeparator } from './pane-separator';
import { useTileDrag } from './use-tile-drag';

afterEach(cleanup);

/**
 * Button 0, since a press with another one is ignored, and the same `pointerId` throughout, since
 * a follower hears only the pointer that pressed.
 */
const at = (clientX: number, clientY: number) => ({ clientX, clientY, button: 0, pointerId: 1 });

// A row is 56 px high, since nothing has a height here.
function Tables() {
  // `to` counts in the list without the row: table 2 sent from index 1 to 2 leaves 134, goes in
  // after the 3 and gives 1324.
  const [tables, setTables] = useState(['1', '2', '3', '4']);
  return (
    <ul>
      {tables.map((table, index) => (
        <li key={table}>
          <DragHandle
            label={`Masa ${table}`}
            index={index}
            count={tables.length}
            onMove={(to) => setTables(tables.toSpliced(index, 1).toSpliced(to, 0, table))}
          />
        </li>
      ))}
    </ul>
  );
}

const order = () => screen.getAllByRole('button').map((handle) => handle.title.at(-1));

test('a row follows the pointer, half a row only downwards, and stays within its list', () => {
  render(<Tables />);
  const handle = screen.getByTitle('Masa 2');
  fireEvent.pointerDown(handle, at(0, 100));
  // Travel counts from the press at 100. Downwards 28 px, half a row, are enough at 128; upwards
  // they aren't at 72, and it takes the 29 px at 71.
  const orders = [127, 128, 72, 71, -900, 900].map((y) => {
    fireEvent.pointerMove(handle, at(0, y));
    return order().join('');
  });
  expect(orders).toEqual(['1234', '1324', '1234', '2134', '2134', '1342']);

  fireEvent.pointerUp(handle, at(0, 900));
  fireEvent.pointerMove(handle, at(0, 100));
  expect(order().join('')).toBe('1342');

  fireEvent.pointerDown(handle, at(0, 100));
  // 56 px up are one row; the cancel then restores the order from before this press.
  fireEvent.pointerMove(handle, at(0, 44));
  expect(order().join('')).toBe('1324');
  fireEvent.pointerCancel(handle, at(0, 44));
  expect(order().join('')).toBe('1342');
});

test('a long list scrolls under a row that is held near its edge', async () => {
  const { container } = render(<Tables />);
  // Two of the four rows are in sight.
  container.style.overflowY = 'auto';
  container.getBoundingClientRect = () => new DOMRect(0, 0, 300, 112);
  Object.defineProperties(container, { clientHeight: { value: 112 }, scrollHeight: { value: 224 } });
  // Clamped as a browser does it: 224 px of content less the 112 in sight leave 112 to scroll.
  let top = 0;
  Object.defineProperty(container, 'scrollTop', {
    get: () => top,
    set: (px: number) => {
      top = Math.min(Math.max(px, 0), 112);
    },
  });

  const handle = screen.getByTitle('Masa 1');
  fireEvent.pointerDown(handle, at(0, 28));
  // The pointer's 82 px are less than one and a half rows. With 112 px of scrolling they make 194,
  // about three and a half rows, which brings row 1 to the end.
  fireEvent.pointerMove(handle, at(0, 110));
  await vi.waitFor(() => expect(order().join('')).toBe('2341'));
  fireEvent.pointerMove(handle, at(0, 2));
  await vi.waitFor(() => expect([order().join(''), top]).toEqual(['1234', 0]));
  fireEvent.pointerUp(handle, at(0, 2));
});

test('the arrow keys move a row too, and say where it has got to', () => {
  render(<Tables />);
  const handle = screen.getByTitle('Masa 2');
  // The second ArrowUp finds the row at the top already, and the letter does nothing, so one step
  // down from its old place remains.
  for (const key of ['ArrowUp', 'ArrowUp', 'ArrowDown', 'ArrowDown', 'a']) fireEvent.keyDown(handle, { key });
  expect(order()).toEqual(['1', '3', '2', '4']);
  expect(screen.getAllByRole('status').map((status) => status.textContent)).toEqual(['', '', '3 / 4', '']);
});

// Each axis is measured alone: 3 px on both stay below the 4 at which a drag begins, though the
// straight distance is above 4.
test.each([
  { name: 'a trembling finger', to: [103, 103], moves: 0, taps: 1 },
  { name: 'four pixels on one axis', to: [104, 100], moves: 1, taps: 0 },
])('on a plan, $name: $moves moves and $taps taps', ({ to: [x = 0, y = 0], moves, taps }) => {
  const [onMove, onTap] = [vi.fn(), vi.fn()];
  function Plan() {
    const box = useRef<HTMLDivElement>(null);
    const { press } = useTileDrag({ box, onMove, onTap });
    return (
      <div ref={box}>
        <button type="button" onPointerDown={(event) => press(event, 'table-1')}>
          Masa 1
        </button>
      </div>
    );
  }
  render(<Plan />);
  const tile = screen.getByRole('button');
  fireEvent.pointerDown(tile, at(100, 100));
  fireEvent.pointerMove(tile, at(x, y));
  fireEvent.pointerUp(tile, at(x, y));
  expect([onMove.mock.calls.length, onTap.mock.calls.length]).toEqual([moves, taps]);
});

test('a separator stays within its bounds, by mouse and by key', () => {
  const onChange = vi.fn();
  function Panes() {
    const pane = useRef<HTMLDivElement>(null);
    return (
      <>
        <div ref={pane} />
        <PaneSeparator
          label="Genişlik"
          orientation="vertical"
          value={710}
          min={320}
          max={720}
          step={24}
          pane={pane}
          valueAt={({ x }, { left }) => x - left}
          onChange={onChange}
        />
      </>
    );
  }
  render(<Panes />);
  const separator = screen.getByRole('separator');
  fireEvent.pointerDown(separator, at(710, 0));
  fireEvent.pointerMove(separator, at(100, 0));
  fireEvent.pointerMove(separator, at(400.4, 0));
  fireEvent.pointerUp(separator, at(400.4, 0));
  for (const key of ['ArrowRight', 'ArrowLeft', 'ArrowUp']) fireEvent.keyDown(separator, { key });
  // `value` stays 710, as the host ignores the changes. 100 is raised to 320, 400.4 is rounded,
  // 710 + 24 is cut to 720, 710 - 24 gives 686, and ArrowUp means nothing to a vertical separator.
  expect(onChange.mock.calls.flat()).toEqual([320, 400, 720, 686]);
});
