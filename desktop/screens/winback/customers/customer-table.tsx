/*
 * Renders a page of customers as a table with group headings, or a note in place of the rows.
 * `CustomerTable` walks the rows in order and puts a heading where a new group begins, and the
 * memoised `CustomerRow` formats one customer and offers the send and opt-out buttons. Presses go
 * to the callbacks with the whole row; nothing is sent or stored here.
 */
import { agoMessage } from '@core/winback/contact-days';
import { type CrmGroup, cleanName, type GroupedRows, rowStatus } from '@core/winback/customer-list';
import { displayPhone, formatBusinessDay, formatMoney } from '@screens/base/format';
import { Badge } from '@screens/kit/badge';
import { Card } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { IconButton } from '@screens/kit/icon-button';
import { Row, Rows } from '@screens/kit/rows';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import type { WinbackRow } from '@shared/records/winback/winback-lists';
import { BellOff, MessageCircle } from 'lucide-react';
import { Fragment, memo, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { TwoLines } from './two-lines';

type CustomerTableProps = {
  rows: readonly WinbackRow[];
  /**
   * May give no group for a row, which then gets no heading.
   */
  groupOf: GroupedRows['groupOf'];
  now: number;
  // Whose buttons rest.
  busyId: string | null;
  /**
   * Not reachable for a customer who has opted out, as the button is disabled.
   */
  onSend: (row: WinbackRow) => void;
  /**
   * Called for both directions; the row's own `optedOut` tells which one is meant.
   */
  onOptToggle: (row: WinbackRow) => void;
  // Stands in place of the rows.
  note: string | null;
  /**
   * Shown just when there is no `note`.
   */
  footer: ReactNode;
};

/**
 * `given` carries `now`, `onSend` and `onOptToggle` on to every row.
 */
export function CustomerTable({ rows, groupOf, note, footer, busyId, ...given }: CustomerTableProps) {
  const { t } = useTranslation();
  // Starts empty on each render and remembers the last heading. `groupAt` changes it, so it has to
  // be called once per row and in order: rows of groups A, A, B give a heading, null, a heading. A
  // row without a group leaves it as it was.
  let opened: CrmGroup['key'] | undefined;
  // A group that goes on from the page before opens again.
  function groupAt(row: WinbackRow): CrmGroup | null {
    const group = groupOf(row);
    if (!group || group.key === opened) return null;
    opened = group.key;
    return group;
  }

  return (
    <Card className="gap-0 overflow-clip py-0">
      <Rows
        label={t('whatsapp.admin.winback.list')}
        columns="grid-cols-[minmax(0,1fr)_98px_48px_92px_192px_76px]"
        head={
          <>
            <span>{t('whatsapp.admin.winback.cols.customer')}</span>
            <span>{t('whatsapp.admin.winback.cols.lastOrder')}</span>
            <span className="text-right">{t('whatsapp.admin.winback.cols.orders')}</span>
            <span className="text-right">{t('whatsapp.admin.winback.cols.total')}</span>
            <span className="pl-2">{t('whatsapp.admin.winback.crm.cols.status')}</span>
            <span className="text-center">{t('whatsapp.admin.winback.cols.actions')}</span>
          </>
        }
      >
        {!note &&
          rows.map((row) => {
            // Kept in a variable because a second call for the same row would return null.
            const group = groupAt(row);
            return (
              <Fragment key={row.customerId}>
                {group && (
                  <li className="flex h-9 items-center gap-2 border-t bg-wash px-2 text-sm font-semibold xl:px-4">
                    {t(`whatsapp.admin.winback.crm.groups.${group.key}`)}
                    <Badge>{group.count}</Badge>
                  </li>
                )}
                <CustomerRow row={row} isBusy={busyId === row.customerId} {...given} />
              </Fragment>
            );
          })}
      </Rows>
      {note ? (
        <p role="status" className="border-t px-4 py-10 text-center text-sm text-dim">
          {note}
        </p>
      ) : (
        footer && <div className="border-t px-2 py-1.5 xl:px-4">{footer}</div>
      )}
    </Card>
  );
}

/**
 * Picked from the table's props, so both stay in step when a callback's signature changes.
 */
type CustomerRowProps = Pick<CustomerTableProps, 'now' | 'onSend' | 'onOptToggle'> & {
  row: WinbackRow;
  isBusy: boolean;
};

/**
 * A row is rendered again when one of its props changes. It gets `isBusy` as a boolean rather than
 * the busy id, so a new busy id changes that prop just for the rows whose state flips. This saves
 * work as long as the caller keeps the callbacks and `now` stable.
 */
const CustomerRow = memo(function CustomerRow({ row, isBusy, now, onSend, onOptToggle }: CustomerRowProps) {
  const { t, i18n } = useTranslation();
  const { optedOut, optedOutByCustomer } = row;
  // May come out empty. The table then shows the dimmed "unnamed" text, which the button labels
  // use as well, so each still says whom it is for.
  const name = cleanName(row.name);
  const shownName = name || t('whatsapp.admin.winback.unnamed');
  const ago = agoMessage(row.daysSince);
  const status = rowStatus(row, now);
  const statusText = t(status.key, status.values);
  const sendLabel = t(optedOut ? 'whatsapp.admin.winback.sendOptedOut' : 'whatsapp.admin.winback.send');
  // False unless the customer opted out personally. In that case the text replaces the label and
  // title of the opt-out button, which is disabled, so staff cannot reverse that choice here.
  const lockedLabel = optedOutByCustomer && t('whatsapp.admin.winback.optInLocked');
  // The accessible label stays the same in both states, because `aria-pressed` already says
  // whether it is on. The title switches to the opt-in wording instead.
  const optOutLabel = t('whatsapp.admin.winback.optOut');

  return (
    <Row>
      <TwoLines
        strong={Boolean(name)}
        first={name || <span className="text-dim">{shownName}</span>}
        second={displayPhone(row.phone)}
      />
      <TwoLines
        first={formatBusinessDay(istanbulBusinessDate(Date.parse(row.lastOrderAt)), i18n.language)}
        second={t(ago.key, ago.values)}
      />
      <span className="text-right">{row.orderCount}</span>
      <span className="text-right font-semibold">{formatMoney(row.totalSpentKurus)}</span>
      <span className="pl-2 text-sm text-dim">
        {status.tone === 'dim' ? (
          statusText
        ) : (
          <Chip tone={status.tone === 'neutral' ? undefined : status.tone} className="text-ink">
            {statusText}
          </Chip>
        )}
      </span>
      <span className="flex">
        <IconButton
          label={`${sendLabel} · ${shownName}`}
          title={sendLabel}
          disabled={isBusy || optedOut}
          onClick={() => onSend(row)}
          className="text-ink"
        >
          <MessageCircle />
        </IconButton>
        <IconButton
          label={`${lockedLabel || optOutLabel} · ${shownName}`}
          title={lockedLabel || (optedOut ? t('whatsapp.admin.winback.optIn') : optOutLabel)}
          aria-pressed={optedOut}
          disabled={isBusy || optedOutByCustomer}
          onClick={() => onOptToggle(row)}
          className="aria-pressed:bg-wash-strong aria-pressed:text-ink"
        >
          <BellOff />
        </IconButton>
      </span>
    </Row>
  );
});
