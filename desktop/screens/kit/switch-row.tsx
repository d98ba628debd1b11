import type { ComponentProps, ReactNode } from 'react';
import { SettingsRow } from './settings-row';
import { Switch } from './switch';

type SwitchRowProps = ComponentProps<typeof Switch> & { label: string; hint?: ReactNode };

// A line of a settings card: its words turn the switch too.
export const SwitchRow = ({ label, hint, ...control }: SwitchRowProps) => (
  <SettingsRow label={label} hint={hint} className="py-2.5">
    <Switch {...control} />
  </SettingsRow>
);
