import { findTyped } from '@core/typed-choice';
import { ChevronDown } from 'lucide-react';
import { type ComponentProps, type KeyboardEvent, useEffect, useEffectEvent, useRef, useState } from 'react';
import { classes } from './classes';
import { useFieldControl } from './field';
import { focusBeside } from './focus';
import { type InputSize, inputLook } from './text-input';

// Letters that follow each other sooner are one word.
const WORD_MS = 1000;

export type ListProps<Value> = Omit<ComponentProps<'select'>, 'size' | 'value' | 'onChange'> & {
  value: Value;
  onChange: (value: Value) => void;
  // The choice is sent or booked as soon as it is made. Keys only find then: `onChange` comes with Enter, when staff go on
  // elsewhere, or with a choice in the opened list.
  actsAtOnce?: boolean;
};

type SelectProps<Value> = ListProps<Value> & { size?: InputSize };

// Its children are plain options, whose values are those that `onChange` gives.
export function Select<Value extends string>({ size, className, ...list }: SelectProps<Value>) {
  return (
    <span className={classes('relative inline-flex min-w-0 soft:w-full', className)}>
      <PlainSelect {...useFieldControl()} className={classes(inputLook(size), 'truncate pr-9')} {...list} />
      <ChevronDown
        aria-hidden
        className="pointer-events-none absolute inset-y-0 right-2.5 my-auto size-4.5 text-dim"
      />
    </span>
  );
}

// For a look of its own.
export function PlainSelect<Value extends string>({
  value,
  onChange,
  actsAtOnce = false,
  onKeyDown,
  onFocus,
  onBlur,
  ...select
}: ListProps<Value>) {
  const [found, setFound] = useState<Value | null>(null);
  const untaken = useRef<Value | null>(null);
  const isFinding = useRef(false);
  // Where Tab leads once an opened list has closed.
  const stepOn = useRef<1 | -1>(null);
  const word = useRef({ text: '', before: '', until: 0 });

  function find(chosen: Value | null) {
    untaken.current = chosen;
    setFound(chosen);
  }

  function choose(chosen: Value) {
    // The browser closes an opened list after the choice, and then brings the focus back here.
    if (isFinding.current || document.activeElement instanceof HTMLOptionElement) return find(chosen);
    find(null);
    onChange(chosen);
  }

  function forget() {
    find(null);
    word.current.until = 0;
  }

  function take() {
    const { current: chosen } = untaken;
    forget();
    if (chosen !== null && chosen !== value) onChange(chosen);
  }

  const isResting = select.disabled ?? false;
  const forgetAtRest = useEffectEvent(forget);
  useEffect(() => {
    if (isResting) forgetAtRest();
  }, [isResting]);

  // A press on another tab puts the list away before it can lose the focus. Escape, which closes what holds it, takes nothing.
  const takeLeft = useEffectEvent(() => document.querySelector(':active') && take());
  useEffect(() => () => void takeLeft(), []);

  function press(event: KeyboardEvent<HTMLSelectElement>) {
    const { key, target, currentTarget: list } = event;
    // In an opened list keys come from the entry at which they stand, and the browser takes it with Enter.
    if (target instanceof HTMLOptionElement) {
      const isTab = key === 'Tab';
      // Also before Ctrl+Enter confirms what the choice belongs to.
      if (isTab || (key === 'Enter' && (event.ctrlKey || event.metaKey))) pick(list, target);
      // The browser only closes the list, and the next word would be looked for in it.
      if (isTab) stepOn.current = event.shiftKey ? -1 : 1;
      typedEntry(event)?.focus();
      window.addEventListener('mousedown', pickReached, { capture: true, once: true });
      return onKeyDown?.(event);
    }
    if (key === 'Escape') forget();
    if (key === 'Enter' && found !== null) {
      // Ctrl+Enter goes on and confirms what the choice belongs to.
      if (!event.ctrlKey && !event.metaKey) event.preventDefault();
      take();
    }
    isFinding.current = actsAtOnce;
    pick(list, typedEntry(event) ?? nextEntry(event));
    isFinding.current = false;
    onKeyDown?.(event);
  }

  // The browser's own search goes on to the next entry when a letter comes twice, as in 22, and knows only how entries begin.
  function typedEntry(event: KeyboardEvent<HTMLSelectElement>) {
    const { key, timeStamp, currentTarget: list } = event;
    if (key.length > 1 || event.ctrlKey || event.metaKey || event.altKey) return;
    const isNewWord = timeStamp > word.current.until;
    // A blank opens the list, unless it stands between two words.
    if (key === ' ' && isNewWord) return;
    event.preventDefault();
    const { text, before } = isNewWord ? { text: '', before: list.value } : word.current;
    word.current = { text: text + key, before, until: timeStamp + WORD_MS };
    return (
      findTyped(offeredIn(list), (each) => each.text, word.current.text) ??
      // Nothing is called so: what its first letters had found isn't meant.
      [...list.options].find(({ value: each }) => each === before)
    );
  }

  return (
    <select
      value={found ?? value}
      onChange={({ target }) => choose(target.value as Value)}
      onKeyDown={press}
      onFocus={(event) => {
        const { target, currentTarget: list } = event;
        if (target === list) {
          take();
          if (stepOn.current) focusBeside(list, stepOn.current);
          stepOn.current = null;
        }
        onFocus?.(event);
      }}
      onBlur={(event) => {
        // The opened list is a part of it.
        if (event.currentTarget.contains(event.relatedTarget)) return;
        take();
        onBlur?.(event);
      }}
      {...select}
    />
  );
}

// Escape closes an opened list, and nothing that holds it.
window.addEventListener(
  'keydown',
  (event) => {
    if (event.key === 'Escape' && event.target instanceof HTMLOptionElement) event.stopPropagation();
  },
  { capture: true },
);

const STEPS: Readonly<Record<string, number>> = { ArrowDown: 1, ArrowUp: -1 };

// The browser would open the list.
function nextEntry(event: KeyboardEvent<HTMLSelectElement>) {
  const step = STEPS[event.key];
  if (!step || event.altKey) return;
  event.preventDefault();
  const offered = offeredIn(event.currentTarget);
  return offered[offered.findIndex(({ selected }) => selected) + step];
}

const offeredIn = (list: HTMLSelectElement) => [...list.options].filter(({ disabled }) => !disabled);

// A press elsewhere takes the entry that keys have reached in an opened list, as Tab does.
function pickReached({ target }: MouseEvent) {
  const { activeElement: entry } = document;
  const list = entry?.closest('select');
  if (list && entry instanceof HTMLOptionElement && !(target instanceof HTMLOptionElement)) pick(list, entry);
}

// As when the browser chooses.
function pick(list: HTMLSelectElement, option: HTMLOptionElement | undefined) {
  if (!option || option.selected) return;
  option.selected = true;
  for (const type of ['input', 'change']) list.dispatchEvent(new Event(type, { bubbles: true }));
}
