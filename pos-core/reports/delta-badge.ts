// The change of a figure against the period before it.
export type DeltaBadge = {
  direction: 'up' | 'down' | 'flat';
  // Whether the change is good ("up") or bad ("down") news; null when nothing changed.
  tone: 'up' | 'down' | null;
  // Null when the figure was 0 before: a percentage would say nothing.
  label: string | null;
};

// "+12,5%", "-3,0%". Counted in whole tenths of a percent, so that an exact half is seen as one: it goes away
// from zero.
function percentDeltaLabel(current: number, previous: number): string | null {
  if (previous === 0) return current === 0 ? '0%' : null;
  const tenths = Math.round((Math.abs(current - previous) * 1000) / Math.abs(previous));
  const sign = { up: '+', down: '-', flat: '' }[deltaDirection(current, previous)];
  return `${sign}${Math.floor(tenths / 10)},${tenths % 10}%`;
}

function deltaDirection(current: number, previous: number): DeltaBadge['direction'] {
  if (current === previous) return 'flat';
  return current > previous ? 'up' : 'down';
}

function deltaTone(current: number, previous: number, lowerIsBetter: boolean): DeltaBadge['tone'] {
  if (current === previous) return null;
  return current > previous === lowerIsBetter ? 'down' : 'up';
}

export function deltaBadge(
  current: number,
  previous: number | null,
  lowerIsBetter = false,
): DeltaBadge | null {
  if (previous === null) return null;
  return {
    direction: deltaDirection(current, previous),
    tone: deltaTone(current, previous, lowerIsBetter),
    label: percentDeltaLabel(current, previous),
  };
}
