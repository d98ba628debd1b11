/*
 * Edits the hourly wage and the clock PIN of one member. The state `asks` picks one of three
 * views: the wage form, the choice of a PIN or the question before its removal, and both side
 * views lead back to the form by setting it to null. The wage typed so far lives in the dialog and
 * not in the form, so it survives such a detour. Requests run inside the `change` prop, apart from
 * the one that sets a PIN, which is handed over once it has worked.
 */
import { apiRequest } from '@screens/base/api';
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { MoneyInput } from '@screens/kit/money-input';
import { ChoosePin } from '@screens/settings/pin/choose-pin';
import type { StaffShiftMemberDto } from '@shared/records/shifts/staff-shifts';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { ShiftTabProps } from '../shared-props';
import { PinChip } from './pin-chip';

type MemberDialogProps = Pick<ShiftTabProps, 'isBusy' | 'change' | 'showToast'> & {
  member: StaffShiftMemberDto;
  onClose: () => void;
};

export function MemberDialog({ member, isBusy, change, showToast, onClose }: MemberDialogProps) {
  const { t } = useTranslation();
  const { name, hasClockPin } = member;
  const path = `/staff-shifts/members/${encodeURIComponent(member.id)}`;
  // The wage at the moment of opening, with null taken as 0. It stays the same when a newer
  // `member` comes in, so that `saveWage` can tell what was typed here from what was changed
  // elsewhere.
  const [openedKurus] = useState(member.hourlyWageKurus ?? 0);
  const [wageKurus, setWageKurus] = useState(openedKurus);
  const [asks, setAsks] = useState<'pin' | 'removal' | null>(null);

  // With 15_000 at opening, typing 20_000 sends 20_000 and typing 0 sends null. A member without a
  // wage whose field is left at 0 causes no request.
  async function saveWage() {
    // Whoever came for the PIN leaves the wage as another till may have set it meanwhile.
    if (wageKurus === openedKurus) return onClose();
    // No wage is no wage of 0.
    const wage = { hourlyWageKurus: wageKurus > 0 ? wageKurus : null };
    // A refusal comes back as null, and the dialog then stays open with what was typed.
    if (!(await change(() => apiRequest('PATCH', path, wage)))) return;
    showToast(t('staff_shifts.member.saved'));
    onClose();
  }

  // The request is sent before `change` is involved, so that a refusal goes back to ChoosePin as
  // its answer and the PIN view stays.
  async function choosePin(pin: string) {
    const answer = await apiRequest('PUT', `${path}/pin`, { pin });
    if (!answer.ok) return answer;
    // The PIN is set by now, and this sends nothing a second time. It passes the finished answer
    // through `change` so that the lists are read again and `hasClockPin` is up to date when the
    // form returns.
    await change(async () => answer);
    setAsks(null);
    showToast(t('staff_shifts.pin.saved'));
    return answer;
  }

  // After a refusal the question stays open. After a success the form comes back, not the table
  // behind the dialog.
  async function removePin() {
    if (!(await change(() => apiRequest('DELETE', `${path}/pin`)))) return;
    setAsks(null);
    showToast(t('staff_shifts.pin.removed'));
  }

  if (asks === 'pin') {
    return (
      <Modal title={name} onClose={() => setAsks(null)}>
        <ChoosePin
          first={{ label: t('staff_shifts.pin.newTitle'), submitLabel: t('staff_shifts.pin.next') }}
          again={{ label: t('staff_shifts.pin.confirmTitle'), submitLabel: t('common.save') }}
          mismatch="staff_shifts.pin.mismatch"
          onChoose={choosePin}
        />
      </Modal>
    );
  }
  if (asks === 'removal') {
    return (
      <ConfirmModal
        title={t('staff_shifts.pin.removeTitle')}
        message={t('staff_shifts.pin.removeBody', { name })}
        confirmLabel={t('staff_shifts.pin.remove')}
        danger
        pending={isBusy}
        onClose={() => setAsks(null)}
        onConfirm={removePin}
      />
    );
  }
  return (
    <Modal title={name} onClose={() => !isBusy && onClose()}>
      <Form onSubmit={saveWage}>
        <Field label={t('staff_shifts.member.wage')}>
          <MoneyInput autoFocus valueKurus={wageKurus} onChangeKurus={setWageKurus} />
        </Field>
        <div className="flex items-center gap-2">
          <span className="font-medium">{t('staff_shifts.col.pin')}</span>
          <PinChip hasPin={hasClockPin} />
          <Button variant="outline" size="sm" className="ml-auto" onClick={() => setAsks('pin')}>
            {t(hasClockPin ? 'staff_shifts.pin.change' : 'staff_shifts.pin.add')}
          </Button>
          {hasClockPin && (
            <Button variant="ghost" size="sm" className="text-err" onClick={() => setAsks('removal')}>
              {t('staff_shifts.pin.remove')}
            </Button>
          )}
        </div>
        <ActionRow>
          <CancelButton onClick={onClose} />
          <SubmitButton disabled={isBusy}>{t('common.save')}</SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
