/*
 * Lists customers who came back, with when they were messaged, when they returned, and what they
 * have ordered and spent since. The column headings stay in any case; beneath them stand either
 * the rows or the note, never both. The caller decides which by passing a note or null, so an
 * empty list without a note shows headings alone. Nothing is sorted, searched or paged here: rows
 * appear in the order given.
 */
import { cleanName } from '@core/winback/customer-list';
import { displayPhone, formatDayTime, formatMoney } from '@screens/base/format';
import { Card } from '@screens/kit/card';
import { Row, Rows } from '@screens/kit/rows';
import { istanbulDaysBetween } from '@shared/domain/time/istanbul';
import type { WinbackReturnedRow } from '@shared/records/winback/winback-lists';
import { useTranslation } from 'react-i18next';
import { TwoLines } from './two-lines';

type ReturnedTableProps = {
  rows: readonly WinbackReturnedRow[];
  // Stands in place of the rows.
  note: string | null;
};

// Who ordered again after a message.
export function ReturnedTable({ rows, note }: ReturnedTableProps) {
  const { t, i18n } = useTranslation();
  // Takes the language from i18n, so both dates follow a change of language along with the texts.
  const at = (instant: string) => formatDayTime(instant, i18n.language);
  return (
    <Card className="gap-0 overflow-clip py-0">
      <Rows
        label={t('whatsapp.admin.winback.crm.segments.returned')}
        columns="grid-cols-[minmax(0,1fr)_100px_110px_60px_110px]"
        head={
          <>
            <span>{t('whatsapp.admin.winback.cols.customer')}</span>
            <span>{t('whatsapp.admin.winback.crm.cols.messaged')}</span>
            <span>{t('whatsapp.admin.winback.crm.cols.returned')}</span>
            <span className="text-right">{t('whatsapp.admin.winback.cols.orders')}</span>
            <span className="text-right">{t('whatsapp.admin.winback.crm.cols.spentSince')}</span>
          </>
        }
      >
        {!note &&
          rows.map((row) => {
            // May come out empty. The row then shows the dimmed text for unnamed customers and
            // drops the bold style, so that it can't be taken for a real name.
            const name = cleanName(row.name);
            // Counted from the message to the return. A negative result is shown as 0 days further
            // down: -1 becomes 0, while 3 stays 3.
            const days = istanbulDaysBetween(Date.parse(row.messagedAt), Date.parse(row.returnedAt));
            return (
              <Row key={row.customerId}>
                <TwoLines
                  strong={Boolean(name)}
                  first={name || <span className="text-dim">{t('whatsapp.admin.winback.unnamed')}</span>}
                  second={displayPhone(row.phone)}
                />
                <TwoLines first={at(row.messagedAt)} />
                <TwoLines
                  first={at(row.returnedAt)}
                  second={t('whatsapp.admin.winback.crm.afterDays', { count: Math.max(0, days) })}
                />
                <span className="text-right">{row.ordersSince}</span>
                <span className="text-right font-semibold">{formatMoney(row.spentSinceKurus)}</span>
              </Row>
            );
          })}
      </Rows>
      {note && (
        <p role="status" className="border-t px-4 py-10 text-center text-sm text-dim">
          {note}
        </p>
      )}
    </Card>
  );
}
