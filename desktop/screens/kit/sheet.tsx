/*
 * Shows a dialog that rises from the lower edge or slides in from the right, above the rest of the
 * page. Both forms only choose a place and an animation; one shared component brings the scrim,
 * the title, the ways to close and the handling of the focus. The sheet is open as long as it is
 * mounted: the caller takes it away when `onClose` is called.
 */
import { X } from 'lucide-react';
import { type ReactNode, useEffect, useId, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { classes } from './classes';
import { DialogBody } from './dialog';
import { keepFocus } from './focus';
import { IconButton } from './icon-button';
import { useCountedDialog } from './open-dialogs';
import { Scrim } from './scrim';
import { useTypedWork } from './typed-work';

type SheetProps = { title: string; onClose: () => void; children: ReactNode };

export function BottomSheet(sheet: SheetProps) {
  return (
    <Sheet {...sheet} className="inset-x-0 bottom-0 max-h-[80dvh] animate-rise rounded-t-dialog border-t" />
  );
}

export function SideSheet(sheet: SheetProps) {
  return <Sheet {...sheet} className="inset-y-0 right-0 w-95 max-w-[90vw] animate-slide-in border-l" />;
}

function Sheet({ title, onClose, children, className }: SheetProps & { className: string }) {
  const titleId = useId();
  // The box has a tabIndex of -1 so that a script can focus it, while Tab itself never stops at
  // it.
  const box = useKeyboardPlace();
  useCountedDialog(true);
  // Escape calls `onClose` directly, whereas a press on the scrim goes through `pressBeside`,
  // which shares its state with the typing noted in the box.
  useEscape(onClose);
  const { noteTyping, pressBeside } = useTypedWork(onClose);
  // Rendered into the body, so no parent that clips or scrolls can cut the sheet off. React events
  // still bubble to the parents in the component tree.
  return createPortal(
    <Scrim onPress={pressBeside} className="z-30 animate-fade-in">
      <div
        ref={box}
        tabIndex={-1}
        role="dialog"
        aria-modal
        aria-labelledby={titleId}
        onInput={noteTyping}
        className={classes(
          'absolute flex flex-col border-glass-border bg-panel shadow-dialog outline-none',
          className,
        )}
      >
        <div className="flex min-h-15 shrink-0 items-center justify-between gap-2 border-b pr-2 pl-5">
          <h2 id={titleId} className="text-lg font-semibold">
            {title}
          </h2>
          <SheetClose onClose={onClose} />
        </div>
        <DialogBody>{children}</DialogBody>
      </div>
    </Scrim>,
    document.body,
  );
}

export function SheetClose({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation();
  // The click event is kept from `onClose`, which takes no arguments.
  return (
    <IconButton label={t('common.close')} size="icon" onClick={() => onClose()}>
      <X />
    </IconButton>
  );
}

// The focus stays where it is until Tab is pressed, which goes on in the sheet instead of behind it. It comes back at the end.
function useKeyboardPlace() {
  const box = useRef<HTMLDivElement>(null);
  // Passed as an initialiser, `keepFocus` runs at the first render and not again at later ones, so
  // the effect works with one object until the end.
  const [focus] = useState(keepFocus);
  useEffect(() => {
    function hear({ key }: KeyboardEvent) {
      // A focus that is already in a dialog is left alone, be it this sheet or another one above
      // it.
      if (key !== 'Tab' || document.activeElement?.closest('[role="dialog"]')) return;
      // The browser then takes the step from here.
      box.current?.focus({ preventScroll: true });
    }
    const unwatch = focus.watch(box.current);
    window.addEventListener('keydown', hear);
    return () => {
      window.removeEventListener('keydown', hear);
      unwatch?.();
      // Comes after the listener and the watch have ended, so neither reacts to the focus going
      // back.
      focus.giveBack();
    };
  }, [focus]);
  return box;
}

// Whatever lies above the sheet has already claimed the key.
function useEscape(onEscape: () => void) {
  useEffect(() => {
    function hear(event: KeyboardEvent) {
      if (event.key === 'Escape' && !event.defaultPrevented) onEscape();
    }
    // On the window the key arrives after the elements below have handled it, so they have had the
    // chance to call `preventDefault`.
    window.addEventListener('keydown', hear);
    return () => window.removeEventListener('keydown', hear);
  }, [onEscape]);
}
