/*
 * Shows the staff as a grid of names and, once one is picked, that person's PIN step in the same
 * modal. The dialog owns the members read, the picked id and the press state, and lends them to
 * the PIN step, which rereads the members after a failed punch. A successful punch leaves through
 * onDone; closing the dialog then is up to the caller.
 */
import { useCloudRead } from '@screens/base/cloud-read';
import { useErrorText } from '@screens/base/error-text';
import { formatShortTime } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Chip } from '@screens/kit/chip';
import { ErrorBox } from '@screens/kit/error-box';
import { ListStates } from '@screens/kit/list-states';
import { Modal } from '@screens/kit/modal';
import { useFormPress } from '@screens/kit/use-press';
import type { StaffClockAction, StaffShiftMemberDto } from '@shared/records/shifts/staff-shifts';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { MEMBERS_PATH, shiftMembers } from '../shift-members';
import type { Punched } from './clock-done-text';
import { ClockPin } from './clock-pin';

type ClockDialogProps = {
  onClose: () => void;
  onDone: (punched: Punched, action: StaffClockAction) => void;
};

// Staff clock in and out at the till, each with the own PIN.
export function ClockDialog({ onClose, onDone }: ClockDialogProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // Who came or went at another till a minute ago would be asked for the wrong one.
  const { data, errorKey, refresh } = useCloudRead(MEMBERS_PATH, shiftMembers, { forgets: true });
  // Held here and not in the PIN step, because the modal has to know of a running punch before it
  // closes.
  const press = useFormPress();
  const [pickedId, setPickedId] = useState<string | null>(null);
  const error = errorKey && errorText(errorKey);
  // Looked up anew in each render, so a reread reaches the PIN step as well. If the id is no
  // longer in the list, the dialog falls back to the names.
  const picked = data?.find(({ id }) => id === pickedId);

  // The press outlives the PIN step, so its error is cleared here. Otherwise the next person
  // picked would be met by the refusal of the one before.
  function goBack() {
    press.refuse(null);
    setPickedId(null);
  }

  // With a list at hand, a failed reread shows its error above the names. Without one, ListStates
  // gets the error to show in place of the list.
  return (
    <Modal
      title={picked?.name ?? t('staff_shifts.clock.title')}
      // Whoever left before the answer would believe to have clocked in.
      onClose={() => !press.isBusy('punch') && onClose()}
    >
      {picked ? (
        <ClockPin member={picked} press={press} onReread={refresh} onBack={goBack} onDone={onDone} />
      ) : (
        <>
          {data && <ErrorBox>{error}</ErrorBox>}
          <ListStates list={data} error={error} empty={t('staff_shifts.empty')}>
            {(members) => <MemberList members={members} onPick={setPickedId} />}
          </ListStates>
        </>
      )}
    </Modal>
  );
}

type MemberListProps = { members: readonly StaffShiftMemberDto[]; onPick: (id: string) => void };

/**
 * An open shift gives the chip with its start time, null the plain one for being out.
 */
function MemberList({ members, onPick }: MemberListProps) {
  const { t } = useTranslation();
  return (
    <ul aria-label={t('staff_shifts.clock.pick')} className="grid grid-cols-2 gap-2">
      {members.map(({ id, name, open }) => (
        <li key={id}>
          <Button
            variant="outline"
            onClick={() => onPick(id)}
            className="h-auto min-h-17 w-full flex-col items-start justify-center gap-1.5 px-3.5 py-2.5 text-lg"
          >
            <span className="max-w-full truncate">{name}</span>
            {open ? (
              <Chip tone="ok">
                {t('staff_shifts.now.inSince', { time: formatShortTime(open.clockInAt, 'tr') })}
              </Chip>
            ) : (
              <Chip>{t('staff_shifts.now.out')}</Chip>
            )}
          </Button>
        </li>
      ))}
    </ul>
  );
}
