/*
 * Draws one row of the employee table: who it is, how the work is paid, how much was worked and
 * what it cost in the month. The pay kind, rate, minutes and days come from employeeWork, which
 * the work and usage cells ask separately for the same record. The source of the record decides
 * both the wording and the buttons: a MANUAL one can be opened, switched on or off and deleted,
 * while for others an owner is offered to open a card.
 */
import { employeeWork, formatShiftDuration } from '@core/accounting/employee-work';
import { displayPhone, formatMoney, initialsOf } from '@screens/base/format';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { IconButton } from '@screens/kit/icon-button';
import type { EmployeeDto } from '@shared/records/accounting/employees';
import { FilePlus, Receipt, Trash2, UserCheck, UserX } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { Mark } from '../mark';

type EmployeeRowProps = {
  employee: EmployeeDto;
  /**
   * Without it the last cell stays empty but is still drawn, so that the row keeps as many cells
   * as the table has headings.
   */
  isOwner: boolean;
  /**
   * Holds back switching a card on or off and opening one. The statement and delete buttons stay
   * usable, as in the tab they just open a dialog.
   */
  isBusy: boolean;
  onOpenCard: (employee: EmployeeDto) => void;
  onStatement: (employee: EmployeeDto) => void;
  onToggle: (employee: EmployeeDto) => void;
  onDelete: (employee: EmployeeDto) => void;
};

/**
 * The four callbacks are gathered in `on`, and each is called with the whole employee.
 */
export function EmployeeRow({ employee, isOwner, isBusy, ...on }: EmployeeRowProps) {
  const { t } = useTranslation();
  const { name, position, phone, active, sgk, source } = employee;
  // The bare label is the same in row after row, so the accessible name adds the person, as in
  // "Kartı sil · Okan Bulut". The tests find the buttons by that name.
  const action = (label: string) => ({ label, 'aria-label': `${label} · ${name}` });
  return (
    <tr className={classes(!active && 'text-dim')}>
      <td>
        <span className="flex items-center gap-3">
          <Mark>{initialsOf(name)}</Mark>
          <span className="min-w-0">
            <span className="flex items-center gap-2">
              <b className="w-max max-w-70 text-lg font-semibold wrap-break-word">{name}</b>
              {sgk && <Chip>{t('preacc.sgkLabel')}</Chip>}
              {!active && <Chip>{t('preacc.passive')}</Chip>}
            </span>
            <span className="block w-max max-w-70 wrap-break-word text-dim">
              {[position, phone && displayPhone(phone)].filter(Boolean).join(' · ')}
            </span>
          </span>
        </span>
      </td>
      <td>
        <Work employee={employee} />
      </td>
      <td className="text-right whitespace-nowrap">
        <Usage employee={employee} />
      </td>
      <td className="text-right text-lg font-semibold whitespace-nowrap">
        {formatMoney(employee.monthCostKurus)}
      </td>
      <td>
        {isOwner && (
          <span className="flex justify-end">
            {source === 'MANUAL' ? (
              <>
                <IconButton {...action(t('preacc.statement'))} onClick={() => on.onStatement(employee)}>
                  <Receipt />
                </IconButton>
                <IconButton
                  {...action(t(active ? 'preacc.deactivate' : 'preacc.activate'))}
                  disabled={isBusy}
                  onClick={() => on.onToggle(employee)}
                >
                  {active ? <UserX /> : <UserCheck />}
                </IconButton>
                <IconButton
                  {...action(t('preacc.deleteEmployee'))}
                  variant="ghost-err"
                  onClick={() => on.onDelete(employee)}
                >
                  <Trash2 />
                </IconButton>
              </>
            ) : (
              <IconButton
                {...action(t('preacc.openCard'))}
                disabled={isBusy}
                onClick={() => on.onOpenCard(employee)}
              >
                <FilePlus />
              </IconButton>
            )}
          </span>
        )}
      </td>
    </tr>
  );
}

function Work({ employee }: { employee: EmployeeDto }) {
  const { t } = useTranslation();
  const { source, staffUserId, courierId } = employee;
  const { kind, rateKurus } = employeeWork(employee);
  // A courier without a card has no rate to show, so this leaves before a rate is put into words.
  if (source === 'COURIER') {
    return <Lines first={t('preacc.work.courier')} others={[t('preacc.work.courierOnly')]} />;
  }
  // A record that comes from the shifts alone is worded differently from a card that is linked to
  // a member of the shifts. The line appears in either case only if there is a staffUserId.
  const shift = source === 'SHIFT' ? 'preacc.work.fromShiftOnly' : 'preacc.work.fromShift';
  return (
    <Lines
      first={t(`preacc.work.${kind}`, { rate: formatMoney(rateKurus) })}
      others={[staffUserId && t(shift), courierId && t('preacc.work.fromCourier')]}
    />
  );
}

/**
 * Null entries are skipped, which lets Work write its conditions inline. The text itself is the
 * key, so the other lines of one row must differ from each other.
 */
const Lines = ({ first, others }: { first: string; others: readonly (string | null)[] }) => (
  <>
    <span className="block">{first}</span>
    {others.map(
      (line) =>
        line && (
          <span key={line} className="block text-xs text-dim">
            {line}
          </span>
        ),
    )}
  </>
);

/**
 * Time counts for hourly pay, shown from minutes, and days for the kind that is left. A monthly
 * salary doesn't depend on either, so it gets a dash, as does a courier.
 */
function Usage({ employee }: { employee: EmployeeDto }) {
  const { t } = useTranslation();
  const { kind, minutes, days } = employeeWork(employee);
  if (employee.source === 'COURIER' || kind === 'monthly') return <span className="text-dim">—</span>;
  return kind === 'hourly' ? formatShiftDuration(minutes) : t('preacc.work.days', { count: days });
}
