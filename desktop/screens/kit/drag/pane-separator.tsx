import type { KeyboardEvent, PointerEvent, RefObject } from 'react';
import { classes } from '../classes';
import { useLatest } from '../use-latest';
import { followPointer } from './follow-pointer';

const KEY_STEPS = {
  vertical: { ArrowLeft: -1, ArrowRight: 1 },
  horizontal: { ArrowUp: -1, ArrowDown: 1 },
} as const;

type PaneSeparatorProps = {
  label: string;
  // Vertical: it stands between panes that lie side by side.
  orientation: keyof typeof KEY_STEPS;
  value: number;
  min: number;
  max: number;
  // How far an arrow key goes.
  step: number;
  // What is measured; it keeps the place that it has when the press begins.
  pane: RefObject<HTMLElement | null>;
  // The value at a point of the screen.
  valueAt: (point: { x: number; y: number }, pane: DOMRect) => number;
  onChange: (value: number) => void;
  className?: string;
};

// The gap between two panes, which one drags; a short handle shows where.
export function PaneSeparator({
  label,
  orientation,
  value,
  min,
  max,
  step,
  pane,
  valueAt,
  onChange,
  className,
}: PaneSeparatorProps) {
  const latest = useLatest(onChange);
  const isVertical = orientation === 'vertical';

  const change = (wanted: number) => latest.current(Math.round(Math.min(Math.max(wanted, min), max)));

  function press(event: PointerEvent<HTMLElement>) {
    const box = pane.current?.getBoundingClientRect();
    if (event.button !== 0 || !box) return;
    followPointer(event, {
      onMove: ({ clientX, clientY }) => change(valueAt({ x: clientX, y: clientY }, box)),
    });
  }

  function pressKey(event: KeyboardEvent) {
    const direction = (KEY_STEPS[orientation] as Readonly<Record<string, number>>)[event.key];
    if (!direction) return;
    event.preventDefault();
    change(value + direction * step);
  }

  return (
    // biome-ignore lint/a11y/useSemanticElements: a rule can't be dragged.
    <div
      role="separator"
      aria-label={label}
      title={label}
      aria-orientation={orientation}
      aria-valuenow={value}
      aria-valuemin={min}
      aria-valuemax={max}
      tabIndex={0}
      onPointerDown={press}
      onKeyDown={pressKey}
      className={classes(
        // Above the panes, into which its place for fingers reaches.
        'group relative z-10 grid touch-none place-items-center rounded-control select-none pointer-coarse:after:absolute pointer-coarse:after:-inset-3',
        isVertical ? 'cursor-col-resize' : 'cursor-row-resize',
        className,
      )}
    >
      <span
        className={classes(
          'rounded-full bg-border-strong opacity-60 transition group-hover:bg-accent group-hover:opacity-100 group-active:bg-accent group-active:opacity-100',
          isVertical ? 'h-9 w-1' : 'h-1 w-9',
        )}
      />
    </div>
  );
}
