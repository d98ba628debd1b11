/*
 * Asks a member of staff for a PIN and clocks them in or out with it. The PIN goes to the cloud
 * together with the member, the direction and the device. An accepted punch hands its entry and
 * the direction to onDone; a refused one is kept and shown on the pad, which can then be used
 * again.
 */
import {
  type StaffClockAction,
  type StaffClockPunchInput,
  type StaffShiftEntryDto,
  type StaffShiftMemberDto,
  staffShiftEntryDtoSchema,
} from '@shared/records/shifts/staff-shifts';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { sendCloud } from '../cloud-send';
import { useCloudWrite } from '../cloud-write';
import { useErrorText } from '../error-text';
import { deviceId } from '../pin/device-id';
import { PinPad } from '../pin/pin-pad';

type ClockPinProps = {
  member: StaffShiftMemberDto;
  onDone: (entry: StaffShiftEntryDto, action: StaffClockAction) => void;
};

export function ClockPin({ member, onDone }: ClockPinProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { run, isBusy } = useCloudWrite();
  // An object of its own for each refusal: the pad empties also when it says the same again.
  const [refusal, setRefusal] = useState<{ errorKey: string } | null>(null);
  // Nobody chooses the direction: a member with an open shift can only clock out, any other only
  // in.
  const action = member.open ? 'out' : 'in';

  async function punch(pin: string) {
    const input: StaffClockPunchInput = { staffUserId: member.id, action, pin, deviceId: deviceId() };
    const answer = await run('punch', () =>
      sendCloud('POST', '/staff-shifts/punch', input, staffShiftEntryDtoSchema),
    );
    // Without an answer neither branch runs, so nothing is reported and an earlier refusal stays.
    if (answer?.ok) onDone(answer.data, action);
    else if (answer) setRefusal(answer);
  }

  // Has to stay below the hooks, which React expects in the same order at every render.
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
