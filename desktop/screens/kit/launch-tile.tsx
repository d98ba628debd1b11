/*
 * Draws a tile that is a single button, with a picture above and the tag, title and arrow below.
 * The icon, hint and scene go on to `Picture` untouched, unless the tile is loading and bars take
 * their place.
 */
import { ArrowUpRight } from 'lucide-react';
import type { ComponentType, ReactNode } from 'react';
import { Placeholder } from './placeholder';

type LaunchTileProps = {
  // Above the title.
  tag: string;
  /**
   * Cut off after two lines, the tag after one.
   */
  title: string;
  /**
   * The component, not an element: `Picture` gives it its size.
   */
  icon: ComponentType<{ className?: string }>;
  // Under the icon.
  hint?: string | null;
  // In place of the icon, what goes on there right now.
  scene?: ReactNode;
  /**
   * Changes the picture alone: the tile can still be pressed unless `disabled` is set, too.
   */
  loading?: boolean;
  disabled?: boolean;
  onClick: () => void;
};

// A large way into a part of the program; it fills the place that it is given.
export function LaunchTile({ tag, title, loading = false, disabled, onClick, ...picture }: LaunchTileProps) {
  // Spans throughout, since a button may not hold block elements such as `div`.
  return (
    <button
      type="button"
      disabled={disabled}
      onClick={onClick}
      className="flex min-h-0 min-w-0 flex-col gap-3 rounded-card border bg-panel p-4 text-left shadow-card transition hover:border-border-strong active:scale-99 disabled:pointer-events-none disabled:opacity-50 max-xl:gap-2 max-xl:p-3"
    >
      <span className="flex min-h-0 w-full flex-1 flex-col">
        {loading ? <LoadingPicture /> : <Picture {...picture} />}
      </span>
      <span className="flex w-full items-end gap-2">
        <span className="min-w-0 flex-1">
          <span className="block truncate text-xs text-dim">{tag}</span>
          <span className="line-clamp-2 text-lg font-semibold">{title}</span>
        </span>
        <ArrowUpRight className="text-dim" />
      </span>
    </button>
  );
}

function Picture({ icon: Icon, hint, scene }: Pick<LaunchTileProps, 'icon' | 'hint' | 'scene'>) {
  // Takes the place of the hint as well.
  if (scene) return scene;
  return (
    <span className="flex flex-1 flex-col items-center justify-center gap-3 text-center text-sm text-dim">
      <span className="flex size-14 items-center justify-center rounded-card bg-wash text-ink">
        <Icon className="size-6" />
      </span>
      {hint}
    </span>
  );
}

/**
 * Grows like `Picture` does, so the tag and title stay at the bottom when the picture arrives.
 */
const LoadingPicture = () => (
  <span className="flex flex-1 flex-col justify-center gap-3">
    <Placeholder className="h-3.5 w-3/4" />
    <Placeholder className="h-3.5 w-full" />
    <Placeholder className="h-3.5 w-1/2" />
  </span>
);
