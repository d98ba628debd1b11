/*
 * Lists the shift entries of the chosen range and opens the dialogs to add, change or delete one.
 * Filter, members, busy state and the change function come from the parent, as does the flag for
 * adding, so the button for it can sit elsewhere. Which entry is being edited or deleted is kept
 * here. Rows only report a press; the requests start in the dialog or in remove.
 */
import { useErrorText } from '@screens/base/error-text';
import { formatShortTime } from '@screens/base/format';
import { Card } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { ErrorBox } from '@screens/kit/error-box';
import { IconButton } from '@screens/kit/icon-button';
import { ListStates } from '@screens/kit/list-states';
import { ScrollingMain } from '@screens/kit/scrolling-main';
import { Table } from '@screens/kit/table';
import { formatShiftMinutes, type StaffShiftEntryDto } from '@shared/records/shifts/staff-shifts';
import { Pencil, Trash2 } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { ShiftTabProps } from '../shared-props';
import { EntryDialog } from './entry-dialog';
import { deleteEntry, shiftEntries } from './entry-requests';
import { RangeFilter } from './range-filter';
import { useRangeList } from './use-range-list';

/**
 * Whether a new entry is being added belongs to the parent, so closing the dialog has to be
 * reported through onAdd.
 */
type EntriesTabProps = ShiftTabProps & { isAdding: boolean; onAdd: (isAdding: boolean) => void };

// The day itself, wherever this computer thinks it is.
const DAY = new Intl.DateTimeFormat('tr-TR', {
  timeZone: 'UTC',
  day: '2-digit',
  month: '2-digit',
  weekday: 'short',
});
/**
 * The day is read as midnight UTC and printed in UTC, so 2026-03-05 stays the 5th. Printed in the
 * zone of a computer five hours behind UTC, it would come out as the 4th.
 */
const dayLabel = (day: string) => DAY.format(new Date(`${day}T00:00:00Z`));

export function EntriesTab({ isAdding, onAdd, ...tab }: EntriesTabProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { members, isBusy, change, showToast, filter, onFilter, revision } = tab;
  // The rows shown can lag behind the filter. isOutdated marks that time: it sets aria-busy on the
  // card, which dims it, but the buttons in the rows keep working, as they heed isBusy alone.
  const { data, errorKey, isOutdated } = useRangeList('entries', filter, shiftEntries, revision);
  // Holds the row as it was when pressed, not its id, so a reread of the list doesn't alter what
  // the open dialog works on.
  const [edited, setEdited] = useState<StaffShiftEntryDto | null>(null);
  // Doubles as the switch for the confirmation: null means that nothing is being asked.
  const [deleted, setDeleted] = useState<StaffShiftEntryDto | null>(null);
  // Shown in one of two places: above the rows if there are some from an earlier read, otherwise
  // by ListStates in place of the list.
  const error = errorKey && errorText(errorKey);

  // Runs once the question has been confirmed. If change gives nothing back, the confirmation
  // stays open, so staff can try again or cancel. The toast comes only after a deletion that went
  // through.
  async function remove(entry: StaffShiftEntryDto) {
    if (!(await change(() => deleteEntry(entry)))) return;
    setDeleted(null);
    showToast(t('staff_shifts.delete.done'));
  }

  // One dialog serves both adding and editing, and adding wins if both are set, as the entry is
  // then passed as null. The dialog reads its entry only on mounting, so it has to close before
  // another entry can be shown in it.
  return (
    <ScrollingMain>
      <div className="flex items-center gap-2">
        <h1 className="px-1 text-lg font-semibold">{t('staff_shifts.tab.entries')}</h1>
        <RangeFilter members={members} filter={filter} onFilter={onFilter} />
      </div>
      {data && <ErrorBox>{error}</ErrorBox>}
      <ListStates list={data} error={error} empty={t('staff_shifts.entries.empty')}>
        {(entries) => (
          <Card aria-busy={isOutdated} className="gap-0 py-0 pt-1 transition-opacity aria-busy:opacity-50">
            <Table className="[&_td]:h-13">
              <thead>
                <tr className="text-left">
                  <th>{t('staff_shifts.col.day')}</th>
                  <th>{t('staff_shifts.col.staff')}</th>
                  <th>{t('staff_shifts.col.in')}</th>
                  <th>{t('staff_shifts.col.out')}</th>
                  <th className="text-right">{t('staff_shifts.col.duration')}</th>
                  <th>{t('staff_shifts.col.source')}</th>
                  <th>{t('staff_shifts.col.note')}</th>
                  <th aria-label={t('staff_shifts.col.actions')} />
                </tr>
              </thead>
              <tbody>
                {entries.map((entry) => (
                  <EntryRow
                    key={entry.id}
                    entry={entry}
                    isBusy={isBusy}
                    onEdit={() => setEdited(entry)}
                    onDelete={() => setDeleted(entry)}
                  />
                ))}
              </tbody>
            </Table>
          </Card>
        )}
      </ListStates>
      {(isAdding || edited) && (
        <EntryDialog
          entry={isAdding ? null : edited}
          members={members}
          isBusy={isBusy}
          change={change}
          showToast={showToast}
          onClose={() => {
            // The dialog is shown while either of the two is set, so both are cleared, whichever
            // had opened it.
            onAdd(false);
            setEdited(null);
          }}
        />
      )}
      {deleted && (
        <ConfirmModal
          title={t('staff_shifts.delete.title')}
          message={t('staff_shifts.delete.message', { name: deleted.staffName })}
          confirmLabel={t('staff_shifts.delete.confirm')}
          danger
          pending={isBusy}
          onClose={() => setDeleted(null)}
          onConfirm={() => remove(deleted)}
        />
      )}
    </ScrollingMain>
  );
}

