import type { ReactNode } from 'react';

type SheetLineProps = {
  title: string;
  details: readonly (string | null | false)[];
  children?: ReactNode;
};

// One thing in a sheet's list, with what there is to say about it and to do with it.
export const SheetLine = ({ title, details, children }: SheetLineProps) => (
  <li className="flex items-center gap-3 border-t py-2.5 first:border-t-0">
    <div className="min-w-0 flex-1">
      <p className="truncate text-lg font-semibold">{title}</p>
      <p className="text-sm text-dim wrap-anywhere">{details.filter(Boolean).join(' · ')}</p>
    </div>
    {children}
  </li>
);
