import { SERVER_ERROR_KEY } from '@core/error-key';
import { useErrorText } from '@screens/base/error-text';
import { useRunOnce } from '@screens/base/run-once';
import { useCallback } from 'react';
import { useToast } from './use-toast';

// One press, one call, and its failure in words.
export function usePress() {
  const { toast, showToast } = useToast();
  const errorText = useErrorText();
  const { run, isBusy } = useRunOnce();

  const showError = useCallback(
    (errorKey: string) => showToast(errorText(errorKey), 'err'),
    [showToast, errorText],
  );

  // A press that fails on this computer itself doesn't pass for one that worked.
  const press = useCallback(
    async <Answer>(key: string, work: () => Promise<Answer>): Promise<Answer | null> => {
      try {
        return await run(key, work);
      } catch (error) {
        showError(SERVER_ERROR_KEY);
        throw error;
      }
    },
    [run, showError],
  );

  // For calls of the cloud: a refusal is told, and only what worked is answered.
  //   const saved = await send('save', () => apiRequest('POST', …));
  //   if (saved) onClose();
  const send = useCallback(
    async <Answer extends { ok: boolean }>(
      key: string,
      work: () => Promise<Answer>,
    ): Promise<Extract<Answer, { ok: true }> | null> => {
      const answer = await press(key, work);
      if (!answer) return null;
      if (isDone(answer)) return answer;
      showError(refusalOf(answer));
      return null;
    },
    [press, showError],
  );

  return { toast, showToast, showError, press, send, isBusy };
}

export type Press = Pick<ReturnType<typeof usePress>, 'showToast' | 'showError' | 'press'>;

const isDone = <Answer extends { ok: boolean }>(answer: Answer): answer is Extract<Answer, { ok: true }> =>
  answer.ok;

const refusalOf = (answer: object): string =>
  'errorKey' in answer && typeof answer.errorKey === 'string' ? answer.errorKey : SERVER_ERROR_KEY;
