/*
 * Sets a small heading above whatever content a section is given.
 */
import type { ReactNode } from 'react';

export const CallerSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <section>
    <h3 className="mb-1.5 text-xs font-semibold text-dim">{title}</h3>
    {children}
  </section>
);
