/*
 * Opens one courier's deliveries in a modal, under a strip of the courier's figures. The sheet
 * sorts the rows newest first and hands them to a table that filters them by the search text, cuts
 * out one page and draws it. Search text and page number live with the table, so they begin afresh
 * whenever it is mounted. Without rows to list, a report state stands in its place.
 */
import { formatDuty, formatKm, formatMinutes, formatRate } from '@core/dispatch/courier-perf';
import { matchesDelivery } from '@core/dispatch/delivery-search';
import { courierColor } from '@core/dispatch/dispatch-map';
import { DELIVERY_STEPS } from '@core/dispatch/performance-figures';
import { firstLetter } from '@core/name-initials';
import { formatMoney } from '@screens/base/format';
import { classes } from '@screens/kit/classes';
import { IconButton } from '@screens/kit/icon-button';
import { Modal } from '@screens/kit/modal';
import { pageSlice } from '@screens/kit/page-slice';
import { ReportState } from '@screens/kit/report-state';
import { SearchInput } from '@screens/kit/search-input';
import { Table, TableNote } from '@screens/kit/table';
import type { CourierDeliveryRow, CourierPerfRow } from '@shared/records/couriers/courier-performance';
import { ChevronLeft, ChevronRight } from 'lucide-react';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { CourierDisc } from '../courier-disc';
import { Delivery } from './delivery';

/**
 * Rows on one page: 23 matches fill two pages and leave three rows for a third.
 */
const PAGE_SIZE = 10;

/**
 * A delivery with no arrival time is sorted by when it was created, so each row has a moment to
 * compare.
 */
const arrivedAt = ({ deliveredAt, createdAt }: CourierDeliveryRow) => deliveredAt ?? createdAt;

type CourierSheetProps = {
  courier: CourierPerfRow;
  // Null while this courier's deliveries of the period are not known.
  rows: readonly CourierDeliveryRow[] | null;
  /**
   * Loading and error show only while rows is null; once rows are there, a reload or a failed one
   * does not hide them.
   */
  isLoading: boolean;
  error: string | null;
  onClose: () => void;
};

// As tall as the window allows, so that nothing jumps while one searches. Only the rows scroll.
export function CourierSheet({ courier, rows, isLoading, error, onClose }: CourierSheetProps) {
  const { t } = useTranslation();
  const { courierId, courierName } = courier;
  // toSorted copies, so the caller's readonly array keeps its order. Null rows become undefined
  // here, which the markup below reads as not known yet. The memo also keeps the array the same
  // between renders, which the search memo in Deliveries relies on.
  const newestFirst = useMemo(
    () => rows?.toSorted((a, b) => Date.parse(arrivedAt(b)) - Date.parse(arrivedAt(a))),
    [rows],
  );
  // Three cases: rows to list give the table, an empty list gives the empty text, and unknown rows
  // give loading or the error.
  return (
    <Modal
      title={
        <span className="flex items-center gap-3">
          <CourierDisc color={courierColor(courierId)} letter={firstLetter(courierName)} />
          {courierName}
        </span>
      }
      fixed
      onClose={onClose}
      className="w-260"
    >
      <SheetFigures courier={courier} />
      {newestFirst?.length ? (
        <Deliveries rows={newestFirst} />
      ) : (
        <ReportState
          loading={isLoading && !newestFirst}
          error={newestFirst ? null : error}
          empty={t('dispatch.performance.bento.noDeliveries')}
        />
      )}
    </Modal>
  );
}

