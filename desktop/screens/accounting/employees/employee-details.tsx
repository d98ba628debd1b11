/*
 * Shows an employee's card as a form that owners can edit and others can just read. The record is
 * turned into form values, of which two copies are kept: the last stored state and the one being
 * edited. Saving converts both into request form, sends the difference and then makes the edited
 * copy the stored one. Owners can also link the card to a staff member.
 */
import { buildEmployeeInput, type EmployeeForm } from '@core/accounting/employee-cards';
import { changedFields } from '@core/changed-fields';
import { rowsOf, useCloudRead } from '@screens/base/cloud-read';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow } from '@screens/kit/modal';
import { NamedOptions } from '@screens/kit/options';
import { Select } from '@screens/kit/select';
import type { EmployeeDto } from '@shared/records/accounting/employees';
import { staffShiftMemberDtoSchema } from '@shared/records/shifts/staff-shifts';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { changeEmployee } from '../cloud-accounts';
import { EmployeeFields } from './employee-fields';
import type { EmployeeStatementDialogProps } from './employee-statement-dialog';

type Details = EmployeeForm & { staffUserId: string };

/**
 * Nullable fields become empty strings, as inputs need, and the two pay columns share one
 * wageKurus: a DAILY employee with 150000 a day gets 150000, whatever the monthly salary says.
 */
const detailsOf = (employee: EmployeeDto): Details => ({
  name: employee.name,
  position: employee.position ?? '',
  phone: employee.phone ?? '',
  payType: employee.payType,
  wageKurus: employee.payType === 'DAILY' ? employee.dailyWageKurus : employee.monthlySalaryKurus,
  sgk: employee.sgk,
  startedOn: employee.startedOn ?? '',
  staffUserId: employee.staffUserId ?? '',
});

/**
 * The way back from form to request. The empty option of the select becomes null, which stands for
 * no link.
 */
const inputOf = ({ staffUserId, ...form }: Details) => ({
  ...buildEmployeeInput(form),
  staffUserId: staffUserId || null,
});

const members = rowsOf(staffShiftMemberDtoSchema);

type EmployeeDetailsProps = Omit<EmployeeStatementDialogProps, 'onClose'>;

export function EmployeeDetails({
  employee,
  takenStaffIds,
  month,
  isOwner,
  onSaved,
  presses: { send, showToast },
}: EmployeeDetailsProps) {
  const { t } = useTranslation();
  // Read from the prop on mount alone. Showing another employee needs a fresh mount, or the old
  // values would stay in the form.
  const [stored, setStored] = useState(() => detailsOf(employee));
  const [details, setDetails] = useState(stored);
  // Only an owner gets the select, so for others no path is given.
  const { data } = useCloudRead(isOwner ? '/staff-shifts/members' : null, members);
  const change = (changed: Partial<Details>) => setDetails((now) => ({ ...now, ...changed }));

  const linked = employee.staffUserId;
  // Staff linked to other cards are left out, but this card's own link has to stay although it
  // counts as taken. With a, b and c as members, a and b taken and b linked here, b and c are
  // offered.
  const offered = (data ?? []).filter(({ id }) => id === linked || !takenStaffIds.includes(id));
  // The card's own link stays on show, also while the members aren't known.
  const isLinkMissing = linked !== null && !offered.some(({ id }) => id === linked);

  async function save() {
    // Both sides pass through inputOf, so they are compared in the form in which they are sent.
    const changed = changedFields(inputOf(stored), inputOf(details));
    // After a refusal both copies stay as they are, so the entries remain and the next save sends
    // the difference again.
    if (!(await send('card', () => changeEmployee(employee.id, month, changed), onSaved))) return;
    // These are the details from the moment of the press. Whatever was typed while the request ran
    // still counts as changed at the next save.
    setStored(details);
    showToast(t('preacc.employeeUpdated'));
  }

  return (
    <Form onSubmit={save}>
      <EmployeeFields
        form={details}
        onChange={change}
        disabled={!isOwner}
        isNameFixed={details.staffUserId !== ''}
      >
        {isOwner && (
          <Field
            label={t('preacc.linkStaff')}
            hint={details.staffUserId && t('preacc.linkedNameHint')}
            className="col-span-2"
          >
            <Select value={details.staffUserId} onChange={(staffUserId) => change({ staffUserId })}>
              <option value="">{t('preacc.linkStaffNone')}</option>
              {isLinkMissing && <option value={linked}>{employee.name}</option>}
              <NamedOptions rows={offered} />
            </Select>
          </Field>
        )}
      </EmployeeFields>
      {isOwner && (
        <ActionRow>
          <SubmitButton disabled={!details.name.trim()}>{t('common.save')}</SubmitButton>
        </ActionRow>
      )}
    </Form>
  );
}
