import { CircleAlert } from 'lucide-react';
import type { ReactNode } from 'react';

// In a small window the end of a long form, and so why it was refused, would stay out of sight.
const showInForm = (box: HTMLElement | null) => {
  if (box?.closest('form')) box.scrollIntoView({ block: 'nearest' });
};

// Stands above a form's buttons; nothing without a text.
export function ErrorBox({ children }: { children: ReactNode }) {
  if (!children) return null;
  return (
    <div
      ref={showInForm}
      role="alert"
      className="flex scroll-mb-24 gap-2.5 rounded-control bg-err-wash px-3.5 py-2.5 text-sm"
    >
      <CircleAlert aria-hidden className="text-err" />
      <div className="min-w-0">{children}</div>
    </div>
  );
}