function SheetFigures({ courier }: { courier: CourierPerfRow }) {
  const { t } = useTranslation();
  const { money, deliveredCount, orderToDoor, lateRate, routeMeters, gpsMeters, onDutyMinutes } = courier;
  // The order here is the order on screen, and each key picks its label from the translations.
  // Card adds both kinds of card payment: 12000 at the door and 3000 by meal card give 15000. The
  // const assertion keeps the keys literal, so the comparisons with 'cash' and 'road' are checked
  // by type.
  const figures = [
    ['cash', formatMoney(money.cashKurus)],
    ['card', formatMoney(money.cardAtDoorKurus + money.mealCardKurus)],
    ['packages', deliveredCount],
    ['door', formatMinutes(orderToDoor.avg)],
    ['late', formatRate(lateRate)],
    ['road', formatKm(routeMeters)],
    ['shift', formatDuty(onDutyMinutes)],
  ] as const;
  // Under the road figure a second line gives the GPS distance, but only when it is known and
  // above zero.
  return (
    <dl className="-mx-5 -mt-4.5 flex border-b">
      {figures.map(([key, figure]) => (
        <div
          key={key}
          className="flex-auto border-l px-3 py-2 whitespace-nowrap first:border-0 first:pl-5 xl:py-3"
        >
          <dt className="text-xs text-dim">{t(`dispatch.performance.bento.fig.${key}`)}</dt>
          <dd className={classes('text-lg font-semibold', key === 'cash' && 'text-ok')}>{figure}</dd>
          {key === 'road' && gpsMeters !== null && gpsMeters > 0 && (
            <dd className="text-xs text-dim">
              {t('dispatch.performance.bento.fig.gps', { km: formatKm(gpsMeters) })}
            </dd>
          )}
        </div>
      ))}
    </dl>
  );
}

function Deliveries({ rows }: { rows: readonly CourierDeliveryRow[] }) {
  const { t } = useTranslation();
  const [query, setQuery] = useState('');
  // Counts from zero; the pager adds one for display.
  const [page, setPage] = useState(0);
  // Filtering keeps the order of the rows, so matches stay newest first.
  const found = useMemo(() => rows.filter((row) => matchesDelivery(row, query)), [rows, query]);
  // The pager steps from slice.page, the page on show, and not from the state. The count beside
  // the search box is of all matches, not just of this page.
  const slice = pageSlice(found, page, PAGE_SIZE);
  const hint = t('dispatch.performance.bento.search');

  // Back to the first page with each new text: a search typed on page three may leave too few
  // matches to fill it.
  function search(text: string) {
    setQuery(text);
    setPage(0);
  }

  // The note for no match spans nine columns: five fixed ones and the delivery steps. A further
  // step in DELIVERY_STEPS needs a higher number there. The pager appears only with more than one
  // page, and its buttons are disabled at either end.
  return (
    <>
      <div className="flex items-center gap-3">
        <SearchInput label={hint} value={query} onChange={search} className="flex-1 xl:max-w-120" />
        <span role="status" className="text-sm whitespace-nowrap text-dim">
          {t('dispatch.performance.bento.found', { count: slice.total })}
        </span>
      </div>
      <div className="-mx-5 -mt-3 min-h-0 flex-1 overflow-y-auto *:overflow-visible">
        <Table className="xl:[&_td,&_th]:px-3 [&_td]:h-13 [&_td,&_th]:px-2 [&_tr>:first-child]:pl-5! [&_tr>:last-child]:pr-5!">
          <thead className="sticky top-0 z-10 bg-(--surface) text-left">
            <tr>
              <th>{t('dispatch.performance.bento.col.no')}</th>
              <th>{t('dispatch.performance.bento.col.customer')}</th>
              {DELIVERY_STEPS.map((step) => (
                <th key={step}>{t(`dispatch.performance.bento.step.${step}`)}</th>
              ))}
              <th>{t('dispatch.performance.bento.col.door')}</th>
              <th>{t('dispatch.performance.bento.col.payment')}</th>
              <th className="text-right">{t('dispatch.performance.bento.col.total')}</th>
            </tr>
          </thead>
          <tbody>
            {slice.rows.map((row) => (
              <Delivery key={row.orderId} row={row} />
            ))}
            {slice.total === 0 && (
              <TableNote columns={9}>{t('dispatch.performance.bento.noMatch')}</TableNote>
            )}
          </tbody>
        </Table>
      </div>
      {slice.pageCount > 1 && (
        <div className="-mx-5 -mt-4 -mb-4.5 flex items-center justify-end gap-1 border-t px-3 py-1 text-sm">
          <IconButton
            label={t('dispatch.performance.bento.prevPage')}
            disabled={slice.page === 0}
            onClick={() => setPage(slice.page - 1)}
          >
            <ChevronLeft />
          </IconButton>
          {slice.page + 1} / {slice.pageCount}
          <IconButton
            label={t('dispatch.performance.bento.nextPage')}
            disabled={slice.page === slice.pageCount - 1}
            onClick={() => setPage(slice.page + 1)}
          >
            <ChevronRight />
          </IconButton>
        </div>
      )}
    </>
  );
}
