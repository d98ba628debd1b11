/*
 * Puts a failed WhatsApp request into words: one hook makes a text and an optional detail from the
 * error key and the body, the other joins both into a single error toast.
 */
import { whatsAppGraphErrorBodySchema } from '@shared/records/whatsapp/whatsapp-limits';
import { useCallback } from 'react';
import { useErrorText } from '../error-text';
import type { ShowToast } from '../show-toast';

// In words, with what Meta said when the cloud asked it on the restaurant's behalf, if anything.
export function useFailureText() {
  const errorText = useErrorText();
  return useCallback(
    (errorKey: string, body: unknown) => {
      const { graphTitle, graphCode } = whatsAppGraphErrorBodySchema.safeParse(body).data ?? {};
      const code = typeof graphCode === 'number' ? ` (${graphCode})` : '';
      // Without a title the code is dropped too: "Limit" with code 4 gives "Meta: Limit (4)", a
      // blank title gives null.
      return { text: errorText(errorKey), detail: graphTitle?.trim() ? `Meta: ${graphTitle}${code}` : null };
    },
    [errorText],
  );
}

// For `useSend`.
export function useTellFailure(showToast: ShowToast) {
  const failureText = useFailureText();
  return useCallback(
    (errorKey: string, body?: unknown) => {
      const { text, detail } = failureText(errorKey, body);
      showToast(detail ? `${text} · ${detail}` : text, 'err');
    },
    [failureText, showToast],
  );
}
