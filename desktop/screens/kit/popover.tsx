/*
 * Wraps the Radix popover with the look of the kit and its own handling of focus and outside
 * presses. The content goes through a portal into a panel, which on mounting begins to watch focus
 * and presses, and on closing hands the focus back. Both watches end when the panel leaves the
 * page.
 */
import { Popover as PopoverPrimitive } from 'radix-ui';
import { type ComponentProps, useCallback, useState } from 'react';
import { classes } from './classes';
import { keepFocus } from './focus';

export const Popover = PopoverPrimitive.Root;
export const PopoverTrigger = PopoverPrimitive.Trigger;
export const PopoverAnchor = PopoverPrimitive.Anchor;

type PopoverContentProps = ComponentProps<typeof PopoverPrimitive.Content>;

export function PopoverContent(content: PopoverContentProps) {
  return (
    <PopoverPrimitive.Portal>
      <PopoverPanel {...content} />
    </PopoverPrimitive.Portal>
  );
}

/**
 * A component of its own inside the portal, so its state begins anew with each opening.
 */
function PopoverPanel({
  align = 'center',
  sideOffset = 8,
  collisionPadding = 8,
  onCloseAutoFocus,
  className,
  children,
  ...content
}: PopoverContentProps) {
  // Passed uncalled: React runs keepFocus once per mounted panel, not at each drawing.
  const [focus] = useState(keepFocus);
  // The function must stay the same between drawings, or React would stop and restart both watches
  // each time.
  const watch = useCallback(
    (panel: HTMLElement | null) => {
      const stops = [focus.watch(panel), takePressesOnScrimsBelow(panel)];
      return () => {
        for (const stop of stops) stop?.();
      };
    },
    [focus],
  );
  return (
    <PopoverPrimitive.Content
      asChild
      align={align}
      sideOffset={sideOffset}
      collisionPadding={collisionPadding}
      onCloseAutoFocus={(event) => {
        onCloseAutoFocus?.(event);
        // A caller that has prevented the default has placed the focus itself. Otherwise Radix is
        // kept from moving it, and giveBack does so.
        if (event.defaultPrevented) return;
        event.preventDefault();
        focus.giveBack();
      }}
      {...content}
    >
      <div
        ref={watch}
        className={classes(
          'z-50 max-h-(--radix-popover-content-available-height) animate-fade-in overflow-y-auto rounded-card border border-glass-border bg-glass shadow-float backdrop-blur-sm outline-none soft:p-2',
          className,
        )}
      >
        {children}
      </div>
    </PopoverPrimitive.Content>
  );
}

// A press beside a popover closes it alone: without a mouse press, the dialog below stays open.
function takePressesOnScrimsBelow(panel: HTMLElement | null) {
  if (!panel) return;
  function take(event: PointerEvent) {
    const pressed = event.target as Element;
    // True when the panel comes after the pressed element in the document. A scrim that comes
    // after the panel keeps its press.
    const isBelow = pressed.compareDocumentPosition(panel as Element) & Node.DOCUMENT_POSITION_FOLLOWING;
    // Preventing pointerdown suppresses the mousedown that follows, and that is what a Scrim
    // closes on.
    if (isBelow && pressed.matches('[data-scrim]')) event.preventDefault();
  }
  document.addEventListener('pointerdown', take);
  return () => document.removeEventListener('pointerdown', take);
}
