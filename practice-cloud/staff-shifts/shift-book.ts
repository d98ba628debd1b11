import type { StaffShiftEntryDto } from '@shared/records/shifts/staff-shifts';
import { PRACTICE_TEAM } from '../core/accounts';
import { perRestaurant } from '../core/per-restaurant';

const PRACTICE_CLOCK_PIN = '1234';

// Everything but the entries is kept by the id of the staff user.
export const shiftBook = perRestaurant(({ practice }) => ({
  entries: [] as StaffShiftEntryDto[],
  pins: new Map<string, string>(practice === 1 ? [[PRACTICE_TEAM[0].id, PRACTICE_CLOCK_PIN]] : []),
  // How often a wrong PIN was typed since the right one.
  wrongPins: new Map<string, number>(),
  hourlyWagesKurus: new Map<string, number>(),
}));
