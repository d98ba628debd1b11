/*
 * Lists the staff with role, PIN state and hourly wage, and opens the edit dialog for one of them.
 * What it remembers is the id of the edited member, not the member, and it looks that id up in the
 * current list at each render, so an open dialog follows every new read. The props shared by the
 * tabs are passed on to the dialog as they came.
 */
import { formatMoney } from '@screens/base/format';
import { Card } from '@screens/kit/card';
import { IconButton } from '@screens/kit/icon-button';
import { Table } from '@screens/kit/table';
import { ExternalLink, Pencil } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { ShiftTabProps } from '../shared-props';
import { MemberDialog } from './member-dialog';
import { PinChip } from './pin-chip';

type MembersTabProps = ShiftTabProps & { onOpenAccounting: () => void };

export function MembersTab({ onOpenAccounting, ...tab }: MembersTabProps) {
  const { t } = useTranslation();
  const { members, isBusy } = tab;
  const [editedId, setEditedId] = useState<string | null>(null);
  // Undefined while nothing is edited, and also when a new read no longer lists that member: the
  // dialog then disappears along with what was typed in it. The id is kept in that case, so the
  // dialog would open afresh if the member came back.
  const edited = members.find(({ id }) => id === editedId);
  // The icon buttons carry the same label in each row, so their `aria-label` adds the member's
  // name to tell them apart. A null wage is a dash, where 0 would be shown as an amount. Editing
  // is held back while a change is running.
  return (
    <>
      <h1 className="px-1 text-lg font-semibold">{t('staff_shifts.tab.staff')}</h1>
      <Card className="gap-0 py-0 pt-1">
        <Table className="[&_td]:h-14">
          <thead>
            <tr className="text-left">
              <th>{t('staff_shifts.col.staff')}</th>
              <th>{t('staff_shifts.col.role')}</th>
              <th>{t('staff_shifts.col.pin')}</th>
              <th className="text-right">{t('staff_shifts.col.wage')}</th>
              <th aria-label={t('staff_shifts.col.actions')} />
            </tr>
          </thead>
          <tbody>
            {members.map(({ id, name, role, hasClockPin, hourlyWageKurus }) => (
              <tr key={id}>
                <td className="text-lg font-semibold">{name}</td>
                <td className="text-dim">{t(`staff_shifts.role.${role}`)}</td>
                <td>
                  <PinChip hasPin={hasClockPin} />
                </td>
                <td className="text-right text-lg font-semibold">
                  {hourlyWageKurus === null ? (
                    <span className="text-dim">—</span>
                  ) : (
                    t('staff_shifts.wagePerHour', { amount: formatMoney(hourlyWageKurus) })
                  )}
                </td>
                <td>
                  <span className="flex justify-end">
                    <IconButton
                      label={t('staff_shifts.openAccounting')}
                      aria-label={`${t('staff_shifts.openAccounting')} · ${name}`}
                      onClick={onOpenAccounting}
                    >
                      <ExternalLink />
                    </IconButton>
                    <IconButton
                      label={t('staff_shifts.member.edit')}
                      aria-label={`${t('staff_shifts.member.edit')} · ${name}`}
                      disabled={isBusy}
                      onClick={() => setEditedId(id)}
                    >
                      <Pencil />
                    </IconButton>
                  </span>
                </td>
              </tr>
            ))}
          </tbody>
        </Table>
      </Card>
      {edited && <MemberDialog {...tab} member={edited} onClose={() => setEditedId(null)} />}
    </>
  );
}
