// The tables screen shows every area of the floor, or only the one in focus.
export type AreaFocus = string | null;

export const toggleAreaFocus = (current: AreaFocus, areaId: string): AreaFocus =>
  current === areaId ? null : areaId;

export const isAreaVisible = (focus: AreaFocus, areaId: string) => focus === null || focus === areaId;

// An area that was deleted loses the focus that this device has stored.
export const resolveAreaFocus = (stored: AreaFocus, areaIds: readonly string[]): AreaFocus =>
  stored !== null && areaIds.includes(stored) ? stored : null;
