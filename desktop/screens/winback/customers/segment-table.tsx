/*
 * Chooses the table for the segment in view and works out what it says when it has no rows.
 * Returned customers come from a read of their own, are searched here and are shown all at once.
 * Customers of the other segments arrive already narrowed as shown, are then grouped, and only
 * after that cut into pages.
 */
import { groupRows, matchesQuery } from '@core/winback/customer-list';
import type { CloudRead } from '@screens/base/cloud-read';
import { useErrorText } from '@screens/base/error-text';
import { pageSlice } from '@screens/kit/page-slice';
import { TablePager } from '@screens/kit/table-pager';
import type { WinbackReturnedRow, WinbackRow } from '@shared/records/winback/winback-lists';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { CustomerTable } from './customer-table';
import type { ListViewProps } from './list-view';
import { ReturnedTable } from './returned-table';
import type { CustomerActions } from './use-customer-actions';

type Read<Row> = Pick<CloudRead<Row[]>, 'data' | 'errorKey'>;

type SegmentTableProps = ListViewProps & {
  list: Read<WinbackRow>;
  // Those of the list that staff look for.
  shown: readonly WinbackRow[];
  returned: Read<WinbackReturnedRow>;
  actions: CustomerActions;
  now: number;
};

// The people of one segment, page by page.
export function SegmentTable({ view, onChange, list, shown, returned, actions, now }: SegmentTableProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { segment, query, groupBy, pageSize, page } = view;
  // Grouping takes in the whole list before a page is cut from it, so a group can run on over
  // several pages. It stands above the early return because hooks must run in the same order on
  // every render.
  const grouped = useMemo(() => groupRows(shown, groupBy), [shown, groupBy]);

  // Why there are no rows; an error never looks like an empty list.
  function noteFor({ data, errorKey }: Read<unknown>, count: number, empty: string) {
    // The order matters: rows win even if the read also carries an error, so a failed refresh
    // doesn't hide what is there. Without data or an error, the read is still under way.
    if (count > 0) return null;
    if (data) return empty;
    return errorKey ? errorText(errorKey, 'whatsapp.admin.winback.loadFailed') : t('common.loading');
  }

  if (segment === 'returned') {
    // Missing data becomes an empty array, so that the count is 0 and noteFor goes on to tell
    // loading from failure.
    const rows = returned.data?.filter((row) => matchesQuery(row, query)) ?? [];
    const empty = t('whatsapp.admin.winback.crm.emptyReturned');
    return <ReturnedTable rows={rows} note={noteFor(returned, rows.length, empty)} />;
  }
  const slice = pageSlice(grouped.rows, page, pageSize);
  const empty = t(`whatsapp.admin.winback.crm.${query.trim() ? 'emptySearch' : 'emptySegment'}`);
  return (
    <CustomerTable
      rows={slice.rows}
      groupOf={grouped.groupOf}
      now={now}
      busyId={actions.busyId}
      onSend={actions.send}
      onOptToggle={actions.toggleOptOut}
      note={noteFor(list, shown.length, empty)}
      footer={slice.pageCount > 1 && <TablePager slice={slice} onPage={(to) => onChange({ page: to })} />}
    />
  );
}
