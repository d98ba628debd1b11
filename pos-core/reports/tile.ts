import type { TextKey, Translate } from '@core/translate';
import { formatKurus } from '@shared/domain/money/kurus';
import { type DeltaBadge, deltaBadge } from './delta-badge';

export type ValueTone = 'plain' | 'good' | 'loss' | 'warn';

// A headline figure with its texts, ready to show.
export type Tile = {
  label: string;
  value: string;
  // A figure that nobody records shows a dash and a note, never 0 and no comparison.
  available: boolean;
  unavailableNote?: string;
  hint?: string;
  badge?: DeltaBadge | null;
  previous?: string | null;
  // The previous figure as a screen reader says it.
  previousAria?: string;
  sub?: string | null;
  valueTone?: ValueTone;
  // One of the larger tiles of a first row.
  lead?: boolean;
};

const figure = (value: number | null, write: (value: number) => string) =>
  value === null ? { value: '—', available: false } : { value: write(value), available: true };

const moneyFigure = (kurus: number | null) => figure(kurus, formatKurus);
const countFigure = (count: number | null) => figure(count, String);

const FIGURES = { money: moneyFigure, count: countFigure };
export type FigureKind = keyof typeof FIGURES;

const previousFigure = (previous: number | null, kind: FigureKind) =>
  previous === null ? null : FIGURES[kind](previous).value;

export type ComparedFigure = {
  current: number;
  // Null when there is no period to compare with.
  previous: number | null;
  kind: FigureKind;
  lowerIsBetter?: boolean;
};

export function comparedFigure(
  { current, previous, kind, lowerIsBetter }: ComparedFigure,
  translate: Translate,
) {
  const previousText = previousFigure(previous, kind);
  return {
    ...FIGURES[kind](current),
    badge: deltaBadge(current, previous, lowerIsBetter),
    previous: previousText,
    ...(previousText !== null && {
      previousAria: translate('reports.kpi.prevPeriod', { value: previousText }),
    }),
  };
}

export type TileInput = Omit<ComparedFigure, 'current'> & {
  label: string;
  // Null when nobody records it.
  current: number | null;
  sub?: string;
  valueTone?: ValueTone;
  lead?: boolean;
  hint?: string;
  unavailableNote?: string;
};

export function tile(input: TileInput, translate: Translate): Tile {
  const { label, current, lead, hint } = input;
  if (current === null) {
    const unavailableNote = input.unavailableNote ?? translate('reports.genel.unavailableNote');
    return { label, ...FIGURES[input.kind](null), unavailableNote, hint, lead };
  }
  return {
    label,
    ...comparedFigure({ ...input, current }, translate),
    sub: input.sub ?? null,
    valueTone: input.valueTone ?? 'plain',
    lead,
    hint,
  };
}

type Figures = Record<string, number | null>;

// Tiles of the figures in a record, each beside the same figure of the period before.
export const tilesComparing =
  <Row extends Figures>(current: Row | null, previous: Row | null, translate: Translate) =>
  (labelKey: TextKey, figure: keyof Row, kind: FigureKind, options?: Partial<TileInput>): Tile =>
    tile(
      {
        label: translate(labelKey),
        current: current?.[figure] ?? null,
        previous: previous?.[figure] ?? null,
        kind,
        ...options,
      },
      translate,
    );

export const unrecordedTile = (labelKey: TextKey, hintKey: TextKey, translate: Translate) =>
  tile(
    { label: translate(labelKey), hint: translate(hintKey), current: null, previous: null, kind: 'count' },
    translate,
  );
