/*
 * Stacks the cards for dispatch and passes the tab's props on to them. The dispatch place belongs
 * to the shared form, so a change of it goes up through onChange as a partial form holding that
 * field alone.
 */
import { AutoAdvanceCard } from '@screens/orders-board/board/switches/auto-advance-card';
import { StaffAlertsCard } from '../cards/switch-cards';
import { DispatchCard } from '../dispatch/dispatch-card';
import { ShopPlaceCard } from '../dispatch/shop-place-card';
import type { SettingsTabProps } from './tab-props';

export const DispatchTab = ({ form, onChange, ownerOnly, shopPlace, showError }: SettingsTabProps) => (
  <>
    <DispatchCard
      ownerOnly={ownerOnly}
      onError={showError}
      place={form.dispatch}
      onPlaceChange={(dispatch) => onChange({ dispatch })}
    />
    <AutoAdvanceCard ownerOnly={ownerOnly} onError={showError} />
    <StaffAlertsCard ownerOnly={ownerOnly} onError={showError} />
    <ShopPlaceCard place={shopPlace} ownerOnly={ownerOnly} />
  </>
);
