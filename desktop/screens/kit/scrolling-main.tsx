import type { ReactNode } from 'react';

// All of a screen below its bars. The room of the scroll bar is kept, so that nothing moves when it appears.
export const ScrollingMain = ({ children }: { children: ReactNode }) => (
  <main className="flex min-h-0 flex-1 flex-col gap-2 overflow-y-auto p-2 pr-0 [scrollbar-gutter:stable] xl:gap-3 xl:p-4 xl:pr-1.5">
    {children}
  </main>
);
