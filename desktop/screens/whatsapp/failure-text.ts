import { useErrorText } from '@screens/base/error-text';
import { useCallback } from 'react';
import type { CallFailure } from './parsed-call';

// In words, with what WhatsApp itself said about it, if anything.
export function useFailureText() {
  const errorText = useErrorText();
  return useCallback(
    ({ errorKey, graphTitle, graphCode }: CallFailure) => {
      const code = graphCode === null ? '' : ` (${graphCode})`;
      return { text: errorText(errorKey), detail: graphTitle?.trim() ? `Meta: ${graphTitle}${code}` : null };
    },
    [errorText],
  );
}
