/*
 * Lists the stock items under a search field and a view switch, and opens the dialog that a row's
 * button asks for. The tab remembers only an id and an action, and finds the item in the `items`
 * prop again at each render. The dialogs send their changes through `onChange`, and closing one of
 * them takes one shared path, which also tells the parent. The table keeps no state of its own: it
 * gets rows that are already filtered and reports a click upward as an action and an item.
 */
import {
  filterStockItems,
  lowCount,
  STOCK_VIEWS,
  type StockView,
  stockTotalValue,
} from '@core/stock/stock-list';
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Card } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { IconButton } from '@screens/kit/icon-button';
import { ListStates } from '@screens/kit/list-states';
import { ScrollingMain } from '@screens/kit/scrolling-main';
import { SearchInput } from '@screens/kit/search-input';
import { Segmented } from '@screens/kit/segmented';
import { Table, TableNote } from '@screens/kit/table';
import type { StockItemDto } from '@shared/records/stock/stock-items';
import { formatStockQuantity } from '@shared/records/stock/stock-quantity';
import { Archive, ArchiveRestore, ClipboardCheck, PackageMinus, PackagePlus, Pencil } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type MovementMode, StockMovementDialog } from '../movements/stock-movement-dialog';
import type { ChangeStock, ReadStock } from '../use-stock-items';
import { StockItemDialog } from './stock-item-dialog';

type StockItemsTabProps = {
  // Null: not read yet.
  items: readonly StockItemDto[] | null;
  error: string | null;
  /**
   * While a change is under way the buttons of the rows are disabled, and the dialogs get the same
   * flag.
   */
  isBusy: boolean;
  onRead: ReadStock;
  onChange: ChangeStock;
  // A form has closed.
  onLeave: () => void;
  /**
   * Held by the parent: the tab draws the form for a new item while this is true, and can only ask
   * for a change of it through `onAdd`.
   */
  isAdding: boolean;
  onAdd: (isAdding: boolean) => void;
};

/**
 * What staff asked for and on which item. One field holds the action, so a new request replaces
 * the last one. The id is kept and not the item, because a stored item would go on showing its old
 * level after the list has been read again.
 */
type Asked = { what: 'edit' | 'archive' | MovementMode; id: string };

/**
 * Encoding keeps an id in one part of the path: "a/b" becomes "/a%2Fb" and not two parts.
 */
const itemPath = (id: string) => `/${encodeURIComponent(id)}`;

export function StockItemsTab({
  items,
  error,
  isBusy,
  onRead,
  onChange,
  isAdding,
  onAdd,
  ...tab
}: StockItemsTabProps) {
  const { t } = useTranslation();
  const [search, setSearch] = useState('');
  const [view, setView] = useState<StockView>('all');
  const [asked, setAsked] = useState<Asked | null>(null);
  // As it is now: its level may change while a dialog is open.
  const item = items?.find(({ id }) => id === asked?.id);
  // Counted over the whole list and not over what the search leaves, so the number in the switch
  // stays the same while staff type.
  const low = lowCount(items ?? []);

  // Shared by the dialogs, whichever is open. It clears both reasons for one to be open, the
  // request of a row and the adding held by the parent, so neither can bring a form back.
  function close() {
    setAsked(null);
    onAdd(false);
    tab.onLeave();
  }

  // Only the low view carries a number, and only when there is something to count: 3 low items
  // give the label with the count, 0 gives the plain name.
  const viewLabel = (value: StockView) =>
    value === 'low' && low > 0
      ? t('stock.items.viewLowCount', { count: low })
      : t(`stock.items.view.${value}`);

  // The question closes only after the change has succeeded. After a failure it stays open, and
  // staff can confirm again or cancel. Restoring goes to the same path as a PATCH and asks nothing
  // first.
  async function archive({ id }: StockItemDto) {
    if (await onChange('DELETE', itemPath(id))) close();
  }

  // The dialogs of a row need `item`, so none is drawn for an id that the list doesn't hold. While
  // adding, the item form gets null even if a row was asked for, which makes it a form for a new
  // item. The last condition rules out the two other actions one by one, and that leaves
  // `asked.what` as a MovementMode for the compiler.
  return (
    <ScrollingMain>
      <div className="flex items-center gap-2 xl:gap-4">
        <h1 className="text-lg font-semibold whitespace-nowrap">{t('stock.items.title')}</h1>
        <SearchInput
          label={t('stock.items.search')}
          value={search}
          onChange={setSearch}
          className="w-full max-w-80"
        />
        <Segmented
          label={t('stock.items.title')}
          options={STOCK_VIEWS.map((value) => ({ value, label: viewLabel(value) }))}
          value={view}
          onChange={setView}
          className="ml-auto"
        />
      </div>
      <ListStates
        list={items}
        error={error}
        empty={
          <div className="flex flex-col items-center gap-3">
            {t('stock.items.empty')}
            <Button size="sm" onClick={() => onAdd(true)}>
              {t('stock.addItem')}
            </Button>
          </div>
        }
      >
        {(all) => (
          <ItemsTable
            items={filterStockItems(all, search, view)}
            view={view}
            isBusy={isBusy}
            onAsk={(what, { id }) => setAsked({ what, id })}
            onRestore={({ id }) => onChange('PATCH', itemPath(id), { active: true })}
          />
        )}
      </ListStates>

      {(isAdding || (item && asked?.what === 'edit')) && (
        <StockItemDialog
          item={isAdding ? null : (item ?? null)}
          isBusy={isBusy}
          onChange={onChange}
          onClose={close}
        />
      )}
      {item && asked?.what === 'archive' && (
        <ConfirmModal
          title={t('stock.archive.title')}
          message={t('stock.archive.message', { name: item.name })}
          confirmLabel={t('stock.archive.confirm')}
          danger
          pending={isBusy}
          onClose={close}
          onConfirm={() => archive(item)}
        />
      )}
      {item && asked && asked.what !== 'archive' && asked.what !== 'edit' && (
        <StockMovementDialog
          item={item}
          mode={asked.what}
          isBusy={isBusy}
          onRead={onRead}
          onChange={onChange}
          onClose={close}
        />
      )}
    </ScrollingMain>
  );
}

