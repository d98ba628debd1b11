import type { Refusable } from '@screens/base/refusable';
import type { ShowToast } from '@screens/base/show-toast';
import type { StaffShiftMemberDto } from '@shared/records/shifts/staff-shifts';
import type { ShiftFilter } from './entries/range-filter';

// What the screen hands to each of its tabs.
export type ShiftTabProps = {
  members: readonly StaffShiftMemberDto[];
  isBusy: boolean;
  // Sends one change, tells a refusal, and answers what worked when all lists have been read again.
  change: <Answer extends Refusable>(
    work: () => Promise<Answer>,
  ) => Promise<Extract<Answer, { ok: true }> | null>;
  showToast: ShowToast;
  filter: ShiftFilter;
  onFilter: (filter: ShiftFilter) => void;
  revision: number;
};
