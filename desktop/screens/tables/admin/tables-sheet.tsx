/*
 * Lists the tables of one area as rows that are edited in place, with a last line for adding a new
 * one. The component keeps no rows itself: an edit goes to onChange as a function over the rows of
 * all areas, and the result comes back through `rows`. Deleting splits in two: a row without an id
 * is dropped from the draft at once, while one with an id goes to onDelete, which asks first.
 * Bills and the current time are used for display alone.
 */
import { elapsedMinutes } from '@core/board/waiting-time';
import {
  addRow,
  changeArea,
  moveRow,
  nextTableName,
  type Rows,
  removeRow,
  rowNameError,
  rowsOfArea,
  type SheetRow,
  updateRow,
} from '@core/tables/floor-sheet';
import { formatMoney } from '@screens/base/format';
import { useNow } from '@screens/base/use-now';
import { Card } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { DragHandle } from '@screens/kit/drag/drag-handle';
import { IconButton } from '@screens/kit/icon-button';
import { NamedOptions } from '@screens/kit/options';
import { Select } from '@screens/kit/select';
import { Switch } from '@screens/kit/switch';
import { Table } from '@screens/kit/table';
import { TextInput } from '@screens/kit/text-input';
import type { BoardArea, TableOpenOrder } from '@shared/records/tables/tables-board';
import { Plus, Trash2 } from 'lucide-react';
import { useTranslation } from 'react-i18next';

/**
 * Keyed by table id; null stands for a table without an open order.
 */
export type Bills = ReadonlyMap<string, TableOpenOrder | null>;

/**
 * The longest name the inputs accept, for existing rows and the new one alike.
 */
const INPUT_MAX = 60;

type TablesSheetProps = {
  area: BoardArea;
  areas: readonly BoardArea[];
  /**
   * Rows of all areas, not just of the one shown.
   */
  rows: Rows;
  bills: Bills;
  // What is typed for the next table, whichever area it will stand in.
  newName: string;
  onNewName: (name: string) => void;
  isBusy: boolean;
  /**
   * Takes a function and not finished rows, so an edit is applied to the rows the draft holds at
   * that time and not to those of an older render.
   */
  onChange: (next: (rows: Rows) => Rows) => void;
  // Asks first: its printed QR code goes too.
  onDelete: (tableId: string, name: string) => void;
};

/**
 * Kept outside the component because the sheet is remounted when the area changes; a count inside
 * it would start again at 1 and hand addRow a number already used.
 */
let newRows = 0;

