import { SERVER_ERROR_KEY } from '@core/error-key';
import { useErrorText } from '@screens/base/error-text';
import { useRunOnce } from '@screens/base/run-once';
import { useCallback } from 'react';
import { useToast } from './use-toast';

// What the board does when something is pressed, and what it says about it.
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

  return { toast, showToast, showError, press, isBusy };
}

export type Press = Pick<ReturnType<typeof usePress>, 'showToast' | 'showError' | 'press'>;
