import { CircleAlert } from 'lucide-react';
import { type ReactNode, useLayoutEffect, useRef } from 'react';

// Stands above a form's buttons; nothing without a text.
export const ErrorBox = ({ children }: { children: ReactNode }) => children && <Box>{children}</Box>;

function Box({ children }: { children: ReactNode }) {
  const box = useRef<HTMLDivElement>(null);
  const reason = typeof children === 'string' ? children : null;

  // In a small window the end of a long form, and so why it was refused, would stay out of sight.
  useLayoutEffect(() => {
    if (box.current?.closest('form')) box.current.scrollIntoView({ block: 'nearest' });
  }, [reason]);

  return (
    <div ref={box} role="alert" className="flex gap-2.5 rounded-control bg-err-wash px-3.5 py-2.5 text-sm">
      <CircleAlert aria-hidden className="text-err" />
      <div className="min-w-0">{children}</div>
    </div>
  );
}
