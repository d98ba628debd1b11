/*
 * Shows the log of changes to orders, filtered by kind and by number of days. Both filters are
 * state and part of the request path, so choosing another one leads to another read. The answer
 * goes through ListStates, which gets the list, the error text and the text for no entries, and
 * then into one row per entry. A row hands its entry back through setOpened, and that entry opens
 * the history of its order.
 */
import { rowsOf, useCloudRead } from '@screens/base/cloud-read';
import { useErrorText } from '@screens/base/error-text';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { Card } from '@screens/kit/card';
import { Hint } from '@screens/kit/hint';
import { ListStates } from '@screens/kit/list-states';
import { Rows } from '@screens/kit/rows';
import { Segmented } from '@screens/kit/segmented';
import { Toolbar } from '@screens/kit/toolbar';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import {
  AUDIT_LOG_KINDS,
  type AuditLogEntryDto,
  type AuditLogKind,
  auditLogEntryDtoSchema,
} from '@shared/domain/orders/order-history';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AuditLogRow } from './audit-log-row';
import { OrderHistoryModal } from './order-history-modal';

/**
 * Built once outside the component, so the schema is the same object on every render.
 */
const ENTRIES = rowsOf(auditLogEntryDtoSchema);
/**
 * Days to look back. The constant tuple also gives the state its type, so a number outside this
 * list doesn't compile.
 */
const RANGES = [7, 30, 90] as const;

/**
 * Five columns, for the five labels in Head and the five cells of AuditLogRow. The three have to
 * change together.
 */
const COLUMNS =
  'grid-cols-[96px_minmax(0,1fr)_minmax(0,2.4fr)_minmax(0,1fr)_112px] xl:grid-cols-[104px_minmax(0,1fr)_minmax(0,3fr)_minmax(0,1fr)_112px]';

// Who took what away from an order, and who changed it.
export default function AuditLog() {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const [kind, setKind] = useState<AuditLogKind>('all');
  const [days, setDays] = useState<(typeof RANGES)[number]>(30);
  // The entry whose history is open, or null. Closing sets it back to null, which takes the modal
  // away, so the next history starts with a new one.
  const [opened, setOpened] = useState<AuditLogEntryDto | null>(null);
  // The filters need no encoding, as both come from fixed lists. An answer to an earlier filter
  // must not replace the current list; the tests hold a late one back to check that.
  const { data, errorKey, refresh } = useCloudRead(`/orders/audit-log?days=${days}&kind=${kind}`, ENTRIES);

  // The modal needs an order id and a daily number, and both may be null in an entry. Rows offer
  // the button under the same condition; the check here also narrows the types for the modal's
  // props.
  return (
    <main className="flex min-h-0 flex-1 flex-col gap-3 overflow-y-auto p-2 xl:p-4">
      <TopBarPortal slot="actions">
        <BarRefreshButton onRefresh={refresh} />
      </TopBarPortal>
      <Hint>{t('audit.logSubtitle')}</Hint>
      <Toolbar>
        <Segmented
          label={t('audit.col.action')}
          options={AUDIT_LOG_KINDS.map((value) => ({ value, label: t(`audit.kind.${value}`) }))}
          value={kind}
          onChange={setKind}
        />
        <Segmented
          label={t('audit.col.time')}
          options={RANGES.map((value) => ({ value, label: t('audit.days', { count: value }) }))}
          value={days}
          onChange={setDays}
        />
      </Toolbar>
      <Card className="gap-0 overflow-clip py-0">
        {/* A list that could not be read again may lack what was just taken away. */}
        <ListStates
          list={errorKey ? null : data}
          error={errorKey && errorText(errorKey)}
          empty={t('audit.empty')}
        >
          {(entries) => (
            <Rows label={t('audit.logTitle')} columns={COLUMNS} head={<Head />}>
              {entries.map((entry) => (
                <AuditLogRow key={entry.id} entry={entry} onOpen={setOpened} />
              ))}
            </Rows>
          )}
        </ListStates>
      </Card>
      {opened?.orderId && opened.dailyNumber !== null && (
        <OrderHistoryModal
          orderId={opened.orderId}
          dailyNumber={opened.dailyNumber}
          onClose={() => setOpened(null)}
        />
      )}
    </main>
  );
}

/**
 * The labels stand in the order of the row's cells. The last one is aligned right because the
 * button below it is pushed to the right edge.
 */
function Head() {
  const { t } = useTranslation();
  return (
    <>
      <span>{t('audit.col.time')}</span>
      <span>{t('audit.col.order')}</span>
      <span>{t('audit.col.action')}</span>
      <span>{t('audit.col.staff')}</span>
      <span className="text-right">{t('audit.history')}</span>
    </>
  );
}
