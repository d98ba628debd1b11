/*
 * Puts a heading with a line beside it above part of a report, and names the section for screen
 * readers.
 */
import type { ReactNode } from 'react';

export const ReportSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <section aria-label={title} className="flex flex-col gap-2">
    <h3 className="flex items-center gap-3 text-sm font-semibold after:h-px after:flex-1 after:bg-border">
      {title}
    </h3>
    {children}
  </section>
);
