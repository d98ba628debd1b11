import { useErrorText } from '@screens/base/error-text';
import { useSend } from '@screens/base/use-send';
import { useCallback, useState } from 'react';
import { useToast } from './use-toast';
import { useTellWherever } from './window-toast';

// One press, one call, and its failure in a toast.
//   const saved = await send('save', () => apiRequest('POST', …), refresh);
//   if (saved) onClose();
export function usePress() {
  const { toast, showToast } = useToast();
  const errorText = useErrorText();
  const showError = useCallback(
    (errorKey: string) => showToast(errorText(errorKey), 'err'),
    [showToast, errorText],
  );
  return { toast, showToast, showError, ...useSend(showError) };
}

export type Press = Pick<ReturnType<typeof usePress>, 'showToast' | 'showError' | 'press'>;

// The same for a form: why it was refused stands in its ErrorBox until the next try. Whoever has closed it hears of it, too.
export function useFormPress() {
  const errorText = useErrorText();
  const [errorKey, refuse] = useState<string | null>(null);
  const tellWherever = useTellWherever();
  const tellError = useCallback(
    (refusal: string) => tellWherever(errorText(refusal), () => refuse(refusal)),
    [tellWherever, errorText],
  );
  const { send: sendOnce, isBusy } = useSend(tellError);

  const send: typeof sendOnce = useCallback(
    (key, work, reread) => {
      refuse(null);
      return sendOnce(key, work, reread);
    },
    [sendOnce],
  );

  return { error: errorKey && errorText(errorKey), refuse, send, isBusy };
}
