import { Switch } from '@screens/kit/switch';
import { useTranslation } from 'react-i18next';
import type { ShownOnMaps } from './shown-on-maps';

type MapSwitchProps = {
  label: string;
  checked: boolean;
  disabled?: boolean;
  onToggle: (isOn: boolean) => void;
};

const MapSwitch = ({ label, checked, disabled, onToggle }: MapSwitchProps) => (
  // biome-ignore lint/a11y/noLabelWithoutControl: the switch is a button, which a label can hold.
  <label className="flex items-center gap-2 has-disabled:text-dim">
    {label}
    <Switch size="sm" checked={checked} disabled={disabled} onCheckedChange={onToggle} />
  </label>
);

// What the map shows of the orders. Names stand at the pins, so there are none without them.
export function MapSwitches({ shown }: { shown: ShownOnMaps }) {
  const { t } = useTranslation();
  return (
    <div className="flex h-9.5 items-center gap-4 rounded-control border bg-panel px-3 text-sm font-medium shadow-card">
      <MapSwitch label={t('dispatch.map.addresses')} checked={shown.pins} onToggle={shown.showPins} />
      <MapSwitch
        label={t('dispatch.map.customerNames')}
        checked={shown.names}
        disabled={!shown.pins}
        onToggle={shown.showNames}
      />
    </div>
  );
}
