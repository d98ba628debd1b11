/*
 * Follows sending runs and decides how the next one can go out. The list helpers compare and merge
 * polled runs by id, while planRun chooses between staff writing by hand, a cloud batch, or a
 * reason why nothing is sent.
 */
import type { Message } from '@core/online-ordering/message';
import {
  type WinbackQueueDto,
  type WinbackRow,
  winbackBatchSize,
} from '@shared/records/winback/winback-lists';
import type { WinbackRunDto } from '@shared/records/winback/winback-runs';
import type { CloudState } from './cloud-sending';

const POLL_MS = 3000;
const POLL_MAX_MS = 30_000;

/**
 * Doubles with each failure up to the ceiling: 3, 6, 12, 24, then 30 seconds.
 */
export const runPollDelay = (failures: number) => Math.min(POLL_MS * 2 ** Math.max(0, failures), POLL_MAX_MS);

export const isOpenRun = ({ finishedAt }: WinbackRunDto) => finishedAt === null;

/**
 * Reports runs that were open in the earlier list and are closed now. One first seen already
 * finished is left out.
 */
export function newlyFinished(before: readonly WinbackRunDto[], now: readonly WinbackRunDto[]) {
  const open = new Set(before.filter(isOpenRun).map(({ id }) => id));
  return now.filter((run) => open.has(run.id) && !isOpenRun(run));
}

// In its old place, or first.
export const withRun = (runs: readonly WinbackRunDto[], run: WinbackRunDto) =>
  runs.some(({ id }) => id === run.id)
    ? runs.map((known) => (known.id === run.id ? run : known))
    : [run, ...runs];

export type RunPlan =
  | { kind: 'empty'; reason: Message }
  // Staff write themselves, one after the other.
  | { kind: 'manual'; items: readonly WinbackRow[] }
  | { kind: 'cloud'; count: number; sentToday: number; dailyCap: number };

const NOTHING_TO_SEND: RunPlan = {
  kind: 'empty',
  reason: { key: 'whatsapp.admin.winback.sending.nothingToSend' },
};

/**
 * The order matters: while the state is loading, nothing may fall through to the manual way.
 */
export function planRun({ kind }: CloudState, queue: WinbackQueueDto): RunPlan {
  const { items, eligibleCount, sentToday, dailyCap } = queue;
  if (kind === 'loading') {
    return { kind: 'empty', reason: { key: 'whatsapp.admin.winback.sending.block.checking' } };
  }
  if (kind !== 'ready') return items.length > 0 ? { kind: 'manual', items } : NOTHING_TO_SEND;
  if (eligibleCount === 0) return NOTHING_TO_SEND;
  const count = winbackBatchSize(queue);
  // Customers are eligible here, so a batch of zero is put down to the daily cap.
  if (count > 0) return { kind: 'cloud', count, sentToday, dailyCap };
  return {
    kind: 'empty',
    reason: {
      key: 'whatsapp.admin.winback.sending.capReached',
      values: { sent: sentToday, cap: dailyCap },
    },
  };
}
