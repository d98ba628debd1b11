import type { TextKey } from '@core/translate';
import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';

// A key from outside may name a text that the catalogue lacks, or a whole group of texts: staff never see either.
export function useErrorText() {
  const { i18n } = useTranslation();
  const lng = i18n.language;
  return useCallback(
    (errorKey: string, fallbackKey: TextKey = 'common.serverError'): string => {
      const text: unknown = i18n.t(errorKey, { lng, returnObjects: true, defaultValue: '' });
      return typeof text === 'string' && text !== '' ? text : i18n.t(fallbackKey, { lng });
    },
    [i18n, lng],
  );
}
