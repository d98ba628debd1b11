import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import type { ReactNode } from 'react';

// What a tile shows in place of its icon: the figure that sums it up, and below it as many entries as fit as a whole.
export const Scene = ({ summary, children }: { summary: string; children: ReactNode }) => (
  <>
    <Chip className="mb-2">{summary}</Chip>
    {/* What does not fit wraps into a second column, outside the tile. */}
    <span className="flex min-h-0 flex-1 flex-col flex-wrap content-start overflow-hidden">{children}</span>
  </>
);

type SceneEntryProps = { title: ReactNode; detail: string; amount: string; isDense?: boolean };

export const SceneEntry = ({ title, detail, amount, isDense = false }: SceneEntryProps) => (
  <span
    className={classes(
      'flex max-h-15 w-full grow items-center gap-2 not-first:border-t',
      isDense ? 'text-sm max-xl:text-2xs' : 'py-2 text-lg max-xl:py-1 max-xl:text-sm',
    )}
  >
    <span className="min-w-0 flex-1">
      <span className="block truncate font-semibold">{title}</span>
      <span className="block truncate text-xs text-dim max-xl:text-2xs">{detail}</span>
    </span>
    <span className="font-semibold">{amount}</span>
  </span>
);
