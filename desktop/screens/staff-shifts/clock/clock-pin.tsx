import { readCloudOrNull } from '@screens/base/cloud-read';
import { isUnanswered, sendCloud } from '@screens/base/cloud-send';
import { useErrorText } from '@screens/base/error-text';
import { useSend } from '@screens/base/use-send';
import { deviceId } from '@screens/settings/pin/device-id';
import { PinPad } from '@screens/settings/pin/pin-pad';
import {
  type StaffClockAction,
  type StaffClockPunchInput,
  type StaffShiftMemberDto,
  staffShiftEntryDtoSchema,
} from '@shared/records/shifts/staff-shifts';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { MEMBERS_PATH, shiftMembers } from '../shift-members';
import type { Punched } from './clock-done-text';

type ClockPinProps = {
  member: StaffShiftMemberDto;
  onDone: (punched: Punched, action: StaffClockAction) => void;
};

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

export function ClockPin({ member, onDone }: ClockPinProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // An object of its own for each refusal: the pad empties also when it says the same again.
  const [refusal, setRefusal] = useState<{ errorKey: string } | null>(null);
  const { send, isBusy } = useSend((errorKey) => setRefusal({ errorKey }));
  // As it was when the name was picked: who has clocked in by a press that seemed to fail isn't asked to clock out.
  const [action] = useState<StaffClockAction>(member.open ? 'out' : 'in');

  async function punch(pin: string) {
    const input: StaffClockPunchInput = { staffUserId: member.id, action, pin, deviceId: deviceId() };
    const punched = await send('punch', async () => {
      const sent = await sendCloud('POST', '/staff-shifts/punch', input, staffShiftEntryDtoSchema);
      const found = isUnanswered(sent) ? await findPunch(member, action) : null;
      return found ? { ok: true as const, data: found } : sent;
    });
    if (punched) onDone(punched.data, action);
  }

  if (!member.hasClockPin) {
    return <p className="px-12 py-8 text-center text-dim">{t('staff_shifts.clock.noPin')}</p>;
  }
  return (
    <PinPad
      label={t(action === 'in' ? 'staff_shifts.clock.pinIn' : 'staff_shifts.clock.pinOut')}
      submitLabel={t(`staff_shifts.clock.${action}`)}
      busy={isBusy('punch')}
      error={refusal && errorText(refusal.errorKey)}
      resetKey={refusal}
      onSubmit={punch}
    />
  );
}
