import { CircleAlert } from 'lucide-react';
import type { ReactNode } from 'react';

// Stands above a form's buttons; nothing without a text.
export function ErrorBox({ children }: { children: ReactNode }) {
  if (!children) return null;
  return (
    <div role="alert" className="flex gap-2.5 rounded-control bg-err-wash px-3.5 py-2.5 text-sm">
      <CircleAlert aria-hidden className="text-err" />
      <div className="min-w-0">{children}</div>
    </div>
  );
}
