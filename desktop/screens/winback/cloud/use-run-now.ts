/*
 * Runs the "run now" flow: `start` reads the queue afresh and plans, the plan opens a dialog, and
 * `confirm` asks the cloud to send. The outcome goes out as toasts and into the shared runs list.
 * When a send gets no answer, it reads the runs again to find out whether one began.
 */
import type { Message } from '@core/online-ordering/message';
import { isOpenRun, planRun, type RunPlan } from '@core/winback/runs';
import { isUnanswered, sendCloud } from '@screens/base/cloud-send';
import { useErrorText } from '@screens/base/error-text';
import { useRunOnce } from '@screens/base/run-once';
import type { ShowToast, ToastVariant } from '@screens/base/show-toast';
import { type WinbackRunDto, winbackRunNowResultSchema } from '@shared/records/winback/winback-runs';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useReadUntilAnswered } from '../read-until-answered';
import type { WinbackQueue } from './use-winback-queue';
import type { WinbackRuns } from './use-winback-runs';
import type { WinbackTemplate } from './use-winback-template';

type Given = { template: WinbackTemplate; queue: WinbackQueue; runs: WinbackRuns; showToast: ShowToast };

// "Run now": the cloud sends, or, while it can't, staff do from their own WhatsApp.
export function useRunNow({ template, queue, runs, showToast }: Given) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { run, isBusy } = useRunOnce();
  const readUntilAnswered = useReadUntilAnswered();
  // An empty plan never gets here: `start` tells its reason as a toast instead.
  const [dialog, setDialog] = useState<Exclude<RunPlan, { kind: 'empty' }> | null>(null);

  const tell = ({ key, values }: Message, variant?: ToastVariant) => showToast(t(key, values), variant);
  const tellStarted = ({ eligible }: WinbackRunDto) =>
    tell({ key: 'whatsapp.admin.winback.sending.runStarted', values: { count: eligible } });

  // Shares the key 'run' with `confirm`, so the one `isBusy` covers both steps.
  const start = () =>
    run('run', async () => {
      const newest = await queue.readNewest();
      if (!newest.ok) return showToast(errorText(newest.errorKey), 'err');
      const plan = planRun(template.cloud, newest.data);
      if (plan.kind === 'empty') tell(plan.reason, 'warn');
      else setDialog(plan);
    });

  const confirm = () =>
    run('run', async () => {
      // Taken before the request, so that a run started by it can be told from the older ones
      // afterwards.
      const known = new Set(runs.items?.map(({ id }) => id));
      const answer = await sendCloud('POST', '/whatsapp/winback/run', undefined, winbackRunNowResultSchema);
      // Closes on success and failure alike; the toasts below tell which it was.
      setDialog(null);
      if (answer.ok) {
        runs.add(answer.data.run);
        return tellStarted(answer.data.run);
      }
      const { errorKey } = answer;
      showToast(errorText(errorKey), errorKey === 'winback.nothing_to_send' ? 'warn' : 'err');
      if (errorKey === 'winback.cloud_not_ready') template.refresh();
      if (errorKey === 'winback.run_in_progress') runs.refresh();
      // Past this point the request went unanswered, so the run may have started or not.
      if (!isUnanswered(answer)) return;

      const read = await readUntilAnswered(runs.readNewest);
      await readUntilAnswered(queue.readNewest);
      // An open run counts, and so does an id not known before: with a and b known, a finished c
      // is reported. If the list had not been read, `known` is empty and every old run would look
      // new, so then just an open run counts.
      const started = read?.items.find((each) => isOpenRun(each) || (runs.items && !known.has(each.id)));
      if (started) tellStarted(started);
    });

  // Refreshes the queue too, since staff may have contacted customers while the dialog was open.
  function close() {
    setDialog(null);
    queue.refresh();
  }

  return { dialog, isBusy: isBusy('run'), start, confirm, close };
}

export type RunNow = ReturnType<typeof useRunNow>;
