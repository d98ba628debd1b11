/*
 * Small building blocks for the store controls: an outlined button, a labelled group for controls
 * and a select for minutes. They hold no state, so what they show comes from the caller.
 */
import { Button, type ButtonProps } from '@screens/kit/button';
import { Options } from '@screens/kit/options';
import { Select } from '@screens/kit/select';
import type { ReactNode } from 'react';

/**
 * The caller's props are spread last, so they can override the variant and the size.
 */
export const Tool = (button: ButtonProps) => <Button variant="outline" size="xs" {...button} />;

type ControlProps = { label: string; hint?: string; children: ReactNode };

/**
 * The label is given twice: as visible text and as the name of the group for screen readers.
 */
export const Control = ({ label, hint, children }: ControlProps) => (
  // biome-ignore lint/a11y/useSemanticElements: a fieldset brings a frame of its own.
  <div role="group" aria-label={label} className="flex flex-col gap-1">
    <span className="text-xs text-dim">{label}</span>
    <div className="flex min-h-9.5 flex-wrap items-center gap-2">
      {children}
      {hint && <span className="text-xs text-dim">{hint}</span>}
    </div>
  </div>
);

type MinutesSelectProps = {
  label: string;
  choices: readonly number[];
  value: number;
  onChange: (minutes: number) => void;
  disabled: boolean;
};

/**
 * The select works with text, so the value is turned into a string on the way in and back into a
 * number on the way out: 15 becomes "15", is shown as "15 dk" and comes back as 15.
 */
export const MinutesSelect = ({ label, choices, value, onChange, disabled }: MinutesSelectProps) => (
  <Select
    actsAtOnce
    size="xs"
    aria-label={label}
    value={String(value)}
    onChange={(minutes) => onChange(Number(minutes))}
    disabled={disabled}
    className="w-22"
  >
    <Options values={choices} text={(minutes) => `${minutes} dk`} />
  </Select>
);
