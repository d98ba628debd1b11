import { GripVertical } from 'lucide-react';
import { type KeyboardEvent, type PointerEvent, useEffect, useRef, useState } from 'react';
import { IconButton } from '../icon-button';
import { useLatest } from '../use-latest';
import { followPointer } from './follow-pointer';
import { createRowTravel } from './row-travel';

type DragHandleProps = {
  // "Masa 5 — sırayı sürükle"
  label: string;
  // The row's place in its list, from 0.
  index: number;
  count: number;
  onMove: (to: number) => void;
  disabled?: boolean;
};

const USUAL_ROW_PX = 56;

const KEY_STEPS: Readonly<Record<string, number>> = { ArrowUp: -1, ArrowDown: 1 };

const rowOf = (handle: HTMLElement | null) => handle?.closest<HTMLElement>('tr, li');

// Moves the row that holds it, as tall as the others: the row follows the pointer place by place, or the arrow keys.
export function DragHandle({ label, index, count, onMove, disabled }: DragHandleProps) {
  const [isDragged, setIsDragged] = useState(false);
  const [tellsPlace, setTellsPlace] = useState(false);
  const list = useLatest({ index, onMove });
  const status = useRef<HTMLSpanElement>(null);

  // A row that the keys have moved out of sight.
  useEffect(() => {
    if (tellsPlace) rowOf(status.current)?.scrollIntoView({ block: 'nearest' });
  }, [tellsPlace, index]);

  function moveTo(place: number) {
    const to = Math.min(Math.max(place, 0), count - 1);
    if (to !== list.current.index) list.current.onMove(to);
  }

  function press(event: PointerEvent<HTMLElement>) {
    if (event.button !== 0) return;
    const row = rowOf(event.currentTarget);
    if (!row) return;
    const rowPx = row.offsetHeight || USUAL_ROW_PX;
    const travel = createRowTravel(row, event.clientY, (px) => moveTo(index + Math.round(px / rowPx)));
    followPointer(event, {
      onMove: ({ clientY }) => travel.follow(clientY),
      onEnd: (isBrokenOff) => {
        travel.end();
        if (isBrokenOff) moveTo(index);
        setIsDragged(false);
        row.removeAttribute('data-dragged');
      },
    });
    setIsDragged(true);
    setTellsPlace(false);
    // A row that asked by `:has()` what it holds would slow down every change of a long list.
    row.setAttribute('data-dragged', '');
  }

  function pressKey(event: KeyboardEvent) {
    const step = KEY_STEPS[event.key];
    if (!step) return;
    event.preventDefault();
    setTellsPlace(true);
    moveTo(index + step);
  }

  return (
    <>
      <IconButton
        label={label}
        size="icon-xs"
        disabled={disabled}
        data-dragged={isDragged || undefined}
        onPointerDown={press}
        onKeyDown={pressKey}
        onBlur={() => setTellsPlace(false)}
        className="cursor-grab! touch-none active:scale-100 data-dragged:cursor-grabbing! data-dragged:text-accent"
      >
        <GripVertical />
      </IconButton>
      <span ref={status} role="status" className="sr-only">
        {tellsPlace && `${index + 1} / ${count}`}
      </span>
    </>
  );
}
