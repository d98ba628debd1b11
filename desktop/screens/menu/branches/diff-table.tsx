/*
 * Renders the rows of a copy preview as a table with the old and the new price side by side. It
 * shows what it is given: the caller has already chosen whether unchanged rows are among them. The
 * status colours are shared with the counts above each table, so both speak the same language.
 */
import { formatMoney } from '@screens/base/format';
import { Chip } from '@screens/kit/chip';
import type { Tone } from '@screens/kit/status-dot';
import { Table } from '@screens/kit/table';
import type { MenuCopyDiffRow, MenuCopyStatus } from '@shared/domain/branches/menu-copy';
import { useTranslation } from 'react-i18next';

/**
 * Typed over every status, so a new one does not compile until it has a tone here.
 */
export const STATUS_TONE: Readonly<Record<MenuCopyStatus, Tone>> = {
  new: 'ok',
  price_changed: 'warn',
  unchanged: 'neutral',
};

/**
 * Only null, a side without a price, becomes a dash. A price of 0 is still formatted as money.
 */
const money = (kurus: number | null) => (kurus === null ? '—' : formatMoney(kurus));

// What the copy changes in one branch, row by row.
export function DiffTable({ rows }: { rows: readonly MenuCopyDiffRow[] }) {
  const { t } = useTranslation();
  // Also reached when a branch has rows but the caller filtered all of them out.
  if (rows.length === 0)
    return <p className="px-3 pt-1 pb-3 text-sm text-dim">{t('branches.menu.noChanges')}</p>;
  return (
    <Table>
      <thead>
        <tr className="text-left">
          <th>{t('branches.menu.col.kind')}</th>
          <th>{t('branches.menu.col.name')}</th>
          <th>{t('branches.menu.col.status')}</th>
          <th className="text-right">{t('branches.menu.col.from')}</th>
          <th className="text-right">{t('branches.menu.col.to')}</th>
        </tr>
      </thead>
      <tbody>
        {rows.map(({ kind, name, parentName, status, fromKurus, toKurus }, index) => (
          <tr key={index}>
            <td className="whitespace-nowrap text-dim">{t(`branches.menu.kind.${kind}`)}</td>
            <td className="w-full wrap-anywhere">
              {name}
              {parentName !== null && <span className="text-dim"> · {parentName}</span>}
            </td>
            <td>
              <Chip tone={STATUS_TONE[status]}>{t(`branches.menu.status.${status}`)}</Chip>
            </td>
            <td className="text-right whitespace-nowrap text-dim">{money(fromKurus)}</td>
            <td className="text-right font-semibold whitespace-nowrap">{money(toKurus)}</td>
          </tr>
        ))}
      </tbody>
    </Table>
  );
}
