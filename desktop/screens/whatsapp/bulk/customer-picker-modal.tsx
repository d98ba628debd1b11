/*
 * Lets staff search all customers, tick some and add them to a list. Customers and their stats are
 * joined into rows, the rows are narrowed by segment and search text, and the result feeds both
 * the table and the tick box in its head. Ticks flow back through `turn` into one set of ids that
 * knows nothing of the filter, so they outlast a change of search. Adding hands that whole set to
 * `onAdd`, and the modal closes only when the answer is true.
 */
import {
  filterPickerRows,
  PICKER_SEGMENTS,
  type PickerRow,
  pickerRows,
} from '@core/whatsapp/customer-picker';
import { useLongCloudList } from '@screens/base/cloud-read';
import { displayPhone, formatMoney } from '@screens/base/format';
import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import { useIsOnScreen } from '@screens/base/use-is-on-screen';
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { CheckBox } from '@screens/kit/check-box';
import { classes } from '@screens/kit/classes';
import { useRest } from '@screens/kit/form';
import { ListStates } from '@screens/kit/list-states';
import { ActionRow, Modal } from '@screens/kit/modal';
import { useRowsToDraw } from '@screens/kit/rows-to-draw';
import { Segmented } from '@screens/kit/segmented';
import { longTable, Table } from '@screens/kit/table';
import { TextInput } from '@screens/kit/text-input';
import { customerDtoSchema, customerStatsRowSchema } from '@shared/domain/customers/customer';
import { defaultLoyaltySettings } from '@shared/domain/customers/loyalty';
import { memo, useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';

/**
 * Caps what is drawn, not what is found: with 620 matches 500 rows are drawn and the line below
 * the table counts the other 120. The tick box in the head still turns all 620, apart from
 * members.
 */
const LISTED_MAX = 500;

/**
 * Five widths for the five cells of the head and of `CustomerRow`. A column added to one has to be
 * added to all three.
 */
const COLUMNS = '[&_tr]:grid-cols-[66px_minmax(0,1fr)_8rem_5rem_7rem] [&_td]:h-12 [&_th]:h-11';

type CustomerPickerModalProps = {
  // Customers who are in the list already.
  memberIds: ReadonlySet<string>;
  /**
   * Holds back the add button alone; search and ticks stay usable meanwhile.
   */
  isBusy: boolean;
  // Answers whether all are in the list.
  onAdd: (customerIds: string[]) => Promise<boolean>;
  onClose: () => void;
};

export function CustomerPickerModal({ memberIds, isBusy, onAdd, onClose }: CustomerPickerModalProps) {
  const { t } = useTranslation();
  // Settings may not be there yet. The defaults keep the segment filter working until they are.
  const loyalty = useRestaurantSettings()?.loyalty ?? defaultLoyaltySettings;
  const customers = useLongCloudList('/customers/snapshot', customerDtoSchema);
  // Rows are built as soon as the customers are there, with or without these. The error text
  // likewise depends on the customers alone.
  const stats = useLongCloudList('/customers/stats', customerStatsRowSchema);
  const { isSending, rest } = useRest();
  const isOnScreen = useIsOnScreen();
  const [query, setQuery] = useState('');
  const [segment, setSegment] = useState<(typeof PICKER_SEGMENTS)[number]>('all');
  // Holds ids, including ones the present filter hides. The count on the add button covers those
  // too, so it can be higher than the number of ticks in sight.
  const [picked, setPicked] = useState<ReadonlySet<string>>(new Set());
  // The key changes with each segment and letter, for example `all ay`, and there is none before
  // the customers are read. Whatever number comes back is held to `LISTED_MAX`.
  const rowsToDraw = Math.min(useRowsToDraw(customers.data && `${segment} ${query}`), LISTED_MAX);

  // The clock is read when the data changes and not on each letter, so typing only filters rows
  // that are made already.
  const all = useMemo(
    () => customers.data && pickerRows(customers.data, stats.data, Date.now()),
    [customers.data, stats.data],
  );
  // Stays undefined until the customers are read, which `ListStates` gets to see as something
  // other than an empty result.
  const rows = useMemo(
    () => all && filterPickerRows(all, query, segment, loyalty),
    [all, query, segment, loyalty],
  );
  // Members are left out: their boxes are ticked and fixed, and they must not be sent to `onAdd` a
  // second time.
  const selectable = useMemo(() => rows?.filter(({ id }) => !memberIds.has(id)) ?? [], [rows, memberIds]);
  // `every` is true for an empty array, so without the length check the head would be ticked when
  // nothing can be picked. With three rows shown, one of them a member, it is ticked once the
  // other two are.
  const isAllPicked = selectable.length > 0 && selectable.every(({ id }) => picked.has(id));

  // Serves one row as well as the whole head. It depends on nothing, so it stays the same function
  // between renders; a new one each time would make every memoized row draw again.
  const turn = useCallback((changed: readonly PickerRow[], isOn: boolean) => {
    setPicked((known) => {
      // A copy, since React skips the update when it gets the same set back.
      const next = new Set(known);
      for (const { id } of changed) {
        if (isOn) next.add(id);
        else next.delete(id);
      }
      return next;
    });
  }, []);

  // On false the modal stays open with its ticks, so staff can try again without picking anew.
  async function add() {
    const isAdded = await onAdd([...picked]);
    // By then another question may be open in its place.
    if (isAdded && isOnScreen.current) onClose();
  }

  return (
    <Modal title={t('whatsapp.admin.bulk.picker.title')} onClose={onClose} fixed className="w-230">
      <fieldset role="presentation" disabled={isSending} className="contents">
        <div className="flex flex-wrap items-center gap-2">
          <TextInput
            autoFocus
            isReplaced
            size="sm"
            aria-label={t('whatsapp.admin.bulk.picker.search')}
            placeholder={t('whatsapp.admin.bulk.picker.search')}
            value={query}
            onChange={setQuery}
            className="w-56"
          />
          <Segmented
            label={t('whatsapp.admin.bulk.picker.segments')}
            options={PICKER_SEGMENTS.map((value) => ({
              value,
              label: t(`whatsapp.admin.bulk.picker.segment.${value}`),
            }))}
            value={segment}
            onChange={setSegment}
          />
        </div>
        <div className="min-h-0 flex-1 overflow-y-auto">
          <ListStates
            list={rows}
            error={customers.errorKey && t('whatsapp.admin.bulk.picker.loadFailed')}
            empty={t('whatsapp.admin.bulk.picker.noResults')}
          >
            {(shown) => (
              <>
                <Table className={classes(longTable, COLUMNS)}>
                  <thead>
                    <tr className="text-left">
                      <th>
                        <CheckBox
                          aria-label={t('whatsapp.admin.bulk.picker.selectShown')}
                          checked={isAllPicked}
                          onChange={(isOn) => turn(selectable, isOn)}
                        />
                      </th>
                      <th>{t('whatsapp.admin.bulk.picker.col.customer')}</th>
                      <th>{t('whatsapp.admin.bulk.picker.col.lastOrder')}</th>
                      <th className="text-right">{t('whatsapp.admin.bulk.picker.col.orders')}</th>
                      <th className="text-right">{t('whatsapp.admin.bulk.picker.col.spend')}</th>
                    </tr>
                  </thead>
                  <tbody>
                    {shown.slice(0, rowsToDraw).map((row) => (
                      <CustomerRow
                        key={row.id}
                        row={row}
                        isMember={memberIds.has(row.id)}
                        isPicked={picked.has(row.id)}
                        onTurn={turn}
                      />
                    ))}
                  </tbody>
                </Table>
                {shown.length > LISTED_MAX && (
                  <p className="py-3 text-center text-sm text-dim">
                    {t('whatsapp.admin.bulk.picker.more', { count: shown.length - LISTED_MAX })}
                  </p>
                )}
              </>
            )}
          </ListStates>
        </div>
        <ActionRow>
          <CancelButton onClick={onClose} />
          <Button disabled={isBusy || picked.size === 0} onClick={() => rest(add)}>
            {t('whatsapp.admin.bulk.picker.add', { count: picked.size })}
          </Button>
        </ActionRow>
      </fieldset>
    </Modal>
  );
}

type CustomerRowProps = {
  /**
   * A null `daysSince` reads as no orders and a null `spendKurus` as a dash, while zero is shown
   * as a number in both.
   */
  row: PickerRow;
  /**
   * Wins over `isPicked`: the box is ticked and can't be turned.
   */
  isMember: boolean;
  isPicked: boolean;
  /**
   * Takes an array so that the row can pass `turn` on as it is. A wrapper made in the parent for
   * each row would defeat the memo.
   */
  onTurn: (rows: readonly PickerRow[], isOn: boolean) => void;
};

// Hundreds stand below the field: a letter or a tick draws none of the others anew.
const CustomerRow = memo(({ row, isMember, isPicked, onTurn }: CustomerRowProps) => {
  const { t } = useTranslation();
  const phone = displayPhone(row.phone);
  // A name of nothing but spaces counts as none. The phone then stands in for it, also as the
  // label of the tick box.
  const name = row.name.trim() || phone;
  return (
    <tr className={classes(isMember && 'text-dim')}>
      <td>
        <CheckBox
          id={row.id}
          aria-label={name}
          checked={isMember || isPicked}
          disabled={isMember}
          onChange={(isOn) => onTurn([row], isOn)}
        />
      </td>
      <td>
        <label htmlFor={row.id} className="block">
          <strong className="block truncate text-base font-semibold">{name}</strong>
          <span className="text-xs text-dim">
            {phone}
            {isMember && ` · ${t('whatsapp.admin.bulk.picker.inList')}`}
          </span>
        </label>
      </td>
      <td className="whitespace-nowrap">
        {row.daysSince === null
          ? t('whatsapp.admin.bulk.picker.noOrders')
          : t('whatsapp.admin.bulk.picker.daysAgo', { count: row.daysSince })}
      </td>
      <td className="text-right">{row.orderCount}</td>
      <td className="text-right">{row.spendKurus === null ? '—' : formatMoney(row.spendKurus)}</td>
    </tr>
  );
});
