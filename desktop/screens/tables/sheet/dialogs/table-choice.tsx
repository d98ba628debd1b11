import { areaToTell } from '@core/tables/board-tables';
import { formatMoney } from '@screens/base/format';
import { classes } from '@screens/kit/classes';
import type { BoardTable, TablesBoard } from '@shared/records/tables/tables-board';

type TableChoiceProps = {
  board: TablesBoard | null;
  // Some of its tables.
  tables: readonly BoardTable[];
  // In place of an empty list.
  none: string;
  disabled: boolean;
  // A second line under the name.
  hint?: (table: BoardTable) => string;
  onPick: (tableId: string) => void;
};

// Tables to pick one from, in the board's order.
export function TableChoice({ board, tables, none, disabled, hint, onPick }: TableChoiceProps) {
  if (tables.length === 0) return <p className="py-4 text-center text-dim">{none}</p>;
  return (
    <ul className="grid grid-cols-[repeat(auto-fill,minmax(132px,1fr))] gap-2">
      {tables.map((table) => (
        <li key={table.id}>
          <button
            type="button"
            disabled={disabled}
            onClick={() => onPick(table.id)}
            className={classes(
              'flex h-full min-h-15 w-full flex-col justify-center rounded-card border px-3 py-2 text-left transition hover:border-border-strong active:scale-98 disabled:opacity-50',
              table.openOrder && 'bg-wash-strong',
            )}
          >
            <span className="line-clamp-2 text-lg leading-5 font-semibold wrap-anywhere">{table.name}</span>
            <AreaToTell board={board} table={table} />
            {table.openOrder && (
              <span className="text-sm font-semibold">{formatMoney(table.openOrder.grandTotalKurus)}</span>
            )}
            {hint && <span className="text-xs text-dim">{hint(table)}</span>}
          </button>
        </li>
      ))}
    </ul>
  );
}

function AreaToTell({ board, table }: { board: TablesBoard | null; table: BoardTable }) {
  const area = areaToTell(board, table);
  return area && <span className="line-clamp-2 text-xs text-dim wrap-anywhere">{area}</span>;
}
