import type { ReactNode } from 'react';

type SectionHeadProps = { title: string; note: string | null; children?: ReactNode };

export const SectionHead = ({ title, note, children }: SectionHeadProps) => (
  <div className="flex min-h-8.5 items-center gap-1.5 pb-1">
    <h2 className="mr-auto flex flex-wrap items-baseline gap-x-2 text-lg font-semibold">
      {title}
      {note && <span className="text-sm font-normal text-dim">{note}</span>}
    </h2>
    {children}
  </div>
);