/**
 * The order here is the order of the buttons in a row. `as const` keeps each mode a literal type:
 * as a plain string it would fit neither `onAsk` nor the translation key built from it.
 */
const MOVEMENTS = [
  { mode: 'purchase', icon: PackagePlus },
  { mode: 'waste', icon: PackageMinus },
  { mode: 'count', icon: ClipboardCheck },
] as const;

type ItemsTableProps = {
  /**
   * What the search and the view have left. Empty means here that nothing matches, which has its
   * own note in the table; a stock without items gets the text with the add button from the tab.
   */
  items: readonly StockItemDto[];
  /**
   * Decides only whether the total is drawn, since the rows are filtered before they get here.
   */
  view: StockView;
  isBusy: boolean;
  onAsk: (what: Asked['what'], item: StockItemDto) => void;
  onRestore: (item: StockItemDto) => void;
};

/**
 * Draws the filtered rows. Active items get the three movements, edit and archive, archived ones
 * only restore. The low chip needs an item that is both low and active, so an archived one never
 * warns.
 */
function ItemsTable({ items, view, isBusy, onAsk, onRestore }: ItemsTableProps) {
  const { t } = useTranslation();
  // The total begins at two rows, as for one it would only repeat that row's value, and the
  // archived view has none. It adds up the rows shown and not the whole stock. Its cells span 4 +
  // 1 + 1 columns and the note spans 6: a new column has to change both. A minimum of 0 is drawn
  // as a dash.
  return (
    <Card className="gap-0 py-0 pt-1">
      <Table className="[&_td]:h-13">
        <thead>
          <tr className="text-left">
            <th>{t('stock.items.name')}</th>
            <th className="text-right">{t('stock.items.quantity')}</th>
            <th className="text-right">{t('stock.items.min')}</th>
            <th className="text-right">{t('stock.items.unitCost')}</th>
            <th className="text-right">{t('stock.items.value')}</th>
            <th aria-label={t('stock.items.actions')} />
          </tr>
        </thead>
        <tbody>
          {items.length === 0 && <TableNote columns={6}>{t('stock.items.noMatch')}</TableNote>}
          {items.map((item) => (
            <tr key={item.id}>
              <td>
                <span className="flex items-center gap-2 text-lg font-semibold">
                  <span className="max-w-70 wrap-break-word">{item.name}</span>
                  {item.active && item.isLow && <Chip tone="warn">{t('stock.items.low')}</Chip>}
                </span>
              </td>
              <td className="text-right text-lg font-semibold whitespace-nowrap">
                {formatStockQuantity(item.quantityMilli, item.unit)}
              </td>
              <td className="text-right whitespace-nowrap text-dim">
                {item.minQuantityMilli === 0 ? '—' : formatStockQuantity(item.minQuantityMilli, item.unit)}
              </td>
              <td className="text-right whitespace-nowrap text-dim">
                {formatMoney(item.unitCostKurus)} / {item.unit}
              </td>
              <td className="text-right font-semibold whitespace-nowrap">{formatMoney(item.valueKurus)}</td>
              <td>
                <span className="flex justify-end gap-0.5">
                  {item.active ? (
                    <>
                      {MOVEMENTS.map(({ mode, icon: Icon }) => (
                        <IconButton
                          key={mode}
                          label={t(`stock.movement.${mode}.title`)}
                          withWord
                          variant="ghost"
                          disabled={isBusy}
                          onClick={() => onAsk(mode, item)}
                        >
                          <Icon />
                        </IconButton>
                      ))}
                      <IconButton
                        label={t('stock.items.edit')}
                        disabled={isBusy}
                        onClick={() => onAsk('edit', item)}
                      >
                        <Pencil />
                      </IconButton>
                      <IconButton
                        label={t('stock.archive.confirm')}
                        disabled={isBusy}
                        className="hover:text-err"
                        onClick={() => onAsk('archive', item)}
                      >
                        <Archive />
                      </IconButton>
                    </>
                  ) : (
                    <IconButton
                      label={t('stock.items.restore')}
                      disabled={isBusy}
                      onClick={() => onRestore(item)}
                    >
                      <ArchiveRestore />
                    </IconButton>
                  )}
                </span>
              </td>
            </tr>
          ))}
        </tbody>
        {view !== 'archived' && items.length >= 2 && (
          <tfoot>
            <tr className="font-semibold">
              <td colSpan={4}>{t('stock.items.total', { count: items.length })}</td>
              <td className="text-right text-lg whitespace-nowrap">{formatMoney(stockTotalValue(items))}</td>
              <td />
            </tr>
          </tfoot>
        )}
      </Table>
    </Card>
  );
}
