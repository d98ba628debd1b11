import type { Translate } from '@core/translate';
import { formatShortTime } from '@screens/base/format';
import type { StaffClockAction, StaffShiftEntryDto } from '@shared/records/shifts/staff-shifts';

// What is told of a shift that began or ended just now.
export type Punched = Pick<StaffShiftEntryDto, 'staffName' | 'clockInAt' | 'clockOutAt'>;

// "Ayşe giriş yaptı · 09:30"
export function clockDoneText(entry: Punched, action: StaffClockAction, t: Translate): string {
  const { staffName: name, clockInAt, clockOutAt } = entry;
  return action === 'in'
    ? t('staff_shifts.clock.doneIn', { name, time: formatShortTime(clockInAt, 'tr') })
    : t('staff_shifts.clock.doneOut', { name, time: formatShortTime(clockOutAt ?? clockInAt, 'tr') });
}
