/*
 * Shows the month's staff list with its total and runs the dialogs for adding, deleting and
 * opening a card. The list, the month and whether the add dialog is open belong to the parent; the
 * tab keeps the draft of a new card and the ids of the cards being looked at or deleted. Changes
 * go out through callbacks or a request, and the tab then relies on the parent to read the list
 * again, so that rows and open dialogs follow the same records.
 */
import { buildEmployeeInput, type EmployeeForm } from '@core/accounting/employee-cards';
import { apiRequest } from '@screens/base/api';
import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import { useSend } from '@screens/base/use-send';
import { Button } from '@screens/kit/button';
import { Card } from '@screens/kit/card';
import { classes } from '@screens/kit/classes';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { ErrorBox } from '@screens/kit/error-box';
import { ScrollingMain } from '@screens/kit/scrolling-main';
import { Table, tableEdges } from '@screens/kit/table';
import type { usePress } from '@screens/kit/use-press';
import type { CreateEmployeeInput, EmployeeDto } from '@shared/records/accounting/employees';
import { UserPlus } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AddEmployeeDialog } from './add-employee-dialog';
import { EmployeeRow } from './employee-row';
import { EmployeeStatementDialog } from './employee-statement-dialog';

export type EmployeesTabProps = {
  // Null: not read yet, or not readable.
  employees: readonly EmployeeDto[] | null;
  /**
   * Null shows as a dash, which keeps an unknown total apart from a total of zero.
   */
  totalKurus: number | null;
  /**
   * Shown only while there is no list. A list that was read before stays in view even if an error
   * is set.
   */
  errorKey: string | null;
  isOwner: boolean;
  /**
   * Holds back the row buttons that change a card, and tells the add dialog that a save is under
   * way.
   */
  pending: boolean;
  month: string;
  periodControl: ReactNode;
  addOpen: boolean;
  onOpenAdd: () => void;
  onCloseAdd: () => void;
  // Both answer whether the card was saved; the second sends nothing.
  onSubmitEmployee: (input: CreateEmployeeInput) => Promise<boolean>;
  wasAdded: () => Promise<boolean>;
  onOpenShiftCard: (employee: EmployeeDto) => void;
  onToggleEmployee: (employee: EmployeeDto) => void;
  onReload: () => Promise<unknown>;
  presses: ReturnType<typeof usePress>;
};

/**
 * The draft a tab starts with. Only its pay type is replaced for later cards, by that of the card
 * saved last.
 */
const BLANK: EmployeeForm = {
  name: '',
  position: '',
  phone: '',
  payType: 'DAILY',
  wageKurus: 0,
  sgk: false,
  startedOn: '',
};