/**
 * The row gets callbacks already bound to its entry and knows nothing of the dialogs they open.
 */
type EntryRowProps = {
  entry: StaffShiftEntryDto;
  isBusy: boolean;
  onEdit: () => void;
  onDelete: () => void;
};

/**
 * An entry without an end shows the chip for being at work in the column of the end. One that was
 * closed automatically keeps its end time and gets a warning chip next to it, so staff can see
 * that nobody clocked out.
 */
function EntryRow({ entry, isBusy, onEdit, onDelete }: EntryRowProps) {
  const { t } = useTranslation();
  const { day, staffName, clockInAt, clockOutAt, autoClosed, minutes, source, note, editedByName } = entry;
  // Stays null or empty if nobody edited the entry. The note cell drops such blanks before
  // joining, so a note alone shows without a trailing dot, and with neither the cell is empty.
  const editedBy = editedByName && t('staff_shifts.entries.editedBy', { name: editedByName });
  return (
    <tr>
      <td className="whitespace-nowrap">{dayLabel(day)}</td>
      <td className="text-lg font-semibold">{staffName}</td>
      <td className="text-base">{formatShortTime(clockInAt, 'tr')}</td>
      <td className="text-base whitespace-nowrap">
        {clockOutAt ? formatShortTime(clockOutAt, 'tr') : <Chip tone="ok">{t('staff_shifts.now.in')}</Chip>}
        {autoClosed && (
          <Chip tone="warn" title={t('staff_shifts.entries.autoClosedHint')} className="ml-2">
            {t('staff_shifts.entries.autoClosed')}
          </Chip>
        )}
      </td>
      <td className="text-right text-lg font-semibold whitespace-nowrap">{formatShiftMinutes(minutes)}</td>
      <td>
        <Chip>{t(`staff_shifts.source.${source}`)}</Chip>
      </td>
      <td className="text-dim">{[note, editedBy].filter(Boolean).join(' · ')}</td>
      <td>
        <span className="flex justify-end">
          <IconButton label={t('staff_shifts.entries.edit')} disabled={isBusy} onClick={onEdit}>
            <Pencil />
          </IconButton>
          <IconButton
            label={t('staff_shifts.delete.confirm')}
            disabled={isBusy}
            className="hover:text-err"
            onClick={onDelete}
          >
            <Trash2 />
          </IconButton>
        </span>
      </td>
    </tr>
  );
}
