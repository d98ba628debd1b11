/*
 * Builds the app's dialogs on radix-ui, with its own scrim, focus return and scrolling by keys.
 * Dialog shares its open state and the handlers of useTypedWork through a context; the box reports
 * typing to them and the scrim reports presses beside it. Escape and the close buttons go through
 * radix-ui to onOpenChange instead. The caller owns the open state, so nothing closes until it
 * passes false for open.
 */
import { X } from 'lucide-react';
import { Dialog as DialogPrimitive } from 'radix-ui';
import { Presence } from 'radix-ui/internal';
import {
  type ComponentProps,
  createContext,
  type KeyboardEvent,
  type ReactNode,
  useContext,
  useState,
} from 'react';
import { Button, buttonVariants } from './button';
import { classes } from './classes';
import { keepFocus } from './focus';
import { useCountedDialog } from './open-dialogs';
import { Scrim } from './scrim';
import { useTypedWork } from './typed-work';

/**
 * Null outside a dialog, which is how useIsInDialog tells where it is.
 */
const DialogContext = createContext<(ReturnType<typeof useTypedWork> & { isOpen: boolean }) | null>(null);

export const useIsInDialog = () => useContext(DialogContext) !== null;

type DialogProps = {
  open: boolean;
  // Called with false when staff ask to close it.
  onOpenChange: (open: boolean) => void;
  children: ReactNode;
};

export function Dialog({ open, onOpenChange, children }: DialogProps) {
  useCountedDialog(open);
  const typedWork = useTypedWork(() => onOpenChange(false));
  return (
    <DialogContext value={{ isOpen: open, ...typedWork }}>
      <DialogPrimitive.Root open={open} onOpenChange={onOpenChange}>
        {children}
      </DialogPrimitive.Root>
    </DialogContext>
  );
}

type DialogContentProps = ComponentProps<typeof DialogPrimitive.Content> & { showCloseButton?: boolean };

/**
 * The close button is placed against the box, which is its positioned ancestor; DialogHeader
 * leaves room for it on the right.
 */
export function DialogContent({ showCloseButton = true, children, ...content }: DialogContentProps) {
  return (
    <DialogPrimitive.Portal>
      <DialogOverlay />
      <DialogBox {...content}>
        {children}
        {showCloseButton && (
          <DialogPrimitive.Close
            className={classes(buttonVariants({ variant: 'ghost', size: 'icon' }), 'absolute top-2 right-2')}
          >
            <X />
            <span className="sr-only">Close</span>
          </DialogPrimitive.Close>
        )}
      </DialogBox>
    </DialogPrimitive.Portal>
  );
}

// The one of radix-ui also keeps the page from scrolling, which ours never does, and for that has the browser work out the
// style of everything on screen anew.
function DialogOverlay() {
  const dialog = useContext(DialogContext);
  const isOpen = dialog?.isOpen ?? false;
  // Presence keeps the scrim mounted until its fade-out has ended. Meanwhile it takes no pointer
  // events, so a press already reaches the page behind it.
  return (
    <Presence.Root present={isOpen}>
      <Scrim
        data-state={isOpen ? 'open' : 'closed'}
        onPress={(event) => dialog?.pressBeside(event)}
        className="pointer-events-auto z-50 animate-fade-in data-[state=closed]:pointer-events-none! data-[state=closed]:animate-fade-out"
      />
    </Presence.Root>
  );
}

function DialogBox({ className, children, ...content }: ComponentProps<typeof DialogPrimitive.Content>) {
  // Handed over as an initializer, so keepFocus isn't called again on later renders and the box
  // keeps one focus object from opening to closing.
  const [focus] = useState(keepFocus);
  const dialog = useContext(DialogContext);
  // The caller's props are spread last: an onKeyDown or onKeyUp given to DialogContent replaces
  // the one here instead of joining it.
  return (
    <DialogPrimitive.Content
      asChild
      aria-modal
      onInput={dialog?.noteTyping}
      onEscapeKeyDown={(event) => {
        // Preventing the event stops radix-ui from closing the dialog, so the first Escape only
        // concerns the open list.
        if (closesItsList(document.activeElement)) event.preventDefault();
      }}
      onKeyDown={scrollBody}
      onKeyUp={showReached}
      // The scrim sees to presses.
      onPointerDownOutside={(event) => event.preventDefault()}
      onCloseAutoFocus={(event) => {
        // Holds radix-ui back from moving the focus itself, which would compete with giveBack.
        event.preventDefault();
        focus.giveBack();
      }}
      {...content}
    >
      <div
        ref={focus.watch}
        className={classes(
          'fixed inset-0 z-50 m-auto flex max-h-[calc(100dvh-3rem)] max-w-[calc(100vw-2rem)] flex-col overflow-clip soft:h-fit soft:w-140',
          'rounded-dialog border border-glass-border bg-(--surface) shadow-dialog outline-none soft:[--surface:var(--panel)]',
          'animate-zoom-in data-[state=closed]:animate-zoom-out',
          className,
        )}
      >
        {children}
      </div>
    </DialogPrimitive.Content>
  );
}

