/*
 * Draws the staff picker and the two day inputs that stand above a list of shifts, and reports
 * each edit as a whole new filter through `onFilter`. It holds no state of its own, so an edit
 * shows once the parent hands the new filter back. A range that ends before it begins is passed on
 * as well, with the end day marked invalid, and useRangeList uses the same check to leave it
 * unasked.
 */
import type { ShiftRange } from '@core/staff-shifts/shifts';
import { DateInput } from '@screens/kit/date-input';
import { NamedOptions } from '@screens/kit/options';
import { Select } from '@screens/kit/select';
import type { StaffShiftMemberDto } from '@shared/records/shifts/staff-shifts';
import { useTranslation } from 'react-i18next';

// An empty id: everybody.
export type ShiftFilter = ShiftRange & { staffUserId: string };

/**
 * Days written like 2026-12-14 sort as text in calendar order, so comparing them as they are is
 * enough. A single day, with both ends equal, is valid.
 */
export const isRangeValid = ({ from, to }: ShiftRange) => from <= to;

type RangeFilterProps = {
  members: readonly StaffShiftMemberDto[];
  filter: ShiftFilter;
  onFilter: (filter: ShiftFilter) => void;
};

export function RangeFilter({ members, filter, onFilter }: RangeFilterProps) {
  const { t } = useTranslation();
  // A day that was cleared stays as it was.
  const change = (changes: Partial<ShiftFilter>) => onFilter({ ...filter, ...changes });
  return (
    <div className="ml-auto flex items-center gap-2">
      <Select
        size="sm"
        aria-label={t('staff_shifts.col.staff')}
        value={filter.staffUserId}
        onChange={(staffUserId) => change({ staffUserId })}
        className="w-48"
      >
        <option value="">{t('staff_shifts.allStaff')}</option>
        <NamedOptions rows={members} />
      </Select>
      <DateInput
        size="sm"
        aria-label={t('staff_shifts.from')}
        value={filter.from}
        onChange={(from) => from && change({ from })}
        className="w-40"
      />
      <DateInput
        size="sm"
        aria-label={t('staff_shifts.to')}
        aria-invalid={!isRangeValid(filter)}
        value={filter.to}
        onChange={(to) => to && change({ to })}
        className="w-40"
      />
    </div>
  );
}
