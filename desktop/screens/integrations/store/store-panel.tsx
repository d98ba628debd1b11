/*
 * Puts together the controls of one store on its platform. A single useStore call feeds them all,
 * so they share the info, the lock and the line about the last action. Which controls appear
 * follows from the platform's capabilities, and for the delivery time from the info as well.
 */
import { showDeliveryTime } from '@core/platforms/store-panel';
import type { PlatformAccountDto } from '@shared/records/integrations/platform-accounts';
import type { StoreCapabilities } from '@shared/records/integrations/store-controls';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { BusyControl } from './busy-control';
import { CourierControl } from './courier-control';
import { StoreOpening } from './store-opening';
import { StoreTools } from './store-tools';
import { DeliveryTimeControl, PrepTimeControl } from './time-controls';
import { type Presses, useStore } from './use-store';

type StorePanelProps = {
  account: PlatformAccountDto;
  can: StoreCapabilities;
  /**
   * Locks are named by account id, so several panels can share one presses without blocking each
   * other.
   */
  presses: Presses;
  /**
   * Locks the controls but doesn't hide them; what was read stays visible.
   */
  disabled: boolean;
  // Stands after the store's own tools.
  extra: ReactNode;
};

// What is pressed here reaches the platform at once.
export function StorePanel({ account, can, presses, disabled, extra }: StorePanelProps) {
  const { t } = useTranslation();
  const store = useStore(account, presses);
  // Without an argument isBusy asks about the panel's lock, which send takes by default. One such
  // action under way therefore locks every control here, while an action with a lock of its own
  // doesn't.
  const given = { store, label: account.label, can, isLocked: disabled || store.isBusy() };
  return (
    <section
      aria-label={t('integrations.store.title')}
      className="flex flex-col gap-2 border-t bg-wash px-4 py-2 xl:gap-3 xl:py-3"
    >
      <StoreOpening {...given} />
      <StoreTools {...given} extra={extra} />
      <div className="flex flex-wrap gap-x-6 gap-y-3 empty:hidden">
        {can.restaurantCourier && <CourierControl {...given} />}
        {can.prepTime && <PrepTimeControl {...given} />}
        {showDeliveryTime(can, store.info) && <DeliveryTimeControl {...given} />}
        {can.busy && <BusyControl {...given} />}
      </div>
      {store.last && <p className="text-xs text-dim">{store.last}</p>}
    </section>
  );
}
