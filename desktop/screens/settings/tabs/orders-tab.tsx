/*
 * Lays out the cards of the orders tab and keeps no state of its own. Cards that save for
 * themselves report a failure through showError, while the charges come in ready-made. While
 * ownerOnly holds, the pickup board card isn't mounted at all.
 */
import { PickupBoardCard } from '@screens/kitchen/pickup-board-card';
import { QuickNotesCard } from '../cards/quick-notes-card';
import { KitchenScreenCard, StockAutoSoldOutCard, TableQrCard } from '../cards/switch-cards';
import { TableChargesCard } from '../cards/table-charges-card';
import type { SettingsTabProps } from './tab-props';

export function OrdersTab({ ownerOnly, charges, showToast, showError }: SettingsTabProps) {
  const inputs = { ownerOnly, onError: showError };
  return (
    <>
      <KitchenScreenCard {...inputs} />
      <TableQrCard {...inputs} />
      {!ownerOnly && <PickupBoardCard onError={showError} onSaved={showToast} />}
      <TableChargesCard charges={charges} />
      <StockAutoSoldOutCard {...inputs} />
      <QuickNotesCard {...inputs} />
    </>
  );
}
