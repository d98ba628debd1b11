import { CircleCheck, CircleX, TriangleAlert } from 'lucide-react';
import { createPortal } from 'react-dom';
import { classes } from './classes';
import type { ToastMessage } from './use-toast';

const ICONS = { ok: CircleCheck, warn: TriangleAlert, err: CircleX };

const TONES = {
  ok: { frame: 'border-ok/60', icon: 'text-ok' },
  warn: { frame: 'border-warn/60', icon: 'text-warn' },
  err: { frame: 'border-err/60', icon: 'text-err' },
};

const STACK_ID = 'toasts';

// Every toast of the window stands in here, so that none covers another: at the bottom,
// or at the top while a dialog is open, where it hides none of its buttons.
function toastStack(): Element {
  const known = document.getElementById(STACK_ID);
  if (known) return known;
  const stack = document.createElement('div');
  stack.id = STACK_ID;
  stack.className =
    'pointer-events-none fixed inset-x-4 bottom-5 z-60 flex flex-col items-center gap-2 in-data-dialog:top-5 in-data-dialog:bottom-auto';
  // Dialogs hide whatever is beside them from assistive technology, but not what is marked so.
  stack.setAttribute('aria-live', 'off');
  document.body.append(stack);
  return stack;
}

export function Toast({ toast }: { toast: ToastMessage | null }) {
  if (!toast) return null;
  const Icon = ICONS[toast.variant];
  const { frame, icon } = TONES[toast.variant];
  return createPortal(
    <div
      role="status"
      aria-live="polite"
      className={classes(
        'flex max-w-140 animate-fade-in items-center gap-2.5 rounded-card border bg-raised py-3 pr-4.5 pl-3.5 font-medium shadow-float',
        frame,
      )}
    >
      <Icon aria-hidden className={icon} />
      {toast.message}
    </div>,
    toastStack(),
  );
}
