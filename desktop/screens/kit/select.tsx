import { findTyped } from '@core/typed-choice';
import { ChevronDown } from 'lucide-react';
import { type ComponentProps, type KeyboardEvent, useEffect, useEffectEvent, useRef, useState } from 'react';
import { classes } from './classes';
import { useFieldControl } from './field';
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
      <PlainSelect
        {...useFieldControl()}
        className={classes(inputLook(size), 'appearance-none truncate pr-9')}
        {...list}
      />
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
  onBlur,
  ...select
}: ListProps<Value>) {
  const [found, setFound] = useState<Value | null>(null);
  const untaken = useRef<Value | null>(null);
  const isFinding = useRef(false);
  const word = useRef({ text: '', before: '', until: 0 });

  function find(chosen: Value | null) {
    untaken.current = chosen;
    setFound(chosen);
  }

  function choose(chosen: Value) {
    if (isFinding.current) return find(chosen);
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
    // The browser chooses before the key's event is over; a later choice comes from the list that the key has opened.
    isFinding.current = actsAtOnce;
    setTimeout(() => {
      isFinding.current = false;
    });
    if (event.key === 'Escape') forget();
    if (event.key === 'Enter' && found !== null) {
      // Ctrl+Enter goes on and confirms what the choice belongs to.
      if (!event.ctrlKey && !event.metaKey) event.preventDefault();
      take();
    }
    typeLetter(event);
    onKeyDown?.(event);
  }

  // The browser's own search goes on to the next entry when a letter comes twice, as in 22, and knows only how entries begin.
  function typeLetter(event: KeyboardEvent<HTMLSelectElement>) {
    const { key, timeStamp, currentTarget: list } = event;
    if (key.length > 1 || event.ctrlKey || event.metaKey || event.altKey) return;
    const isNewWord = timeStamp > word.current.until;
    // A blank opens the list, unless it stands between two words.
    if (key === ' ' && isNewWord) return;
    event.preventDefault();
    const { text, before } = isNewWord ? { text: '', before: list.value } : word.current;
    word.current = { text: text + key, before, until: timeStamp + WORD_MS };
    const options = [...list.options];
    const offered = options.filter((option) => !option.disabled && !option.hidden);
    const option =
      findTyped(offered, (each) => each.text, word.current.text) ??
      // Nothing is called so: what its first letters had found isn't meant.
      options.find(({ value: each }) => each === before);
    if (!option || option.selected) return;
    option.selected = true;
    // As when the browser chooses.
    for (const type of ['input', 'change']) list.dispatchEvent(new Event(type, { bubbles: true }));
  }

  return (
    <select
      value={found ?? value}
      onChange={({ target }) => choose(target.value as Value)}
      onKeyDown={press}
      onBlur={(event) => {
        take();
        onBlur?.(event);
      }}
      {...select}
    />
  );
}
