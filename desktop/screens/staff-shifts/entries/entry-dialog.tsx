/*
 * Adds a shift entry or changes an existing one, depending on whether an entry is passed. The
 * fields edit a draft of wall times, and the draft as it was opened is kept beside it to work out
 * what changed. On saving, the draft is first turned into real times, then compared, then sent
 * through the parent's change function. The dialog closes only when that succeeds or when there
 * was nothing to send.
 */
import {
  type EntryDraft,
  entryChanges,
  entryDraft,
  entryTimes,
  type WallTime,
  withEndDay,
} from '@core/staff-shifts/shifts';
import { useErrorText } from '@screens/base/error-text';
import type { Refusable } from '@screens/base/refusable';
import { CancelButton } from '@screens/kit/cancel-button';
import { DateInput } from '@screens/kit/date-input';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { NamedOptions } from '@screens/kit/options';
import { TimeSelect } from '@screens/kit/period/time-select';
import { Select } from '@screens/kit/select';
import { Switch } from '@screens/kit/switch';
import { TextInput } from '@screens/kit/text-input';
import { hasChanges } from '@shared/fields/changes';
import { SHIFT_NOTE_MAX, type StaffShiftEntryDto } from '@shared/records/shifts/staff-shifts';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { ShiftTabProps } from '../shared-props';
import { addEntry, changeEntry } from './entry-requests';

type EntryDialogProps = Pick<ShiftTabProps, 'members' | 'isBusy' | 'change' | 'showToast'> & {
  // Null: a new one.
  entry: StaffShiftEntryDto | null;
  onClose: () => void;
};

export function EntryDialog({ entry, members, isBusy, change, showToast, onClose }: EntryDialogProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // Made once on mounting and never set again, because save compares the draft with it. Rebuilt on
  // each render, it would take a new current time every time.
  const [opened] = useState(() => entryDraft(entry, new Date()));
  const [draft, setDraft] = useState(opened);
  // Merges into the newest draft, so two edits in a row don't undo each other.
  const edit = (changes: Partial<EntryDraft>) => setDraft((current) => ({ ...current, ...changes }));
  // Until staff choose it themselves, the end's day follows the times.
  const [hasOwnEndDay, setHasOwnEndDay] = useState(false);

  // Both time fields go through here. A new clock-in, or an end with another time but the same
  // day, lets withEndDay set the end's day again. Moving the end from the 5th to the 6th counts as
  // a choice of the day, and from then on changes are taken just as they come.
  function editTimes(changes: Partial<EntryDraft>) {
    const isEndDay = changes.clockOut && changes.clockOut.day !== draft.clockOut.day;
    if (isEndDay) setHasOwnEndDay(true);
    // isEndDay is asked as well because hasOwnEndDay still holds its old value in this render.
    // Without it, the day chosen first would be worked out anew at once.
    edit(isEndDay || hasOwnEndDay ? changes : withEndDay({ ...draft, ...changes }));
  }

  async function save() {
    // Null when the draft gives no valid span. The dialog then stays open with a toast, and
    // nothing is sent.
    const times = entryTimes(draft);
    if (!times) return showToast(errorText('staff_shifts.invalid_span'), 'err');
    const note = draft.note.trim();
    // Works for a new entry too, but is used only for an existing one; a new entry is sent whole.
    const changes = entryChanges(opened, draft);
    // Saved as it is, the end that the cloud has set itself is the right one.
    if (entry?.autoClosed && !hasChanges(changes)) changes.clockOutAt = entry.clockOutAt;
    // An untouched entry closes without a request. One that was closed automatically doesn't end
    // up here when its end is set, since the line above has just put that end among the changes.
    if (entry && !hasChanges(changes)) return onClose();
    // The note is left out of a new entry if nothing but spaces was typed. The wall time of the
    // clock-in goes along because addEntry looks through that day if the answer gets lost.
    const saved = await change<Refusable>(() =>
      entry
        ? changeEntry(entry, changes)
        : addEntry({ staffUserId: draft.staffUserId, ...times, ...(note && { note }) }, draft.clockIn),
    );
    // After a refusal the dialog stays open with the draft, so nothing has to be typed again.
    if (!saved) return;
    showToast(t('staff_shifts.entries.saved'));
    onClose();
  }

  // The person can't be changed on an existing entry, and a new one can't be submitted before
  // somebody is picked. Switching the end off just hides its fields: the draft keeps the day and
  // time, and they are back when it is switched on again.
  return (
    <Modal
      title={t(entry ? 'staff_shifts.entries.edit' : 'staff_shifts.addEntry')}
      onClose={() => !isBusy && onClose()}
    >
      <Form onSubmit={save}>
        <Field label={t('staff_shifts.col.staff')}>
          {entry ? (
            <TextInput size="sm" disabled readOnly value={entry.staffName} onChange={() => {}} />
          ) : (
            <Select size="sm" value={draft.staffUserId} onChange={(staffUserId) => edit({ staffUserId })}>
              <option value="">{t('staff_shifts.pickStaff')}</option>
              <NamedOptions rows={members} />
            </Select>
          )}
        </Field>
        <WallTimeFields
          dayLabel={t('staff_shifts.entry.inDate')}
          timeLabel={t('staff_shifts.entry.inTime')}
          value={draft.clockIn}
          onChange={(clockIn) => editTimes({ clockIn })}
        />
        <Field inline label={t('staff_shifts.entry.hasOut')}>
          <Switch checked={draft.hasOut} onCheckedChange={(hasOut) => edit({ hasOut })} />
        </Field>
        {draft.hasOut && (
          <WallTimeFields
            dayLabel={t('staff_shifts.entry.outDate')}
            timeLabel={t('staff_shifts.entry.outTime')}
            value={draft.clockOut}
            onChange={(clockOut) => editTimes({ clockOut })}
          />
        )}
        <Field label={t('staff_shifts.col.note')}>
          <TextInput
            size="sm"
            maxLength={SHIFT_NOTE_MAX}
            value={draft.note}
            onChange={(note) => edit({ note })}
          />
        </Field>
        <ActionRow>
          <CancelButton onClick={onClose} />
          <SubmitButton disabled={isBusy || !draft.staffUserId}>{t('common.save')}</SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}

type WallTimeFieldsProps = {
  dayLabel: string;
  timeLabel: string;
  value: WallTime;
  /**
   * Gets day and time together, also when just one was edited, so the caller can replace the whole
   * value.
   */
  onChange: (value: WallTime) => void;
};

// A value that was cleared stays as it was.
const WallTimeFields = ({ dayLabel, timeLabel, value, onChange }: WallTimeFieldsProps) => (
  <div className="grid grid-cols-2 gap-3">
    <Field label={dayLabel}>
      <DateInput
        size="sm"
        className="w-full"
        value={value.day}
        onChange={(day) => day && onChange({ ...value, day })}
      />
    </Field>
    <Field label={timeLabel} className="[&_span]:grow">
      <TimeSelect
        label={timeLabel}
        value={value.time}
        onChange={(time) => time && onChange({ ...value, time })}
      />
    </Field>
  </div>
);
