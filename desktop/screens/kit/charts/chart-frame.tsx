import { type ChartGeometry, pointX, scaleY } from '@core/reports/chart-geometry';
import { type KeyboardEvent, type ReactNode, useState } from 'react';
import { useElementSize } from './use-element-size';

const HEIGHT = 208;
const MIN_WIDTH = 320;
const MIN_PLOT_WIDTH = 160;
const TOP = 14;
const PLOT_HEIGHT = 168;
const RIGHT = 12;

export type ChartPoint = {
  key: string;
  // The point in one line, for a screen reader.
  reading: string;
  // Stands under its place.
  label?: string | null;
};

export type Plot = ChartGeometry & {
  // Each point has as much room.
  slot: number;
  bottom: number;
  x: (index: number) => number;
  y: (value: number) => number;
};

type ChartFrameProps = {
  name: string;
  points: readonly ChartPoint[];
  axisMax: number;
  formatTick: (value: number) => string;
  // Room for the texts of the axis.
  left: number;
  // What is shown of the point under the pointer, or of the one that has the focus.
  readout: (index: number) => ReactNode;
  children: (plot: Plot, shown: number | null) => ReactNode;
};

// Grid, axis texts and places of a chart. Tab reaches one of its points, the arrow keys the others.
export function ChartFrame({ name, points, axisMax, formatTick, left, readout, children }: ChartFrameProps) {
  const { ref, width: room } = useElementSize();
  const [pointed, setPointed] = useState<number | null>(null);
  const [focused, setFocused] = useState<number | null>(null);
  const [lastFocused, setLastFocused] = useState(0);

  const count = points.length;
  const width = Math.max(room, MIN_WIDTH);
  const plotWidth = Math.max(width - left - RIGHT, MIN_PLOT_WIDTH);
  const bottom = TOP + PLOT_HEIGHT;
  const plot: Plot = {
    left,
    width: plotWidth,
    top: TOP,
    height: PLOT_HEIGHT,
    slot: plotWidth / Math.max(count, 1),
    bottom,
    x: (index) => pointX(index, count, left, plotWidth),
    y: (value) => scaleY(value, axisMax, TOP, PLOT_HEIGHT),
  };
  const asked = pointed ?? focused;
  const shown = asked !== null && asked < count ? asked : null;

  return (
    // Where the head beside it takes another line, the drawings keep theirs.
    <div ref={ref} className="relative mt-auto min-w-0">
      {shown !== null && (
        <Readout x={plot.x(shown)} share={(plot.x(shown) - left) / plotWidth} chartWidth={width}>
          {readout(shown)}
        </Readout>
      )}
      {/* Paper may be narrower than the window, and then the drawing shrinks with it. Long amounts on the axis reach into the margin. */}
      {/* biome-ignore lint/a11y/useSemanticElements: a drawing takes no fieldset. */}
      <svg
        viewBox={`0 0 ${width} ${HEIGHT}`}
        role="group"
        aria-label={name}
        className="mx-auto block w-full overflow-visible text-xs"
        style={{ maxWidth: width }}
        onPointerLeave={() => setPointed(null)}
      >
        <g aria-hidden>
          {[0, 0.5, 1].map((share) => (
            <g key={share}>
              <line
                x1={left}
                x2={left + plotWidth}
                y1={plot.y(share * axisMax)}
                y2={plot.y(share * axisMax)}
                className="stroke-border"
              />
              <text x={left - 10} y={plot.y(share * axisMax) + 4} textAnchor="end" className="fill-dim">
                {formatTick(share * axisMax)}
              </text>
            </g>
          ))}
          {shown !== null && (
            <rect
              x={plot.x(shown) - plot.slot / 2}
              y={TOP}
              width={plot.slot}
              height={PLOT_HEIGHT}
              rx={Math.min(6, plot.slot / 2)}
              className="fill-wash-strong"
            />
          )}
          {children(plot, shown)}
          {points.map(
            ({ key, label }, index) =>
              label && (
                <text key={key} x={plot.x(index)} y={200} textAnchor="middle" className="fill-dim">
                  {label}
                </text>
              ),
          )}
        </g>
        {points.map(({ key, reading }, index) => (
          // biome-ignore lint/a11y/noInteractiveElementToNoninteractiveRole: it is read off, not pressed.
          <g
            key={key}
            role="img"
            aria-label={reading}
            tabIndex={index === Math.min(lastFocused, count - 1) ? 0 : -1}
            onPointerEnter={() => setPointed(index)}
            onFocus={() => {
              setFocused(index);
              setLastFocused(index);
            }}
            onBlur={() => setFocused(null)}
            onKeyDown={focusNeighbour}
          >
            <rect
              x={plot.x(index) - plot.slot / 2}
              y={TOP}
              width={plot.slot}
              height={HEIGHT - TOP - 6}
              className="fill-transparent"
            />
          </g>
        ))}
      </svg>
    </div>
  );
}

const NEIGHBOURS: Partial<Record<string, (point: Element) => Element | null | undefined>> = {
  ArrowLeft: (point) => point.previousElementSibling,
  ArrowRight: (point) => point.nextElementSibling,
  Home: (point) => point.parentElement?.querySelector('[role="img"]'),
  End: (point) => point.parentElement?.lastElementChild,
};

function focusNeighbour(event: KeyboardEvent<SVGGElement>) {
  const neighbour = NEIGHBOURS[event.key]?.(event.currentTarget);
  if (neighbour === undefined) return;
  event.preventDefault();
  if (neighbour instanceof SVGElement && neighbour.role === 'img') neighbour.focus();
}

type ReadoutProps = { x: number; share: number; chartWidth: number; children: ReactNode };

// Above the plot, so that it hides none of the figures; at either end it stays within the chart.
const Readout = ({ x, share, chartWidth, children }: ReadoutProps) => (
  <div
    aria-hidden
    className="pointer-events-none absolute bottom-[calc(100%-14px)] z-1 grid grid-cols-[auto_auto_auto] items-center gap-x-2 rounded-control border border-glass-border bg-glass px-3 py-2 text-xs whitespace-nowrap shadow-float print:hidden"
    style={{ left: `${(x / chartWidth) * 100}%`, translate: `${share * -100}%` }}
  >
    {children}
  </div>
);

export const ReadoutTitle = ({ children }: { children: ReactNode }) => (
  <span className="col-span-3 font-semibold">{children}</span>
);

type ReadoutRowProps = { mark?: ReactNode; name: string; value: string };

export const ReadoutRow = ({ mark, name, value }: ReadoutRowProps) => (
  <>
    <span>{mark}</span>
    <span className="text-dim">{name}</span>
    <span className="text-right font-semibold">{value}</span>
  </>
);
