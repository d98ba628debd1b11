/*
 * Brings together the owner's view of customers to win back: figures, campaigns, the customer
 * list, and the settings and runs of the cloud's own sending. Winback holds the view and the
 * reads, and hands them down to cards that report changes through callbacks. A finished run, a
 * contact or a changed opt-out reads the affected figures again, so the parts stay in step without
 * knowing each other. Edits go into the draft that the surrounding tab owns, while the cloud's
 * queue is keyed by the saved settings.
 */
import { applyCrmFilters, segmentRows } from '@core/winback/customer-list';
import { WINBACK_ERRORS, type WinbackDraft } from '@core/winback/settings-draft';
import { untilKnown, useCloudRead } from '@screens/base/cloud-read';
import type { DraftTabProps } from '@screens/kit/settings-draft/draft-tab';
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
import { RunDialog } from './cloud/run-dialog';
import { RunsCard } from './cloud/runs-card';
import { SendCard } from './cloud/send-card';
import { useRunNow } from './cloud/use-run-now';
import { useWinbackQueue } from './cloud/use-winback-queue';
import { useWinbackRuns } from './cloud/use-winback-runs';
import { useWinbackTemplate } from './cloud/use-winback-template';
import { WinbackFigures } from './customers/figures';
import { ListBar } from './customers/list-bar';
import { FIRST_VIEW, type ListView } from './customers/list-view';
import { WinbackMessageCard } from './customers/message-card';
import { RecentContactQuestion } from './customers/recent-contact-question';
import { SegmentTable } from './customers/segment-table';
import { useCustomerActions } from './customers/use-customer-actions';
import { useWinbackList } from './customers/use-winback-list';

const OVERVIEW_PATH = '/customers/winback/overview';
const RETURNED_PATH = `/customers/winback/returned?days=${WINBACK_OVERVIEW_WINDOW_DAYS}`;

// For owners only: for everybody else nothing is even read.
export function WinbackTab({ notice, ...given }: DraftTabProps<WinbackDraft>) {
  // The reads sit in Winback because hooks can't follow an early return: as long as one of the
  // returns below is taken, Winback isn't mounted and none of its reads start.
  const { t } = useTranslation();
  const { draft } = given.draft;
  if (given.readOnly) return notice;
  if (!draft) return <p className="text-dim">{t('common.loading')}</p>;
  return <Winback {...given} known={draft} />;
}

/**
 * `known` is the draft after the check for null; `draft` is the state around it, with update,
 * result and dirty.
 */
type WinbackProps = Omit<DraftTabProps<WinbackDraft>, 'notice'> & { known: WinbackDraft };

// Figures, then what runs by itself, then the people.
function Winback({ settings, draft: state, known: draft, now, showToast, saveBar }: WinbackProps) {
  const { t } = useTranslation();
  const [view, setView] = useState(FIRST_VIEW);
  // Page 0 stands before the changes, so a new segment, query or filter starts on the first page,
  // while a change that names a page keeps it: { page: 2 } gives page 2.
  const changeView = useCallback(
    (changes: Partial<ListView>) => setView((last) => ({ ...last, page: 0, ...changes })),
    [],
  );

  const overview = useCloudRead(OVERVIEW_PATH, winbackOverviewSchema, untilKnown);
  const returned = useCloudRead(RETURNED_PATH, winbackReturnedListSchema, untilKnown);
  // Both are read together, as the overview and the list of those who returned are shown side by
  // side and shouldn't tell of different moments.
  function refreshFigures() {
    overview.refresh();
    returned.refresh();
  }

  const template = useWinbackTemplate(showToast);
  // Made from the saved settings, not the draft: 30 days, a cooldown of 14 and a cap of 50 give
  // "30:14:50", and typing another number changes nothing here until it is saved.
  const queue = useWinbackQueue(queueKey(settings));
  const runs = useWinbackRuns((run) => {
    tellFinished(run);
    queue.refresh();
    refreshFigures();
  });
  const runNow = useRunNow({ template, queue, runs, showToast });

  // What is typed goes out as it stands, also before it is saved.
  const message = draft.template.trim() ? draft.template : settings.winback.messageTemplate;
  // Asks for nothing when the segment is "returned"; the count in the bar then comes from
  // `returned` instead.
  const list = useWinbackList(view.segment);
  // Given `message` rather than the draft's template, so that a template of nothing but blanks
  // falls back to the saved one.
  const customers = useCustomerActions({
    list,
    template: message,
    showToast,
    onContact: refreshFigures,
    // Reads the queue again too, unlike a contact, after which only the figures are read.
    onOptChange() {
      queue.refresh();
      refreshFigures();
    },
  });

  const { segment, query, filters } = view;
  // A list that isn't known becomes an empty array here, so `shown` alone can't tell "none" from
  // "unknown". The count for the bar therefore looks at list.data first: null stays null, while an
  // empty list gives 0.
  const shown = useMemo(
    () => applyCrmFilters(segmentRows(list.data ?? [], segment, query), filters, now),
    [list.data, segment, query, filters, now],
  );

  // Only failures turn the toast into a warning: 40 sent and 5 skipped is still "ok", 40 sent and
  // 1 failed is "warn".
  function tellFinished({ sent, failed, skipped }: WinbackRunDto) {
    const text = t('whatsapp.admin.winback.sending.runFinished', { sent, failed, skipped });
    showToast(text, failed > 0 ? 'warn' : 'ok');
  }

  // Chats opened from the run dialog are noted through customers.noteContact, the same hook that
  // serves the list.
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
        {/* In a wide window the settings stand beside both lists. */}
        <div className="grid grid-cols-2 items-start gap-2 xl:grid-cols-[minmax(0,1fr)_340px] xl:grid-rows-[auto_1fr] xl:gap-4 min-[92rem]:grid-cols-[minmax(0,1fr)_384px]">
          <div className="max-xl:col-span-2">
            <SegmentTable
              view={view}
              onChange={changeView}
              list={list}
              shown={shown}
              returned={returned}
              actions={customers}
              now={now}
            />
          </div>
          <div className="flex flex-col gap-2 xl:row-span-2 xl:gap-4">
            <SendCard
              draft={draft}
              savedDays={settings.winback.days}
              result={state.result}
              onChange={state.update}
              template={template}
              queue={queue.queue}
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
      {saveBar}
      {customers.question && (
        <RecentContactQuestion
          days={customers.question.days}
          pending={customers.busyId !== null}
          onClose={customers.dropQuestion}
          onConfirm={customers.sendAnyway}
        />
      )}
      <RunDialog
        runNow={runNow}
        queue={queue}
        message={message}
        hasUnsaved={state.dirty}
        onContact={customers.noteContact}
        showToast={showToast}
      />
    </>
  );
}

// The settings that decide whom the cloud writes to.
const queueKey = ({ winback, winbackAutomation }: RestaurantSettingsDto) =>
  [winback.days, winbackAutomation.cooldownDays, winbackAutomation.dailyCap].join(':');