/**
 * Shares of the body's visible height. With 600 px in sight an arrow key moves 60 px and Page Down
 * 540 px, so a strip of what was just read stays visible.
 */
const KEY_SCROLLS: Readonly<Record<string, number>> = {
  ArrowDown: 0.1,
  ArrowUp: -0.1,
  PageDown: 0.9,
  PageUp: -0.9,
};

// While the box itself has the focus, the browser scrolls nothing inside it.
function scrollBody({ key, target, currentTarget }: KeyboardEvent<HTMLElement>) {
  const share = KEY_SCROLLS[key];
  // Keys without a share do nothing here, and a key pressed on a control inside the box is left to
  // that control.
  if (!share || target !== currentTarget) return;
  const body = currentTarget.querySelector('[data-dialog-body]');
  body?.scrollBy({ top: share * body.clientHeight });
}

// From the last control the Tab key leads back to the first one, which radix-ui doesn't scroll into sight.
function showReached({ key, target }: KeyboardEvent<HTMLElement>) {
  // Checked on key up because the focus has moved by then, so the target is the control reached.
  // With "nearest" a control already in sight doesn't move.
  if (key === 'Tab') (target as Element).scrollIntoView({ block: 'nearest' });
}

// A field that shows suggestions hears Escape before its dialog does.
const closesItsList = (focused: Element | null) =>
  focused?.matches('[role="combobox"][aria-expanded="true"]') ?? false;

export function DialogHeader({ className, ...header }: ComponentProps<'div'>) {
  return (
    <div
      className={classes(
        'flex min-h-15 shrink-0 flex-col justify-center border-b py-2 pr-14 pl-5',
        className,
      )}
      {...header}
    />
  );
}

/**
 * scrollBody finds this element by its data attribute. Being allowed to shrink below its content,
 * it scrolls by itself while header and footer stay in place.
 */
export function DialogBody({ className, ...body }: ComponentProps<'div'>) {
  return (
    <div
      data-dialog-body
      className={classes(
        // What is scrolled into sight keeps clear of the buttons that stick to the lower edge.
        'flex min-h-0 flex-1 scroll-pt-4.5 scroll-pb-22 flex-col gap-4 overflow-y-auto px-5 py-4.5 soft:*:shrink-0',
        className,
      )}
      {...body}
    />
  );
}

type DialogFooterProps = ComponentProps<'div'> & { showCloseButton?: boolean };

/**
 * Unlike in DialogContent, the close button has to be asked for here. It closes through radix-ui,
 * so it ends in the same onOpenChange(false).
 */
export function DialogFooter({ showCloseButton = false, className, children, ...footer }: DialogFooterProps) {
  return (
    <div className={classes('flex shrink-0 justify-end gap-2.5 border-t px-5 py-3.5', className)} {...footer}>
      {children}
      {showCloseButton && (
        <DialogPrimitive.Close asChild>
          <Button variant="outline">Close</Button>
        </DialogPrimitive.Close>
      )}
    </div>
  );
}

/**
 * radix-ui names the dialog for screen readers by this title.
 */
export function DialogTitle({ className, ...title }: ComponentProps<typeof DialogPrimitive.Title>) {
  return <DialogPrimitive.Title className={classes('text-lg font-semibold', className)} {...title} />;
}

export function DialogDescription({
  className,
  ...text
}: ComponentProps<typeof DialogPrimitive.Description>) {
  return <DialogPrimitive.Description className={classes('text-xs text-dim', className)} {...text} />;
}
