import { useErrorText } from '@screens/base/error-text';
import { whatsAppGraphErrorBodySchema } from '@shared/records/whatsapp/whatsapp-limits';
import { useCallback } from 'react';

type Refusal = { errorKey: string; body?: unknown };

// In words, with what Meta said when the cloud asked it on the restaurant's behalf, if anything.
export function useFailureText() {
  const errorText = useErrorText();
  return useCallback(
    ({ errorKey, body }: Refusal) => {
      const { graphTitle, graphCode } = whatsAppGraphErrorBodySchema.safeParse(body).data ?? {};
      const code = typeof graphCode === 'number' ? ` (${graphCode})` : '';
      return { text: errorText(errorKey), detail: graphTitle?.trim() ? `Meta: ${graphTitle}${code}` : null };
    },
    [errorText],
  );
}
