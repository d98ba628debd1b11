import { type KeyboardEvent, type ReactNode, useId, useState } from 'react';
import { classes } from './classes';
import { Popover, PopoverAnchor, PopoverContent } from './popover';
import { TextInput, type TextInputProps } from './text-input';

type SuggestInputProps<Item> = Omit<
  TextInputProps,
  'children' | 'onFocus' | 'onBlur' | 'onClick' | 'onKeyDown'
> & {
  suggestions: readonly Item[];
  // What the list offers, for screen readers.
  listLabel: string;
  keyOf: (item: Item) => string;
  children: (item: Item) => ReactNode;
  onPick: (item: Item) => void;
  // More may still come, or the place of a pick: Enter is not meant for the form around it then.
  isWaiting?: boolean;
};

// A text field that proposes what staff may be typing. The field keeps the focus all the while.
export function SuggestInput<Item>({
  suggestions,
  listLabel,
  keyOf,
  children,
  onPick,
  isWaiting = false,
  onChange,
  ...input
}: SuggestInputProps<Item>) {
  const [isOpen, setOpen] = useState(false);
  const [highlighted, setHighlighted] = useState(0);
  const listId = useId();
  const isListed = isOpen && suggestions.length > 0;

  function type(text: string) {
    setOpen(true);
    setHighlighted(0);
    onChange(text);
  }

  function pick(item: Item | undefined) {
    setOpen(false);
    if (item) onPick(item);
  }

  function highlight(index: number) {
    const next = Math.min(Math.max(index, 0), suggestions.length - 1);
    setHighlighted(next);
    document.getElementById(`${listId}-${next}`)?.scrollIntoView({ block: 'nearest' });
  }

  const keys: Record<string, () => void> = {
    ArrowDown: () => highlight(highlighted + 1),
    ArrowUp: () => highlight(highlighted - 1),
    Enter: () => pick(suggestions[highlighted]),
    Escape: () => setOpen(false),
  };

  function press(event: KeyboardEvent) {
    const isEarly = isWaiting && event.key === 'Enter';
    // What is listed belongs to an earlier text: the one that stands there is confirmed.
    if (isEarly && (event.ctrlKey || event.metaKey)) return;
    const act = isEarly ? () => {} : isListed && keys[event.key];
    if (!act) return;
    event.preventDefault();
    act();
  }

  return (
    <Popover open={isListed} onOpenChange={setOpen}>
      <PopoverAnchor asChild>
        <TextInput
          role="combobox"
          aria-expanded={isListed}
          aria-controls={listId}
          aria-autocomplete="list"
          aria-activedescendant={isListed ? `${listId}-${highlighted}` : undefined}
          // The browser and its helpers keep their own suggestions away from a name that they don't know.
          name={listId}
          autoComplete="off"
          data-1p-ignore
          data-lpignore="true"
          onChange={type}
          onKeyDown={press}
          onFocus={() => setOpen(true)}
          onClick={() => setOpen(true)}
          onBlur={() => setOpen(false)}
          {...input}
        />
      </PopoverAnchor>
      <PopoverContent
        id={listId}
        role="listbox"
        aria-label={listLabel}
        align="start"
        sideOffset={4}
        className="w-(--radix-popover-trigger-width) p-1"
        onOpenAutoFocus={(event) => event.preventDefault()}
        // A press on the field keeps the list.
        onInteractOutside={(event) => {
          if ((event.target as Element).matches('[role="combobox"]')) event.preventDefault();
        }}
        onMouseDown={(event) => event.preventDefault()}
      >
        {suggestions.map((item, index) => (
          <button
            key={keyOf(item)}
            id={`${listId}-${index}`}
            type="button"
            role="option"
            tabIndex={-1}
            aria-selected={index === highlighted}
            onClick={() => pick(item)}
            className={classes(
              'flex min-h-11 w-full items-center gap-2.5 rounded-control px-2.5 py-2 text-left text-sm hover:bg-wash',
              index === highlighted && 'bg-accent-wash',
            )}
          >
            {children(item)}
          </button>
        ))}
      </PopoverContent>
    </Popover>
  );
}
