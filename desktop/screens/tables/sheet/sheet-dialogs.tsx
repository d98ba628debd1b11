import { useStore } from 'zustand';
import type { TableService } from '../service/table-service';
import { CloseDialog } from './closing/close-dialog';
import { MergeDialog } from './dialogs/merge-dialog';
import { MoveDialog } from './dialogs/move-dialog';
import { PriceDialog } from './dialogs/price-dialog';
import { SplitDialog } from './dialogs/split-dialog';
import { VoidDialog } from './dialogs/void-dialog';

// One at a time, over the sheet. All of them are about a bill that is there.
export function SheetDialogs({ service }: { service: TableService }) {
  const { dialog, bill, table } = useStore(service.store);
  if (!dialog || !table || !bill) return null;
  switch (dialog.kind) {
    case 'price':
      return <PriceDialog service={service} dialog={dialog} bill={bill} />;
    case 'move':
      return <MoveDialog service={service} />;
    case 'merge':
      return <MergeDialog service={service} dialog={dialog} table={table} />;
    case 'split':
      return <SplitDialog service={service} dialog={dialog} bill={bill} table={table} />;
    case 'void':
      return <VoidDialog service={service} bill={bill} />;
    case 'close':
      return <CloseDialog service={service} dialog={dialog} bill={bill} />;
  }
}
