import { Switch } from '@screens/kit/switch';
import { useState } from 'react';

type ActiveSwitchProps = {
  label: string;
  active: boolean;
  // Ends when the menu shows it, or when it was refused.
  onTurn: (active: boolean) => Promise<unknown>;
};

// Answers the press at once, and turns back when the cloud refuses.
export function ActiveSwitch({ label, active, onTurn }: ActiveSwitchProps) {
  const [wanted, setWanted] = useState<boolean | null>(null);

  async function turn(next: boolean) {
    setWanted(next);
    await onTurn(next);
    setWanted(null);
  }

  return (
    <Switch
      aria-label={label}
      checked={wanted ?? active}
      disabled={wanted !== null}
      onCheckedChange={turn}
      className="disabled:opacity-100!"
    />
  );
}
