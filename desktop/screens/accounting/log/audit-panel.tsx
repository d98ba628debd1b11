/*
 * Draws a foldable list of changes to the accounts, with the newest one summed up in its header.
 * Whether it is open is kept in device storage and survives a remount, whereas showing all rows
 * lasts only as long as the component. The header and the list build their sentences with the same
 * helper, so a change reads alike in both.
 */
import { AUDIT_VISIBLE_ROWS, describeExpenseAudit } from '@core/accounting/audit-sentences';
import { readStored, writeStored } from '@screens/base/device-storage';
import { formatDayTime } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Card } from '@screens/kit/card';
import type { AdminAuditRow } from '@shared/domain/orders/order-history';
import type { ExpenseDto } from '@shared/records/accounting/expenses';
import { ChevronRight } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

const OPEN_STORAGE_KEY = 'dazazedere.preacc.auditOpen';

/**
 * The order of `rows` matters: the header takes the first as the latest, and the shortened list
 * keeps the front.
 */
type AuditPanelProps = {
  // Newest first.
  rows: readonly AdminAuditRow[];
  // The month or day that they are of.
  monthLabel: string;
  // Those at hand, to name what was paid.
  expenses: readonly ExpenseDto[];
};

// Who changed the cash and the expenses, and when. The newest change can be read while it is folded.
export function AuditPanel({ rows, monthLabel, expenses }: AuditPanelProps) {
  const { t, i18n } = useTranslation();
  // Read once, on mount. Anything but '1' means folded, and so does a key that was never written.
  const [isOpen, setOpen] = useState(() => readStored(OPEN_STORAGE_KEY) === '1');
  const [showsAll, setShowsAll] = useState(false);
  // Undefined when there are no rows; the header then leaves the sentence out.
  const latest = rows[0];
  // The lookup gives undefined for an expense that is not among `expenses`, such as one that has
  // since been deleted, so the sentence has to do without it.
  const sentence = (row: AdminAuditRow) =>
    describeExpenseAudit(t, row, (expenseId) => expenses.find(({ id }) => id === expenseId));

  function toggle() {
    setOpen(!isOpen);
    // `isOpen` is still the value of this render, despite the call above: closing an open panel
    // stores '0', opening a folded one stores '1'.
    writeStored(OPEN_STORAGE_KEY, isOpen ? '0' : '1');
  }

  // Both counts are of all rows, not of those drawn. The button for the rest needs more rows than
  // AUDIT_VISIBLE_ROWS: with exactly that many, the list is already complete.
  return (
    <Card className="gap-0 py-0 text-sm">
      <button
        type="button"
        aria-expanded={isOpen}
        onClick={toggle}
        className="group flex h-12 items-center gap-3 rounded-card px-3 text-left hover:bg-wash xl:px-4"
      >
        <ChevronRight className="size-4.5 shrink-0 text-dim transition group-aria-expanded:rotate-90" />
        <b className="text-lg font-semibold">{t('preacc.audit.title')}</b>
        <span className="whitespace-nowrap text-dim">
          {monthLabel} · {t('preacc.audit.count', { count: rows.length })}
        </span>
        {latest && (
          <span className="ml-auto truncate text-dim">
            {t('preacc.audit.latest', {
              when: formatDayTime(latest.at, i18n.language),
              what: sentence(latest),
            })}
          </span>
        )}
      </button>
      {isOpen && rows.length === 0 && (
        <p className="border-t px-4 py-6 text-center text-dim">{t('preacc.audit.empty')}</p>
      )}
      {isOpen && rows.length > 0 && (
        <ul className="divide-y border-t px-3 xl:px-4">
          {(showsAll ? rows : rows.slice(0, AUDIT_VISIBLE_ROWS)).map((row) => (
            <li key={row.id} className="flex min-h-10 items-center gap-4 py-2">
              <span className="w-24 shrink-0 text-dim">{formatDayTime(row.at, i18n.language)}</span>
              <span className="min-w-0 flex-1">{sentence(row)}</span>
              <span className="text-dim">{row.actorName ?? t('preacc.audit.system')}</span>
            </li>
          ))}
        </ul>
      )}
      {isOpen && !showsAll && rows.length > AUDIT_VISIBLE_ROWS && (
        <Button variant="ghost" size="xs" className="m-2 self-start" onClick={() => setShowsAll(true)}>
          {t('preacc.audit.showAll', { count: rows.length })}
        </Button>
      )}
    </Card>
  );
}
