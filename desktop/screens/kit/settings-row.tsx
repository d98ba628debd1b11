import type { ComponentProps } from 'react';
import { classes } from './classes';
import { Field } from './field';

type SettingsRowProps = Omit<ComponentProps<typeof Field>, 'inline'>;

// A line of a settings card, with its control at the end.
export const SettingsRow = ({ label, className, ...field }: SettingsRowProps) => (
  <Field
    inline
    label={<span className="text-base">{label}</span>}
    className={classes('min-h-11 soft:py-1.5', className)}
    {...field}
  />
);