// The tables of one area, edited in place.
export function TablesSheet(props: TablesSheetProps) {
  const { area, areas, rows, bills, newName, onNewName, isBusy, onChange, onDelete } = props;
  const { t } = useTranslation();
  const now = useNow();
  // Dragging works with positions in this list, not in the full one: in an area with 4 tables,
  // index runs from 0 to 3 and count is 4. The rows are keyed by row.key, since a new row has no
  // id yet.
  const shown = rowsOfArea(rows, area.id);

  function add() {
    const name = newName.trim();
    // The plus button is disabled in these cases, but Enter in the input comes here as well, so
    // the check has to be repeated.
    if (!name || isBusy) return;
    newRows += 1;
    // Copied into a constant so that the function below keeps its own number even if it runs after
    // another row has been added.
    const counter = newRows;
    onChange((all) => addRow(all, area.id, name, counter));
    // Clearing the input brings back the placeholder with the suggested next name.
    onNewName('');
  }

  return (
    <Card className="gap-0 py-0 pt-1">
      <Table aria-label={t('tablesAdmin.tables.title')} className="table-fixed">
        <thead>
          <tr className="text-left">
            <th className="w-12" />
            <th className="w-56 xl:w-96">{t('tablesAdmin.sheet.name')}</th>
            <th className="w-34 xl:w-56">{t('tablesAdmin.sheet.area')}</th>
            <th>{t('tablesAdmin.sheet.status')}</th>
            <th className="w-28 text-right xl:w-40">{t('tablesAdmin.sheet.total')}</th>
            <th className="w-25 text-center xl:w-40">{t('tablesAdmin.sheet.service')}</th>
            <th className="w-14" />
          </tr>
        </thead>
        <tbody>
          {shown.map((row, index) => {
            // A missing entry and a null one both become null, so the cells below have a single
            // case for no bill.
            const bill = bills.get(row.id ?? '') ?? null;
            return (
              <tr key={row.key} className={row.active ? undefined : 'text-dim'}>
                <td className="pr-0">
                  <DragHandle
                    label={t('tablesAdmin.sheet.drag', { name: row.name })}
                    index={index}
                    count={shown.length}
                    disabled={isBusy}
                    onMove={(to) => onChange((all) => moveRow(all, row.key, to))}
                  />
                </td>
                <td>
                  <TextInput
                    size="xs"
                    aria-label={t('tablesAdmin.sheet.name')}
                    aria-invalid={rowNameError(row.name) !== null}
                    maxLength={INPUT_MAX}
                    value={row.name}
                    onChange={(name) => onChange((all) => updateRow(all, row.key, { name }))}
                    className="font-semibold"
                  />
                </td>
                <td>
                  <Select
                    actsAtOnce
                    size="xs"
                    aria-label={t('tablesAdmin.sheet.area')}
                    value={row.areaId}
                    onChange={(areaId) => onChange((all) => changeArea(all, row.key, areaId))}
                    className="-ml-2.5 w-[calc(100%+10px)] [&>select]:not-hover:not-focus:border-transparent [&>select]:not-hover:not-focus:bg-transparent"
                  >
                    <NamedOptions rows={areas} />
                  </Select>
                </td>
                <td>
                  <RowStatus row={row} bill={bill} now={now} />
                </td>
                <td className="text-right text-dim">
                  {row.active && bill ? (
                    <b className="font-semibold text-ink">{formatMoney(bill.grandTotalKurus)}</b>
                  ) : (
                    '—'
                  )}
                </td>
                <td className="text-center">
                  <Switch
                    size="sm"
                    aria-label={t('tablesAdmin.activeFor', { name: row.name })}
                    checked={row.active}
                    disabled={isBusy}
                    onCheckedChange={(active) => onChange((all) => updateRow(all, row.key, { active }))}
                    className="align-middle"
                  />
                </td>
                <td>
                  <IconButton
                    label={t('common.delete')}
                    size="icon-xs"
                    disabled={isBusy}
                    className="hover:text-err"
                    onClick={() =>
                      row.id === null
                        ? onChange((all) => removeRow(all, row.key))
                        : onDelete(row.id, row.name.trim())
                    }
                  >
                    <Trash2 />
                  </IconButton>
                </td>
              </tr>
            );
          })}
          <tr>
            <td />
            <td>
              <TextInput
                size="xs"
                aria-label={t('tablesAdmin.tables.new')}
                placeholder={nextTableName(rows, area.id, area.name)}
                maxLength={INPUT_MAX}
                value={newName}
                onChange={onNewName}
                onKeyDown={(event) => {
                  // Other keys are left alone, so typing works as usual. For Enter the browser's
                  // own action is stopped before the row is added.
                  if (event.key !== 'Enter') return;
                  event.preventDefault();
                  add();
                }}
              />
            </td>
            <td className="truncate text-dim">{area.name}</td>
            <td colSpan={3} />
            <td>
              <IconButton
                label={t('tablesAdmin.tables.new')}
                variant="outline"
                size="icon-xs"
                disabled={isBusy || !newName.trim()}
                onClick={add}
              >
                <Plus />
              </IconButton>
            </td>
          </tr>
        </tbody>
      </Table>
    </Card>
  );
}

/**
 * The order of the checks matters: a row out of service shows as closed even when it has a bill,
 * and the total column follows the same rule with its dash. After that a bill wins over the two
 * empty states.
 */
function RowStatus({ row, bill, now }: { row: SheetRow; bill: TableOpenOrder | null; now: number }) {
  const { t } = useTranslation();
  if (!row.active) return <Chip>{t('tables.closedTile')}</Chip>;
  if (bill) {
    // Worked out from `now` on each render, so the minutes move on as the sheet passes a later
    // time.
    const minutes = elapsedMinutes(bill.openedAt, now);
    return <Chip>{t('tablesAdmin.sheet.open', { number: bill.dailyNumber, minutes })}</Chip>;
  }
  // Without a bill, the missing id tells a row just added from a table that is merely empty.
  return (
    <span className="text-dim">
      {row.id === null ? t('tablesAdmin.sheet.newRow') : t('tables.emptyTile')}
    </span>
  );
}
