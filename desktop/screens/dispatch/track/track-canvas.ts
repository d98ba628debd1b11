import type { MapPoint } from '@shared/domain/delivery/distance';

// How both kinds of map draw a courier's day: lines below, marks above them, each in the order given here.

export const TRACK_LINES = {
  full: { widthPx: 3, opacity: 0.45, isDashed: false },
  plan: { widthPx: 3, opacity: 0.7, isDashed: true },
  // The driven road comes in two parts, see `drivenRoad`.
  done: { widthPx: 4, opacity: 1, isDashed: false },
  end: { widthPx: 4, opacity: 1, isDashed: false },
  off: { widthPx: 5, opacity: 1, isDashed: false },
} as const;
export type TrackLine = keyof typeof TRACK_LINES;
export const TRACK_LINE_NAMES = Object.keys(TRACK_LINES) as TrackLine[];

export const TRACK_MARKS = ['shop', 'delivery', 'courier'] as const;
type TrackMark = (typeof TRACK_MARKS)[number];

// A picture whose centre is the place.
export type Mark = { url: string; sizePx: number; position: MapPoint; opacity: number };

export const FIT_PADDING_PX = 48;

// Whatever is drawn again replaces what it drew before.
export type TrackCanvas = {
  drawLine: (line: TrackLine, paths: readonly (readonly MapPoint[])[], color: string) => void;
  drawMarks: (mark: TrackMark, marks: ReadonlyMap<string, Mark>) => void;
  fit: (points: readonly MapPoint[]) => void;
};
