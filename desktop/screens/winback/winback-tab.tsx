import { recentContactDays, recentContactQuestion } from '@core/winback/contact-days';
import { applyCrmFilters, groupRows, matchesQuery, segmentRows } from '@core/winback/customer-list';
import { WINBACK_ERRORS, type WinbackDraft } from '@core/winback/settings-draft';
import { useCloudRead } from '@screens/base/cloud-read';
import { useErrorText } from '@screens/base/error-text';
import { useRestaurantName } from '@screens/base/restaurant-name';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { pageSlice } from '@screens/kit/page-slice';
import type { DraftTabProps } from '@screens/kit/settings-draft/draft-tab';
import { TablePager } from '@screens/kit/table-pager';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import {
  WINBACK_OVERVIEW_WINDOW_DAYS,
  winbackOverviewSchema,
  winbackReturnedListSchema,
} from '@shared/records/winback/winback-lists';
import type { WinbackRunDto } from '@shared/records/winback/winback-runs';
import { useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { WinbackCampaigns } from './campaigns/campaigns';
import { RunConfirm } from './cloud/run-confirm';
import { RunsCard } from './cloud/runs-card';
import { SendCard } from './cloud/send-card';
import { useRunNow } from './cloud/use-run-now';
import { useWinbackQueue } from './cloud/use-winback-queue';
import { useWinbackRuns } from './cloud/use-winback-runs';
import { useWinbackTemplate } from './cloud/use-winback-template';
import { CustomerTable } from './customers/customer-table';
import { WinbackFigures } from './customers/figures';
import { ListBar } from './customers/list-bar';
import { FIRST_VIEW, type ListView } from './customers/list-view';
import { WinbackMessageCard } from './customers/message-card';
import { lastChatAt } from './customers/open-chat';
import { ReturnedTable } from './customers/returned-table';
import { useCustomerActions } from './customers/use-customer-actions';
import { useWinbackList } from './customers/use-winback-list';
import { WinbackQueueModal } from './customers/winback-queue-modal';
import { useRereadFailed } from './use-reread-failed';

const OVERVIEW_PATH = '/customers/winback/overview';
const RETURNED_PATH = `/customers/winback/returned?days=${WINBACK_OVERVIEW_WINDOW_DAYS}`;

// For owners only: for everybody else nothing is even read.
export function WinbackTab({ notice, ...given }: DraftTabProps<WinbackDraft>) {
  const { t } = useTranslation();
  const { draft } = given.draft;
  if (given.readOnly) return notice;
  if (!draft) return <p className="text-dim">{t('common.loading')}</p>;
  return <Winback {...given} known={draft} />;
}

type WinbackProps = Omit<DraftTabProps<WinbackDraft>, 'notice'> & { known: WinbackDraft };

// Figures, then what runs by itself, then the people.
function Winback({ settings, draft: state, known: draft, now, showToast, saveBar }: WinbackProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const restaurantName = useRestaurantName();
  const [view, setView] = useState(FIRST_VIEW);
  const changeView = useCallback(
    (changes: Partial<ListView>) => setView((last) => ({ ...last, page: 0, ...changes })),
    [],
  );

  const overview = useCloudRead(OVERVIEW_PATH, winbackOverviewSchema);
  const returned = useCloudRead(RETURNED_PATH, winbackReturnedListSchema);
  function refreshFigures() {
    overview.refresh();
    returned.refresh();
  }

  const template = useWinbackTemplate(showToast);
  const queue = useWinbackQueue(queueKey(settings));
  const runs = useWinbackRuns((run) => {
    tellFinished(run);
    queue.refresh();
    refreshFigures();
  });
  const runNow = useRunNow({ template, queue, runs, showToast });

  // What is typed goes out as it stands, also before it is saved.
  const message = draft.template.trim() ? draft.template : settings.winback.messageTemplate;
  const list = useWinbackList(view.segment);
  const customers = useCustomerActions({
    list,
    template: message,
    showToast,
    onContact: refreshFigures,
    onOptChange() {
      queue.refresh();
      refreshFigures();
    },
  });

  useRereadFailed(list, overview, returned, template, runs);

  const { segment, query, filters, groupBy, pageSize, page } = view;
  const shown = useMemo(
    () => applyCrmFilters(segmentRows(list.data ?? [], segment, query), filters, now),
    [list.data, segment, query, filters, now],
  );
  const grouped = useMemo(() => groupRows(shown, groupBy), [shown, groupBy]);
  const slice = pageSlice(grouped.rows, page, pageSize);
  const returnedRows = returned.data?.filter((row) => matchesQuery(row, query)) ?? [];

  function tellFinished({ sent, failed, skipped }: WinbackRunDto) {
    const text = t('whatsapp.admin.winback.sending.runFinished', { sent, failed, skipped });
    showToast(text, failed > 0 ? 'warn' : 'ok');
  }

  // Why there are no rows; an error never looks like an empty list.
  function noteFor(read: { data: unknown; errorKey: string | null }, count: number, empty: string) {
    if (count > 0) return null;
    if (read.data) return empty;
    return read.errorKey
      ? errorText(read.errorKey, 'whatsapp.admin.winback.loadFailed')
      : t('common.loading');
  }

  const emptyText = t(`whatsapp.admin.winback.crm.${query.trim() ? 'emptySearch' : 'emptySegment'}`);

  return (
    <>
      <div className="flex flex-col gap-2 xl:gap-4">
        <WinbackFigures overview={overview.data} />
        <WinbackCampaigns campaigns={settings.winbackCampaigns} showToast={showToast} />
        <ListBar
          view={view}
          onChange={changeView}
          overview={overview.data}
          count={segment === 'returned' ? (returned.data?.length ?? null) : list.data && shown.length}
        />
        <div className="grid items-start gap-2 xl:grid-cols-[minmax(0,1fr)_340px] xl:gap-4 min-[92rem]:grid-cols-[minmax(0,1fr)_384px]">
          {segment === 'returned' ? (
            <ReturnedTable
              rows={returnedRows}
              note={noteFor(returned, returnedRows.length, t('whatsapp.admin.winback.crm.emptyReturned'))}
            />
          ) : (
            <CustomerTable
              rows={slice.rows}
              groupOf={grouped.groupOf}
              now={now}
              busyId={customers.busyId}
              onSend={customers.send}
              onOptToggle={customers.toggleOptOut}
              note={noteFor(list, shown.length, emptyText)}
              footer={
                slice.pageCount > 1 && <TablePager slice={slice} onPage={(to) => changeView({ page: to })} />
              }
            />
          )}
          <div className="grid items-start gap-2 max-xl:grid-cols-2 xl:gap-4">
            <div className="flex flex-col gap-2 xl:gap-4">
              <SendCard
                draft={draft}
                savedDays={settings.winback.days}
                result={state.result}
                onChange={state.update}
                template={template}
                queue={queue.queue}
                restaurantName={restaurantName}
                isRunning={runs.isRunning}
                isBusy={runNow.isBusy}
                onRunNow={runNow.start}
              />
              <WinbackMessageCard
                template={draft.template}
                customers={shown}
                isInvalid={state.result?.ok === false && state.result.error === WINBACK_ERRORS.template}
                onChange={(text) => state.update((last) => ({ ...last, template: text }))}
              />
            </div>
            <RunsCard runs={runs} />
          </div>
        </div>
      </div>
      {saveBar}
      {dialogs()}
    </>
  );

  function dialogs() {
    const { question } = customers;
    const asked = question && recentContactQuestion(question.days);
    return (
      <>
        {asked && (
          <ConfirmModal
            opensByItself
            title={t('whatsapp.admin.winback.confirm.title')}
            message={t(asked.key, asked.values)}
            confirmLabel={t('whatsapp.admin.winback.confirm.send')}
            pending={customers.busyId !== null}
            onClose={customers.dropQuestion}
            onConfirm={customers.sendAnyway}
          />
        )}
        {runNow.dialog?.kind === 'cloud' && (
          <RunConfirm
            plan={runNow.dialog}
            hasUnsaved={state.dirty}
            restaurantName={restaurantName}
            isBusy={runNow.isBusy}
            onClose={runNow.close}
            onConfirm={runNow.confirm}
          />
        )}
        {runNow.dialog?.kind === 'manual' && (
          <WinbackQueueModal
            items={runNow.dialog.items}
            template={message}
            isStillDue={isStillDue}
            onContact={customers.noteContact}
            onToast={showToast}
            onClose={runNow.close}
          />
        )}
      </>
    );
  }

  async function isStillDue({ customerId }: { customerId: string }) {
    if (recentContactDays(lastChatAt(customerId), Date.now()) !== null) return false;
    const newest = await queue.readNewest();
    if (newest.ok) return newest.data.items.some((row) => row.customerId === customerId);
    showToast(errorText(newest.errorKey), 'err');
    return null;
  }
}

// The settings that decide whom the cloud writes to.
const queueKey = ({ winback, winbackAutomation }: RestaurantSettingsDto) =>
  [winback.days, winbackAutomation.cooldownDays, winbackAutomation.dailyCap].join(':');
