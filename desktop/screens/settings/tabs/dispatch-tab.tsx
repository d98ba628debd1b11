import { AutoAdvanceCard } from '@screens/orders-board/board/switches/auto-advance-card';
import type { SettingsTabProps } from './tab-props';

export const DispatchTab = ({ ownerOnly, showError }: SettingsTabProps) => (
  <AutoAdvanceCard ownerOnly={ownerOnly} onError={showError} />
);
