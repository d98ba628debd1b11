/*
 * Lists the winback runs with their counts, or says that they are loading, empty or could not be
 * read. `RunsCard` chooses between these states from `items` and `errorKey`, `RunsTable` lays out
 * the columns, and `RunLine` shows a run as progress or as final counts. The data and the retry
 * come from the hook result passed in.
 */
import { isOpenRun } from '@core/winback/runs';
import { formatDayTime } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Card, CardTitle } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { Hint } from '@screens/kit/hint';
import { Table } from '@screens/kit/table';
import type { WinbackRunDto } from '@shared/records/winback/winback-runs';
import { useTranslation } from 'react-i18next';
import type { WinbackRuns } from './use-winback-runs';

/**
 * The child selectors style the cells from the table down, which is why the cells in `RunLine`
 * carry no padding or alignment. Numbers sit right; the first column is set back to the left.
 */
const TABLE = [
  'text-right [&_th]:text-right [&_td]:h-12 [&_td]:leading-4.5 [&_td,&_th]:px-2',
  '[&_td:first-child,&_th:first-child]:pl-4 [&_td:first-child,&_th:first-child]:text-left',
  '[&_td:last-child,&_th:last-child]:pr-4',
].join(' ');

/**
 * Null `items` without an error means loading, and an empty list without an error means no runs.
 * With an error, rows that are already there stay visible above the alert, while an absent or
 * empty list leaves just the alert and its retry button.
 */
export function RunsCard({ runs: { items, errorKey, refresh } }: { runs: WinbackRuns }) {
  const { t } = useTranslation();
  return (
    <Card className="gap-1 py-3">
      <CardTitle className="px-4">{t('whatsapp.admin.winback.sending.runs.title')}</CardTitle>
      <div aria-live="polite">
        {items && items.length > 0 && <RunsTable runs={items} />}
        {!items?.length && !errorKey && (
          <p className="px-4 py-3 text-sm text-dim">
            {items ? t('whatsapp.admin.winback.sending.runs.empty') : t('common.loading')}
          </p>
        )}
      </div>
      {errorKey && (
        <div className="flex items-center justify-between gap-2 px-4 py-1">
          <Hint role="alert" className="text-err">
            {t('whatsapp.admin.winback.sending.runs.loadFailed')}
          </Hint>
          <Button variant="outline" size="xs" onClick={refresh}>
            {t('whatsapp.admin.winback.sending.runs.retry')}
          </Button>
        </div>
      )}
      <Hint className="px-4 pt-1">{t('whatsapp.admin.winback.sending.runs.note')}</Hint>
    </Card>
  );
}

/**
 * Keeps the order of the list as given and keys the rows by run id.
 */
function RunsTable({ runs }: { runs: readonly WinbackRunDto[] }) {
  const { t } = useTranslation();
  return (
    <Table className={TABLE}>
      <thead>
        <tr>
          <th>{t('whatsapp.admin.winback.sending.runs.cols.when')}</th>
          <th>{t('whatsapp.admin.winback.sending.runs.cols.sent')}</th>
          <th>{t('whatsapp.admin.winback.sending.runs.cols.failed')}</th>
          <th>{t('whatsapp.admin.winback.sending.runs.cols.skipped')}</th>
        </tr>
      </thead>
      <tbody>
        {runs.map((run) => (
          <RunLine key={run.id} run={run} />
        ))}
      </tbody>
    </Table>
  );
}

/**
 * An open run counts as done whatever was sent, failed or skipped: 12 sent, 1 failed and 2 skipped
 * of 40 eligible shows 15 of 40. Its cell spans the three count columns, so `colSpan` has to
 * follow the header when columns change.
 */
function RunLine({ run }: { run: WinbackRunDto }) {
  const { t, i18n } = useTranslation();
  // Any `trigger` other than 'AUTO' is labelled as manual.
  const { startedAt, trigger, eligible, sent, failed, skipped } = run;
  return (
    <tr>
      <td>
        <p>{formatDayTime(startedAt, i18n.language)}</p>
        <p className="text-dim">
          {t(`whatsapp.admin.winback.sending.runs.${trigger === 'AUTO' ? 'auto' : 'manual'}`)}
        </p>
      </td>
      {isOpenRun(run) ? (
        <td colSpan={3}>
          <Chip tone="info">
            {t('whatsapp.admin.winback.sending.runs.running', { done: sent + failed + skipped, eligible })}
          </Chip>
        </td>
      ) : (
        <>
          <td className="font-semibold">{sent}</td>
          <td className={failed > 0 ? 'font-semibold text-err' : 'text-dim'}>{failed}</td>
          <td className="text-dim">{skipped}</td>
        </>
      )}
    </tr>
  );
}
