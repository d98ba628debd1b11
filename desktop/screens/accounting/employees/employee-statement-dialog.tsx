/*
 * Shows one employee's card in a dialog with two tabs, the earnings of a period and the details
 * that can be edited. The statement is read here, above both tabs, because the header needs its
 * worked days and a save in the details has to refresh it. The employee comes from the list
 * outside, so the header changes once that list is read again.
 */
import { displayPhone, initialsOf } from '@screens/base/format';
import { Chip } from '@screens/kit/chip';
import { Modal } from '@screens/kit/modal';
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@screens/kit/tabs';
import type { usePress } from '@screens/kit/use-press';
import type { EmployeeDto } from '@shared/records/accounting/employees';
import { useTranslation } from 'react-i18next';
import { Mark } from '../mark';
import { Earnings, MonthCost } from './earnings';
import { EmployeeDetails } from './employee-details';
import { useStatement } from './use-statement';

export type EmployeeStatementDialogProps = {
  employee: EmployeeDto;
  // Members of the shifts whom a row of the list has already.
  takenStaffIds: readonly string[];
  /**
   * A month such as '2026-12', from which the statement's first and last day are worked out.
   */
  month: string;
  isOwner: boolean;
  onClose: () => void;
  /**
   * Reads the list again. The details wait for it together with the statement's own refresh, so
   * neither is left showing the old wage.
   */
  onSaved: () => Promise<unknown>;
  presses: ReturnType<typeof usePress>;
};

// One accounting card: what the person earned, and what is known of them.
export function EmployeeStatementDialog(props: EmployeeStatementDialogProps) {
  const { t } = useTranslation();
  const { employee, month } = props;
  const { name, position, phone, payType, sgk, active } = employee;
  // The chosen period lives in this hook too, so it outlasts a look at the other tab.
  const statement = useStatement(employee.id, month);
  // Only a missing position falls back to the wording of the pay type.
  const role = position ?? t(payType === 'DAILY' ? 'preacc.dailyWorker' : 'preacc.monthlyWorker');
  // Empty parts are dropped before joining: a position "Komi" with no phone reads "Komi", with no
  // dot after it.
  const who = [role, phone && displayPhone(phone)].filter(Boolean).join(' · ');
  return (
    <Modal title={name} onClose={props.onClose} fixed className="w-160">
      <div className="flex items-center gap-3">
        <Mark>{initialsOf(name)}</Mark>
        <div className="flex min-w-0 flex-1 flex-col gap-1.5">
          <p className="truncate text-sm text-dim">{who}</p>
          <p className="flex gap-2">
            <Chip>{t(`payType.${payType}`)}</Chip>
            {sgk && <Chip>{t('preacc.sgkLabel')}</Chip>}
            {!active && <Chip tone="err">{t('preacc.passive')}</Chip>}
          </p>
        </div>
        <MonthCost employee={employee} days={statement.data?.workedDays ?? null} />
      </div>
      <Tabs defaultValue="history" className="min-h-fit! grow">
        <TabsList className="w-fit">
          <TabsTrigger value="history">{t('preacc.statementHistory')}</TabsTrigger>
          <TabsTrigger value="info">{t('preacc.statementInfo')}</TabsTrigger>
        </TabsList>
        <TabsContent value="history">
          <Earnings {...statement} />
        </TabsContent>
        {/* Stays while the other tab is in view: what was typed in it isn't lost. */}
        <TabsContent
          value="info"
          forceMount
          className="flex min-h-fit! flex-col data-[state=inactive]:hidden"
        >
          <EmployeeDetails {...props} onSaved={() => Promise.all([props.onSaved(), statement.refresh()])} />
        </TabsContent>
      </Tabs>
    </Modal>
  );
}
