/*
 * Puts the choice of a list, its members and the message side by side in three columns that work
 * on one shared state.
 */
import type { ShowToast } from '@screens/base/show-toast';
import { ComposePanel } from './compose-panel';
import { ListRail } from './list-rail';
import { MemberTable } from './member-table';
import { useCustomerLists } from './use-customer-lists';

type BulkMessageTabProps = { readOnly: boolean; showToast: ShowToast };

// One message to the customers of a list, each in a chat of their own.
export function BulkMessageTab({ readOnly, showToast }: BulkMessageTabProps) {
  // Called once and passed down, so the open list and the busy state are the same for all three
  // panels.
  const lists = useCustomerLists(showToast);
  return (
    <div className="grid min-h-0 flex-1 grid-cols-[168px_minmax(0,1fr)_320px] gap-2 xl:grid-cols-[240px_minmax(0,1fr)_420px] xl:gap-3">
      <ListRail lists={lists} readOnly={readOnly} />
      <MemberTable lists={lists} readOnly={readOnly} />
      <ComposePanel lists={lists} readOnly={readOnly} showToast={showToast} />
    </div>
  );
}
