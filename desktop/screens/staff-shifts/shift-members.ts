import { rowsOf } from '@screens/base/cloud-read';
import { staffShiftMemberDtoSchema } from '@shared/records/shifts/staff-shifts';

export const MEMBERS_PATH = '/staff-shifts/members';

// Whoever can't be read keeps nobody else from clocking in.
export const shiftMembers = rowsOf(staffShiftMemberDtoSchema);
