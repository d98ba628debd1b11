import NotBuiltYet from '@screens/kit/not-built-yet';
import { PickupBoardCard } from '@screens/kitchen/pickup-board-card';
import type { SettingsTabProps } from './tab-props';

export function OrdersTab({ ownerOnly, showToast, showError }: SettingsTabProps) {
  if (ownerOnly) return <NotBuiltYet />;
  return <PickupBoardCard onError={showError} onSaved={showToast} />;
}