// Whom the restaurant pays, what they worked in the month and what they cost.
export function EmployeesTab({ employees, isOwner, pending, ...tab }: EmployeesTabProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // Kept here and not in the add dialog, which is unmounted when it closes; otherwise closing it
  // would lose what was typed.
  const [form, setForm] = useState(BLANK);
  // An id and not the record, so that after a reload the dialog shows the new values. If the card
  // is no longer in the list, the lookup finds nothing and the dialog goes away.
  const [statementId, setStatementId] = useState<string | null>(null);
  const [leavingId, setLeavingId] = useState<string | null>(null);
  const statementOf = employees?.find(({ id }) => id === statementId);
  const leaving = employees?.find(({ id }) => id === leavingId);

  // The next card is often of the same kind. Whoever types it already goes on with it.
  const beginNext = () => setForm((now) => (now === form ? { ...BLANK, payType: form.payType } : now));

  // A refused save returns early, with the dialog open and the draft untouched. The form sent is
  // the one from the render in which the button was pressed.
  async function add() {
    if (!(await tab.onSubmitEmployee(buildEmployeeInput(form)))) return;
    tab.onCloseAdd();
    beginNext();
  }

  // Closes at once and asks afterwards, as a save may have gone through without its answer
  // arriving. If it did, the draft is cleared, so that the same person isn't offered again as a
  // new card; if not, the draft waits for the next opening.
  async function leave() {
    tab.onCloseAdd();
    if (await tab.wasAdded()) beginNext();
  }

  return (
    <ScrollingMain>
      <header className="flex items-center gap-3 px-1">
        <p className="mr-auto text-sm text-dim">
          {t('preacc.staffMonthTotal')}
          <b className="ml-3 text-xl font-semibold text-ink">
            {tab.totalKurus === null ? '—' : formatMoney(tab.totalKurus)}
          </b>
        </p>
        {tab.periodControl}
      </header>
      {!employees && tab.errorKey && <ErrorBox>{errorText(tab.errorKey)}</ErrorBox>}
      {!employees && !tab.errorKey && (
        <p role="status" className="py-8 text-center text-sm text-dim">
          {t('common.loading')}
        </p>
      )}
      {employees?.length === 0 && (
        <Card className="items-center gap-4 py-12 text-dim">
          {t('preacc.noEmployees')}
          {isOwner && (
            <Button onClick={tab.onOpenAdd}>
              <UserPlus />
              {t('preacc.addEmployee')}
            </Button>
          )}
        </Card>
      )}
      {employees && employees.length > 0 && (
        <Card className="gap-0 py-0">
          <header className="flex items-baseline justify-between px-3 pt-3 xl:px-4">
            <h2 className="text-lg font-semibold">{t('preacc.employees')}</h2>
            <span className="text-sm text-dim">{t('preacc.entryCount', { count: employees.length })}</span>
          </header>
          <Table className={classes(tableEdges, '[&_td]:h-16')}>
            <thead>
              <tr className="text-left">
                <th>{t('preacc.employee')}</th>
                <th>{t('preacc.work.title')}</th>
                <th className="text-right">{t('preacc.work.usage')}</th>
                <th className="text-right">{t('preacc.work.cost')}</th>
                <th aria-label={t('preacc.table.actions')} />
              </tr>
            </thead>
            <tbody>
              {employees.map((employee) => (
                <EmployeeRow
                  key={employee.id}
                  employee={employee}
                  isOwner={isOwner}
                  isBusy={pending}
                  onOpenCard={tab.onOpenShiftCard}
                  onStatement={({ id }) => setStatementId(id)}
                  onToggle={tab.onToggleEmployee}
                  onDelete={({ id }) => setLeavingId(id)}
                />
              ))}
            </tbody>
          </Table>
        </Card>
      )}
      {tab.addOpen && (
        <AddEmployeeDialog
          form={form}
          onChange={(changed) => setForm((now) => ({ ...now, ...changed }))}
          isSaving={pending}
          onSave={add}
          onClose={leave}
        />
      )}
      {leaving && (
        <DeleteConfirmation employee={leaving} onReload={tab.onReload} onClose={() => setLeavingId(null)} />
      )}
      {employees && statementOf && (
        <EmployeeStatementDialog
          employee={statementOf}
          takenStaffIds={employees.flatMap(({ staffUserId }) => staffUserId ?? [])}
          month={tab.month}
          isOwner={isOwner}
          onClose={() => setStatementId(null)}
          onSaved={tab.onReload}
          presses={tab.presses}
        />
      )}
    </ScrollingMain>
  );
}

type DeleteConfirmationProps = Pick<EmployeesTabProps, 'onReload'> & {
  employee: EmployeeDto;
  onClose: () => void;
};

// Goes with its row: once the list holds the card no more, there is nothing left to ask.
function DeleteConfirmation({ employee, onReload, onClose }: DeleteConfirmationProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // Null means no failure to tell of, and the dialog then shows its question. A failure takes the
  // place of the question in the same dialog, which leaves the confirm button there for another
  // try.
  const [errorKey, setErrorKey] = useState<string | null>(null);
  const { send, isBusy } = useSend(setErrorKey);
  // The key is searched for the phrase, not compared, because the server's message has a prefix,
  // as in 'preaccounting.employee_has_payments'. That case gets a text of its own.
  const hasPayments = errorKey?.includes('employee_has_payments');
  const error = hasPayments ? t('preacc.deleteHasPayments') : errorKey && errorText(errorKey);

  // Deletes the card, reads the list again and only then lets send have the answer. The list is
  // read whatever the answer was, so a card that is gone takes this dialog with it even after a
  // failure. With the card still listed, a failure leaves the dialog open to show why.
  async function remove() {
    const deleted = await send('delete', async () => {
      const answer = await apiRequest('DELETE', `/employees/${encodeURIComponent(employee.id)}`);
      // It may be gone all the same, also by another till.
      await onReload();
      // The reload's own result is dropped: whether the deletion worked is judged by the answer to
      // the DELETE.
      return answer;
    });
    // Clears the id in the tab, which is harmless if the reload has already removed the dialog.
    if (deleted) onClose();
  }

  return (
    <ConfirmModal
      danger
      title={t('preacc.deleteEmployeeTitle')}
      message={error ?? t('preacc.deleteEmployeeMessage', { name: employee.name })}
      confirmLabel={t('common.delete')}
      pending={isBusy('delete')}
      onClose={onClose}
      onConfirm={remove}
    />
  );
}
