import { readCloudOrNull } from '@screens/base/cloud-read';
import { type CloudAnswer, isUnanswered, sendCloud } from '@screens/base/cloud-send';
import {
  type StaffClockAction,
  type StaffShiftMemberDto,
  staffShiftEntryDtoSchema,
} from '@shared/records/shifts/staff-shifts';
import { MEMBERS_PATH, shiftMembers } from '../shift-members';
import type { Punched } from './clock-done-text';

// Begins or ends a shift, also when only the answer was lost.
export async function sendClock(
  member: StaffShiftMemberDto,
  path: string,
  input: { action: StaffClockAction },
): Promise<CloudAnswer<Punched>> {
  const sent = await sendCloud('POST', path, input, staffShiftEntryDtoSchema);
  const found = isUnanswered(sent) ? await findPunch(member, input.action) : null;
  return found ? { ok: true, data: found } : sent;
}

// What became of a press whose answer was lost. Null: nothing, or nobody knows.
async function findPunch(
  { id, name }: StaffShiftMemberDto,
  action: StaffClockAction,
): Promise<Punched | null> {
  const members = await readCloudOrNull(MEMBERS_PATH, shiftMembers);
  const now = members?.find((member) => member.id === id);
  if (!now || Boolean(now.open) !== (action === 'in')) return null;
  const justNow = new Date().toISOString();
  return now.open
    ? { staffName: name, clockInAt: now.open.clockInAt, clockOutAt: null }
    : { staffName: name, clockInAt: justNow, clockOutAt: justNow };
}
