import { sendCloud } from '@screens/base/cloud-send';
import { useErrorText } from '@screens/base/error-text';
import { useRunOnce } from '@screens/base/run-once';
import { deviceId } from '@screens/settings/pin/device-id';
import { PinPad } from '@screens/settings/pin/pin-pad';
import {
  type StaffClockAction,
  type StaffClockPunchInput,
  type StaffShiftEntryDto,
  type StaffShiftMemberDto,
  staffShiftEntryDtoSchema,
} from '@shared/records/shifts/staff-shifts';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

type ClockPinProps = {
  member: StaffShiftMemberDto;
  onDone: (entry: StaffShiftEntryDto, action: StaffClockAction) => void;
};

export function ClockPin({ member, onDone }: ClockPinProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { run, isBusy } = useRunOnce();
  // An object of its own for each refusal: the pad empties also when it says the same again.
  const [refusal, setRefusal] = useState<{ errorKey: string } | null>(null);
  const action = member.open ? 'out' : 'in';

  async function punch(pin: string) {
    const input: StaffClockPunchInput = { staffUserId: member.id, action, pin, deviceId: deviceId() };
    const answer = await run('punch', () =>
      sendCloud('POST', '/staff-shifts/punch', input, staffShiftEntryDtoSchema),
    );
    if (answer?.ok) onDone(answer.data, action);
    else if (answer) setRefusal(answer);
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
