/*
 * Frames a list with a header that stays in place while only the content below it scrolls.
 */
import type { ReactNode } from 'react';

type PanelProps = {
  /**
   * Also names the section for screen readers, so it should differ between panels.
   */
  title: string;
  // Why what stands below is not the newest.
  problem?: string | null;
  /**
   * Stands at the right end of the header and keeps its room, as a long title is cut off first.
   */
  action?: ReactNode;
  children: ReactNode;
};

// One of the two lists beside the map.
export const Panel = ({ title, problem, action, children }: PanelProps) => (
  <section
    aria-label={title}
    className="flex min-h-0 flex-col overflow-clip rounded-card border bg-panel shadow-card"
  >
    <header className="flex h-12 shrink-0 items-center gap-2 border-b pr-2 pl-4 max-xl:h-11 max-xl:pl-3">
      <div className="flex min-w-0 flex-1 flex-col">
        <h2 className="truncate text-lg/5 font-semibold">{title}</h2>
        {problem && (
          <span role="status" title={problem} className="truncate text-2xs text-err">
            {problem}
          </span>
        )}
      </div>
      {action}
    </header>
    <div className="min-h-0 flex-1 overflow-y-auto">{children}</div>
  </section>
);
