/*
 * Asks one member for the PIN and sends the clock-in or clock-out. The action is settled when the
 * step mounts, while the member itself may change with a reread. The press comes from the dialog,
 * so its busy state locks the back button and the pad here and the closing of the modal there.
 */
import { IconButton } from '@screens/kit/icon-button';
import type { useFormPress } from '@screens/kit/use-press';
import { deviceId } from '@screens/settings/pin/device-id';
import { PinPad } from '@screens/settings/pin/pin-pad';
import type {
  StaffClockAction,
  StaffClockPunchInput,
  StaffShiftMemberDto,
} from '@shared/records/shifts/staff-shifts';
import { ArrowLeft } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { Punched } from './clock-done-text';
import { sendClock } from './clock-requests';

type ClockPinProps = {
  member: StaffShiftMemberDto;
  press: ReturnType<typeof useFormPress>;
  onReread: () => Promise<unknown>;
  onBack: () => void;
  onDone: (punched: Punched, action: StaffClockAction) => void;
};

export function ClockPin({ member, press, onReread, onBack, onDone }: ClockPinProps) {
  const { t } = useTranslation();
  const { error, send, isBusy } = press;
  // As it was when the name was picked: who has clocked in by a press that seemed to fail isn't asked to clock out.
  const [action] = useState<StaffClockAction>(member.open ? 'out' : 'in');

  // A falsy result means the punch failed: the error then sits in press, and the step stays open
  // for another try. The reread isn't awaited, so a slow list doesn't hold up the next PIN.
  async function punch(pin: string) {
    const input: StaffClockPunchInput = { staffUserId: member.id, action, pin, deviceId: deviceId() };
    const punched = await send('punch', () => sendClock(member, '/staff-shifts/punch', input));
    if (punched) onDone(punched.data, action);
    // Another till may have been faster.
    else onReread();
  }

  // The error doubles as the pad's reset key, so a refusal also clears the typed digits. Without a
  // clock PIN no pad is rendered, and so nothing can be sent.
  return (
    <>
      <IconButton
        label={t('staff_shifts.clock.back')}
        disabled={isBusy('punch')}
        onClick={onBack}
        className="absolute"
      >
        <ArrowLeft />
      </IconButton>
      {member.hasClockPin ? (
        <PinPad
          label={t(action === 'in' ? 'staff_shifts.clock.pinIn' : 'staff_shifts.clock.pinOut')}
          submitLabel={t(`staff_shifts.clock.${action}`)}
          busy={isBusy('punch')}
          error={error}
          resetKey={error}
          onSubmit={punch}
        />
      ) : (
        <p className="px-12 py-8 text-center text-dim">{t('staff_shifts.clock.noPin')}</p>
      )}
    </>
  );
}
