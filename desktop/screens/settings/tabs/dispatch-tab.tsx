import { AutoAdvanceCard } from '@screens/orders-board/board/switches/auto-advance-card';
import { StaffAlertsCard } from '../cards/switch-cards';
import type { SettingsTabProps } from './tab-props';

export const DispatchTab = ({ ownerOnly, showError }: SettingsTabProps) => (
  <>
    <AutoAdvanceCard ownerOnly={ownerOnly} onError={showError} />
    <StaffAlertsCard ownerOnly={ownerOnly} onError={showError} />
  </>
);
