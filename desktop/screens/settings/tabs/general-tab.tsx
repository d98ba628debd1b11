import { lockedServerUrl } from '@screens/base/locked-server-url';
import NotBuiltYet from '@screens/kit/not-built-yet';
import { ServerCard } from '../server-card';
import type { SettingsTabProps } from './tab-props';

export function GeneralTab({ form, onChange }: SettingsTabProps) {
  if (lockedServerUrl(document)) return <NotBuiltYet />;
  return <ServerCard serverUrl={form.serverUrl} onChange={(serverUrl) => onChange({ serverUrl })} />;
}
