import { SERVER_ERROR_KEY } from '@core/error-key';
import { useCallback } from 'react';
import { useRunOnce } from './run-once';

type Sent = { ok: boolean };
type Done<Answer extends Sent> = Extract<Answer, { ok: true }>;

// `body` is all that the cloud said with its refusal.
type TellError = (errorKey: string, body?: unknown) => void;

// The one way in which a press changes something: it runs once, and whoever pressed hears why it failed.
export function useSend(tellError: TellError) {
  const { run, isBusy } = useRunOnce();

  // A press that fails on this computer itself doesn't pass for one that worked.
  const press = useCallback(
    async <Answer>(key: string, work: () => Promise<Answer>): Promise<Answer | null> => {
      try {
        return await run(key, work);
      } catch (error) {
        tellError(SERVER_ERROR_KEY);
        throw error;
      }
    },
    [run, tellError],
  );

  // Only what worked is answered. `reread` brings what the change concerns up to date before anybody can press again, also
  // after a refusal, since another till was often faster, and a lost answer: the cloud may have done it all the same.
  const send = useCallback(
    async <Answer extends Sent>(
      key: string,
      work: () => Promise<Answer>,
      reread?: () => Promise<unknown>,
    ): Promise<Done<Answer> | null> => {
      const answer = await press(key, async () => {
        const sent = await work();
        await reread?.();
        // Also to whoever has gone on to another tab by then.
        if (!isDone(sent)) tellError(refusalOf(sent), 'body' in sent ? sent.body : undefined);
        return sent;
      });
      return answer && isDone(answer) ? answer : null;
    },
    [press, tellError],
  );

  return { press, send, isBusy };
}

const isDone = <Answer extends Sent>(answer: Answer): answer is Done<Answer> => answer.ok;

const refusalOf = (answer: object): string =>
  'errorKey' in answer && typeof answer.errorKey === 'string' ? answer.errorKey : SERVER_ERROR_KEY;
