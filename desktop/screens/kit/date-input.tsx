import { istanbulToday } from '@core/day-clock';
import { type MouseEvent, type SyntheticEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { afterPress } from './after-press';
import { classes } from './classes';
import { useFieldControl, useOwnError } from './field';
import { useInvalidField } from './form';
import { type InputProps, inputLook } from './text-input';

const FIRST_WHOLE_YEAR = '1000';
const EXAMPLE = '31.12.2026';
// The browser would take a fifth figure for the year.
const LAST_DAY = '9999-12-31';
// From the field's end to where its icon begins.
const ICON_PX = 36;

// The browser's own icon would be a stop of the Tab key: figures meant for the next field would go nowhere. So it only shows
// where the mouse opens the calendar; a finger opens it anywhere in the field.
function openCalendar({ currentTarget: field, nativeEvent }: MouseEvent<HTMLInputElement>) {
  const { pointerType, offsetX } = nativeEvent as PointerEvent;
  if (pointerType !== 'touch' && offsetX < field.clientWidth - ICON_PX) return;
  nativeEvent.preventDefault();
  field.showPicker();
}

// The Tab key would stop at the month and the year, and Shift+Tab come back to the year: figures meant for the next field, or
// for the day, would go there. So a date that Tab has left is closed to it, but for its day.
const openParts = ({ currentTarget: field }: SyntheticEvent<HTMLInputElement>) =>
  field.removeAttribute('data-left');

type DateInputProps = Omit<InputProps, 'type'> & {
  // The day that staff mean by the one they have typed, once they leave the field or press Enter.
  meant?: (day: string, today: string) => string;
};

// A day as "YYYY-MM-DD"; empty while there is none. It is written as everybody here writes it, the day first, whatever
// language staff and browser speak. Half a day that staff leave stays in a form for them to put right; a filter goes back to
// the day that its list is of.
export function DateInput({
  value,
  onChange,
  onBlur,
  meant,
  size,
  className = 'w-40',
  ...input
}: DateInputProps) {
  // What the browser makes of a day that is still being typed: the year 20 on the way to 2026, or nothing on the way from
  // the 28th of February to the 31st of March. Only a whole day is one for others.
  const [halfTyped, setHalfTyped] = useState<{ text: string; before: string; isTold: boolean } | null>(null);
  // Another day has been set since.
  if (halfTyped && value !== halfTyped.before) setHalfTyped(null);
  // The whole day that was typed, until staff leave the field or press Enter.
  const typed = useRef('');
  const { t } = useTranslation();
  const error = halfTyped?.isTold ? t('common.unreadable', { example: EXAMPLE }) : null;
  useInvalidField(halfTyped !== null, error);
  useOwnError(error);
  const field = useFieldControl();

  function finish({ value: text, validity }: HTMLInputElement) {
    // The browser tells nothing of a day that was only begun in an empty field.
    if (!value && !text) setHalfTyped(validity.badInput ? { text, before: value, isTold: false } : null);
    if (meant && typed.current) onChange(meant(typed.current, istanbulToday()));
    typed.current = '';
    if (field) afterPress(() => setHalfTyped((now) => now && { ...now, isTold: true }));
  }

  return (
    <input
      {...field}
      type="date"
      lang="tr"
      max={LAST_DAY}
      value={halfTyped?.text ?? value}
      onChange={({ target }) => {
        const isHalf = target.value ? target.value < FIRST_WHOLE_YEAR : target.validity.badInput;
        typed.current = isHalf ? '' : target.value;
        setHalfTyped(isHalf ? { text: target.value, before: value, isTold: false } : null);
        if (!isHalf) onChange(target.value);
      }}
      onFocus={openParts}
      onPointerMove={openParts}
      onBlur={(event) => {
        finish(event.currentTarget);
        if (!field) setHalfTyped(null);
        onBlur?.(event);
      }}
      onKeyDown={({ key, ctrlKey, currentTarget }) => {
        if (key === 'Enter') finish(currentTarget);
        if (key === 'Tab' && !ctrlKey) currentTarget.toggleAttribute('data-left', true);
      }}
      onKeyUp={({ currentTarget: { value: text, validity } }) => {
        // The browser tells nothing of the last part that is taken out.
        if (halfTyped && !text && !validity.badInput) onChange('');
      }}
      onClick={openCalendar}
      className={classes(
        inputLook(size),
        '[&::-webkit-calendar-picker-indicator]:[interactivity:inert]',
        '[&[data-left]:focus-within::-webkit-datetime-edit-fields-wrapper]:[interactivity:inert]',
        '[&[data-left]::-webkit-datetime-edit-month-field]:[interactivity:inert]',
        '[&[data-left]::-webkit-datetime-edit-year-field]:[interactivity:inert]',
        className,
      )}
      {...input}
    />
  );
}
