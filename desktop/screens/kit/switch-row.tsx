import type { ComponentProps, ReactNode } from 'react';
import { Field } from './field';
import { Switch } from './switch';

type SwitchRowProps = ComponentProps<typeof Switch> & { label: string; hint?: ReactNode };

// A line of a settings card: its words turn the switch too.
export const SwitchRow = ({ label, hint, ...control }: SwitchRowProps) => (
  <Field inline label={<span className="text-base">{label}</span>} hint={hint} className="min-h-11 py-2.5">
    <Switch {...control} />
  </Field>
);
