import { CircleCheck, CircleX, TriangleAlert } from 'lucide-react';
import { createPortal } from 'react-dom';
import { classes } from './classes';
import { useIsInDialog } from './dialog';
import type { ToastMessage } from './use-toast';

const ICONS = { ok: CircleCheck, warn: TriangleAlert, err: CircleX };

const TONES = {
  ok: { frame: 'border-ok/60', icon: 'text-ok' },
  warn: { frame: 'border-warn/60', icon: 'text-warn' },
  err: { frame: 'border-err/60', icon: 'text-err' },
};

export function Toast({ toast }: { toast: ToastMessage | null }) {
  const isInDialog = useIsInDialog();
  if (!toast) return null;
  const Icon = ICONS[toast.variant];
  const { frame, icon } = TONES[toast.variant];
  return createPortal(
    <div
      role="status"
      aria-live="polite"
      className={classes(
        'fixed inset-x-4 mx-auto flex w-fit max-w-140 animate-fade-in items-center gap-2.5 rounded-card border bg-raised py-3 pr-4.5 pl-3.5 font-medium shadow-float',
        // A screen's toast lies beneath its dialogs, a dialog's own above it and away from its buttons.
        isInDialog ? 'top-5 z-50' : 'bottom-5 z-40',
        frame,
      )}
    >
      <Icon aria-hidden className={icon} />
      {toast.message}
    </div>,
    document.body,
  );
}
