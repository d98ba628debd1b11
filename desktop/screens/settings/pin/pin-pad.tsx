/*
 * Draws a PIN pad that takes digits from the screen keys and from the keyboard alike. Both ways
 * end in press, which lets pinPadPress work out the next PIN, and in submit, which hands the PIN
 * to the parent once it is long enough. The pad keeps only the digits; checking them, the busy
 * state and the error text belong to the parent.
 */
import { Button } from '@screens/kit/button';
import { classes } from '@screens/kit/classes';
import { Check, Delete } from 'lucide-react';
import { type KeyboardEvent, type MouseEvent, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { PIN_MAX, PIN_MIN, pinPadPress } from './pin-digits';

const DIGITS = ['1', '2', '3', '4', '5', '6', '7', '8', '9'];
const KEY = 'h-13 text-xl';

type PinPadProps = {
  label: string;
  submitLabel: string;
  busy?: boolean;
  error: string | null;
  // Another value empties the pad for a fresh PIN.
  resetKey: unknown;
  onSubmit: (pin: string) => void;
};

export function PinPad({ label, submitLabel, busy = false, error, resetKey, onSubmit }: PinPadProps) {
  const { t } = useTranslation();
  const pad = useRef<HTMLDivElement>(null);
  const [pin, setPin] = useState('');
  const isReady = pin.length >= PIN_MIN && !busy;

  // Runs on mount too, so the pad has the focus as soon as it is shown. The PIN gate passes its
  // refusal object as the key: two wrong PINs in a row are two objects, so each of them empties
  // the pad.
  useEffect(() => {
    setPin('');
    pad.current?.focus({ preventScroll: true });
  }, [resetKey]);

  function press(key: string) {
    // The updater gets the newest digits, so two quick presses before a render both count.
    if (!busy) setPin((typed) => pinPadPress(typed, key));
  }

  function submit() {
    if (isReady) onSubmit(pin);
  }

  function type(event: KeyboardEvent) {
    // On one of the keys, Enter presses that key.
    const isEnter = event.key === 'Enter' && event.target === event.currentTarget;
    if (isEnter) submit();
    else if (event.key === 'Backspace') press('back');
    else if (/^\d$/.test(event.key)) press(event.key);
    else return;
    // Reached only by keys the pad handles, including an Enter on an unfinished PIN. Other keys
    // have returned above and go on to the screen's shortcuts.
    event.preventDefault();
    event.stopPropagation();
  }

  const digitKey = (digit: string) => (
    <Button key={digit} variant="outline" className={KEY} onClick={() => press(digit)}>
      {digit}
    </Button>
  );

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset takes no focus.
    <div
      ref={pad}
      role="group"
      aria-label={label}
      tabIndex={-1}
      onKeyDown={type}
      onMouseDown={keepFocus}
      className="group mx-auto flex w-66 max-w-full flex-col items-center gap-3 outline-none"
    >
      <p className="text-lg font-semibold">{label}</p>
      <PinDots count={pin.length} />
      <p role="alert" className="min-h-5 text-center text-sm text-err">
        {error}
      </p>
      <div className="grid w-full grid-cols-3 gap-2">
        {DIGITS.map(digitKey)}
        <Button
          variant="ghost"
          className={KEY}
          aria-label={t('staffAccess.pin.backspace')}
          title={t('staffAccess.pin.backspace')}
          disabled={pin === ''}
          onClick={() => press('back')}
        >
          <Delete />
        </Button>
        {digitKey('0')}
        <Button
          className={KEY}
          aria-label={submitLabel}
          title={submitLabel}
          disabled={!isReady}
          onClick={submit}
        >
          <Check />
        </Button>
      </div>
    </div>
  );
}

// After a press on a key, the keyboard still types and Enter still submits.
function keepFocus(event: MouseEvent<HTMLElement>) {
  // Otherwise the pressed digit would hold the focus, and Enter would type it again instead of
  // submitting the PIN.
  event.preventDefault();
  event.currentTarget.focus({ preventScroll: true });
}

/**
 * Shows how many digits are typed, not which ones. Screen readers get it as text, such as 4/6.
 */
function PinDots({ count }: { count: number }) {
  return (
    <p
      aria-live="polite"
      className="flex gap-3 rounded-full px-4 py-2 group-focus-visible:outline-2 group-focus-visible:outline-accent"
    >
      <span className="sr-only">{`${count}/${PIN_MAX}`}</span>
      {Array.from({ length: PIN_MAX }, (_, place) => (
        <span
          key={place}
          className={classes(
            'size-3.5 rounded-full border-2 transition',
            place < count ? 'border-ink bg-ink' : 'border-border-strong',
          )}
        />
      ))}
    </p>
  );
}
