import { useErrorText } from '@screens/base/error-text';
import { useSend } from '@screens/base/use-send';
import { deviceId } from '@screens/settings/pin/device-id';
import { PinPad } from '@screens/settings/pin/pin-pad';
import type {
  StaffClockAction,
  StaffClockPunchInput,
  StaffShiftMemberDto,
} from '@shared/records/shifts/staff-shifts';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { Punched } from './clock-done-text';
import { sendClock } from './clock-requests';

type ClockPinProps = {
  member: StaffShiftMemberDto;
  onDone: (punched: Punched, action: StaffClockAction) => void;
};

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
    const punched = await send('punch', () => sendClock(member, '/staff-shifts/punch', input));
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
