import type { Tile } from '@core/reports/tile';
import type { ReactNode } from 'react';
import { classes } from '../classes';
import { DeltaText } from './delta-text';

const VALUE_TONES = { plain: 'text-ink', good: 'text-ok', loss: 'text-err', warn: 'text-warn' };

// Six small tiles need a wide report; each row is full or has one rest.
const COLUMNS: Partial<Record<number, string>> = {
  1: 'grid-cols-1',
  2: 'grid-cols-2',
  3: 'grid-cols-3',
  5: 'grid-cols-3 @5xl:grid-cols-5',
  6: 'grid-cols-3 @6xl:grid-cols-6',
};

type SummaryTilesProps = {
  tiles: readonly Tile[];
  // In place of the usual columns.
  columns?: string;
  // What explains the figures, in the same panel.
  children?: ReactNode;
};

// One panel for the figures of a section, parted by hairlines, also where its last row isn't full.
// The outermost hairlines are clipped by a path, which holds on paper too.
export const SummaryTiles = ({ tiles, columns = COLUMNS[tiles.length], children }: SummaryTilesProps) => (
  <div className="@container shrink-0 break-inside-avoid rounded-card border bg-panel shadow-card">
    <div className="grid [clip-path:inset(0)]">
      <div className={classes('-mr-px -mb-px grid', columns ?? 'grid-cols-2 @4xl:grid-cols-4')}>
        {tiles.map((tile) => (
          <SummaryTile key={tile.label} {...tile} />
        ))}
      </div>
    </div>
    {children && <div className="border-t">{children}</div>}
  </div>
);

// What doesn't fit beside the other stands below it.
const LINE = 'flex flex-wrap items-baseline justify-between gap-x-2';

function SummaryTile({ available, badge, lead, valueTone = 'plain', ...tile }: Tile) {
  return (
    <dl
      title={tile.hint}
      className={classes(
        'flex min-w-0 flex-col border-r border-b px-3 text-xs text-dim xl:px-4',
        lead ? 'gap-1 py-3' : 'py-2.5',
      )}
    >
      <dt className="truncate">{tile.label}</dt>
      <dd className={LINE}>
        <span
          className={classes(
            'font-semibold',
            lead ? 'text-2xl' : 'text-lg',
            available && VALUE_TONES[valueTone],
          )}
        >
          {tile.value}
        </span>
        {!available && <span className="ml-auto text-right">{tile.unavailableNote}</span>}
        {available && badge && <DeltaText badge={badge} className="ml-auto" />}
      </dd>
      {available && (tile.sub || tile.previous) && (
        <dd className={LINE}>
          <span>{tile.sub}</span>
          {tile.previous && (
            <span title={tile.previousAria} className="ml-auto">
              <span className="sr-only">{tile.previousAria}</span>
              <span aria-hidden>{tile.previous}</span>
            </span>
          )}
        </dd>
      )}
      {tile.hint && <dd className="sr-only">{tile.hint}</dd>}
    </dl>
  );
}
