import { Field } from '@screens/kit/field';
import { Options } from '@screens/kit/options';
import { Select } from '@screens/kit/select';
import type { ReactNode } from 'react';

type SectionProps = { title: string; action?: ReactNode; note?: ReactNode; children: ReactNode };

// What it is and how it goes stand left, what can be set right.
export const Section = ({ title, action, note, children }: SectionProps) => (
  <section
    aria-label={title}
    className="grid grid-cols-[minmax(240px,5fr)_minmax(0,10fr)] gap-x-8 gap-y-3 border-t px-5 py-5 max-xl:gap-x-5 max-xl:px-4 max-xl:py-4"
  >
    <div className="flex flex-col gap-1.5">
      <h3 className="flex min-h-6 items-center justify-between gap-3 text-base font-semibold">
        {title}
        {action}
      </h3>
      <div className="text-sm text-dim">{note}</div>
    </div>
    <div className="flex min-w-0 flex-col gap-4 max-xl:gap-3">{children}</div>
  </section>
);

// A choice stands left, the value that belongs to it right.
export const Pair = ({ children }: { children: ReactNode }) => (
  <div className="grid grid-cols-[minmax(0,5fr)_minmax(0,6fr)] items-end gap-3 max-xl:gap-2">{children}</div>
);

type NumberChoiceProps = {
  label: string;
  choices: readonly number[];
  value: number;
  onChange: (value: number) => void;
  disabled: boolean;
  textOf: (value: number) => string;
};

// A stored number that isn't offered is shown all the same.
export const NumberChoice = ({ label, choices, value, onChange, disabled, textOf }: NumberChoiceProps) => (
  <Field label={label}>
    <Select
      actsAtOnce
      size="sm"
      value={String(value)}
      onChange={(choice) => onChange(Number(choice))}
      disabled={disabled}
    >
      {!choices.includes(value) && <option value={value}>{textOf(value)}</option>}
      <Options values={choices} text={textOf} />
    </Select>
  </Field>
);
