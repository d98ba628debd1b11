import type { ReactNode } from 'react';

type DetailSectionProps = { title: string; children: ReactNode };

// Two short ones stand side by side.
export function DetailSection({ title, children }: DetailSectionProps) {
  return (
    <section className="min-w-0 grow basis-72">
      <h3 className="mb-1 text-xs text-dim">{title}</h3>
      {children}
    </section>
  );
}
