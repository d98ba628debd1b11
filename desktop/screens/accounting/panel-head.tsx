import type { ReactNode } from 'react';

type PanelHeadProps = { id?: string; title: string; note: string; children?: ReactNode };

// A panel's name and the period that its figures are of.
export const PanelHead = ({ id, title, note, children }: PanelHeadProps) => (
  <header className="flex min-h-8.5 items-center gap-2">
    <h2 id={id} className="text-lg font-semibold whitespace-nowrap">
      {title}
    </h2>
    <span className="truncate text-sm text-dim">{note}</span>
    <div className="ml-auto flex shrink-0 items-center gap-2">{children}</div>
  </header>
);
