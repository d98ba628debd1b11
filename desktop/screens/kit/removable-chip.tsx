/*
 * A chip with a button that removes it, and that hands the keyboard focus to a neighbour when it
 * goes.
 */
import { X } from 'lucide-react';
import type { ReactNode } from 'react';
import { Button } from './button';
import { Chip } from './chip';

type RemovableChipProps = {
  // "Adana Dürüm çıkar"
  removeLabel: string;
  onRemove: () => void;
  disabled?: boolean;
  children: ReactNode;
};

export const RemovableChip = ({ removeLabel, onRemove, disabled, children }: RemovableChipProps) => (
  <Chip className="h-8.5 gap-0.5 pr-0.5 pl-3 text-sm">
    {children}
    <Button
      ref={passFocusOn}
      variant="ghost"
      size="icon-xs"
      aria-label={removeLabel}
      title={removeLabel}
      disabled={disabled}
      onClick={() => onRemove()}
      className="relative size-7.5 rounded-full after:absolute after:-inset-y-1.75 after:-right-1.75 after:left-0"
    >
      <X className="size-4" />
    </Button>
  </Chip>
);

// A chip that goes leaves the keyboard at the one beside it.
function passFocusOn(button: HTMLElement | null) {
  // React calls this returned cleanup when the button leaves. The function stands outside the
  // component to stay the same; an inline ref would be cleaned up at each drawing and move the
  // focus then.
  return () => {
    if (!button || document.activeElement !== button) return;
    const chip = button.parentElement;
    // The next chip comes before the previous one. A neighbour without a button is passed over.
    const neighbours = [chip?.nextElementSibling, chip?.previousElementSibling];
    neighbours
      .map((neighbour) => neighbour?.querySelector('button'))
      .find(Boolean)
      ?.focus();
  };
}
