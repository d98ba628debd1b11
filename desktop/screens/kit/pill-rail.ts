// The rounded rail of tabs and of choices that stand side by side, and the pills in it.
export const RAIL = 'flex h-9.5 gap-1 rounded-full border p-0.75';

export const PILL = [
  'flex flex-1 items-center justify-center gap-2 rounded-full px-3.5 text-sm font-medium whitespace-nowrap text-dim transition max-xl:px-2.5 max-xl:text-xs',
  'hover:text-ink disabled:pointer-events-none disabled:opacity-50',
  'aria-pressed:bg-ink aria-pressed:text-bg aria-selected:bg-ink aria-selected:text-bg',
  'aria-[current=page]:bg-ink aria-[current=page]:text-bg',
  // A finger needs more room than the eye.
  'relative after:absolute after:inset-x-0 after:-inset-y-1.75',
].join(' ');
